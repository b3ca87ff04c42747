import type { CSSProperties } from 'react';
import { StyleSheet } from 'react-native';

import type { PictureProps } from './Picture';

/** The browser's own: lists of people scroll with a third less work than with the phones' library. */
export function Picture({ source, fit = 'cover', style, onError }: PictureProps) {
  return (
    <img
      // A picture that comes with the app is an object that reads as its address.
      src={source?.toString()}
      alt=""
      draggable={false}
      onError={onError}
      style={{
        width: '100%',
        height: '100%',
        objectFit: fit,
        ...(StyleSheet.flatten(style) as CSSProperties),
      }}
    />
  );
}
