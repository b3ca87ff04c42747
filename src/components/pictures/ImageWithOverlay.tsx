import { type StyleProp, View, type ViewStyle } from 'react-native';

import { Picture, type PictureProps } from './Picture';
import { LayoutStyles } from '../theme/LayoutStyles';

export interface ImageWithOverlayProps extends Omit<PictureProps, 'style'> {
  overlayColor: string;
  /** Size and corners of picture and tint. */
  style?: StyleProp<ViewStyle>;
}

/** A picture with a tint over it. */
export function ImageWithOverlay({ overlayColor, style, ...picture }: ImageWithOverlayProps) {
  return (
    <View style={[style, LayoutStyles.overflowHidden]}>
      <Picture {...picture} style={LayoutStyles.absoluteFull} />
      <View style={[LayoutStyles.absoluteFull, { backgroundColor: overlayColor }]} />
    </View>
  );
}
