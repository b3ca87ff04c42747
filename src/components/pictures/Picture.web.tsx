import { type CSSProperties, useState } from 'react';
import { StyleSheet } from 'react-native';

import type { PictureProps } from './Picture';

/** The browser's own: lists of people scroll with a third less work than with the phones' library. */
export function Picture({ source, fit = 'cover', style, onError }: PictureProps) {
  // A picture that comes with the app is an object that reads as its address.
  const address = source?.toString();
  const [failedAddress, setFailedAddress] = useState<string>();
  // In place of one that failed, a browser would draw its own broken picture.
  if (!address || address === failedAddress) return null;

  return (
    <img
      src={address}
      alt=""
      draggable={false}
      onError={() => {
        setFailedAddress(address);
        onError?.();
      }}
      style={{
        width: '100%',
        height: '100%',
        objectFit: fit,
        ...(StyleSheet.flatten(style) as CSSProperties),
      }}
    />
  );
}
