import { Image, type ImageStyle } from 'expo-image';
import type { StyleProp } from 'react-native';

export interface PictureProps {
  /** The address of the picture, or one that comes with the app. */
  source?: string | number;
  /** Whether it fills its place or shows whole. */
  fit?: 'cover' | 'contain';
  style: StyleProp<ImageStyle>;
  onError?: () => void;
}

/** A picture that stays on the phone once it has been loaded. */
export function Picture({ fit = 'cover', ...imageProps }: PictureProps) {
  return <Image contentFit={fit} {...imageProps} />;
}
