import { Image, type ImageProps } from 'expo-image';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { LayoutStyles } from './theme/LayoutStyles';

export interface ImageWithOverlayProps extends Omit<ImageProps, 'style'> {
  overlayColor: string;
  /** Size and corners of picture and tint. */
  style?: StyleProp<ViewStyle>;
}

/** A picture with a tint over it. */
export function ImageWithOverlay({ overlayColor, style, ...imageProps }: ImageWithOverlayProps) {
  return (
    <View style={[style, LayoutStyles.overflowHidden]}>
      <Image {...imageProps} style={LayoutStyles.absoluteFull} />
      <View style={[LayoutStyles.absoluteFull, { backgroundColor: overlayColor }]} />
    </View>
  );
}
