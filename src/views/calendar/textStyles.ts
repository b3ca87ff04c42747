/*
 * Defines the text styles of the calendar, in which each line height is three points more than the
 * font size. The compact line height of 16 equals the least height and width that dayGeometry
 * gives an event, so a change to one calls for a look at the other.
 */
import { StyleSheet } from 'react-native';

import { Colors } from '@/components/theme/older/Colors';
import { TypographyVariants } from '@/components/theme/Typography';

/**
 * Only the font family is taken: the variant's own size does not apply.
 */
const { fontFamily: regular } = TypographyVariants.body;
const { fontFamily: bold } = TypographyVariants.subtitlem;

/** The calendar's own sizes, in the faces of the type scale. */
export const textStyles = StyleSheet.create({
  label: { fontFamily: regular, fontSize: 11, lineHeight: 14, color: Colors.secondary },
  small: { fontFamily: regular, fontSize: 11, lineHeight: 14, color: Colors.primary },
  smallBold: { fontFamily: bold, fontSize: 11, lineHeight: 14, color: Colors.primary },
  compact: { fontFamily: regular, fontSize: 13, lineHeight: 16, color: Colors.primary },
  compactBold: { fontFamily: bold, fontSize: 13, lineHeight: 16, color: Colors.primary },
  normal: { fontFamily: regular, fontSize: 15, lineHeight: 18, color: Colors.primary },
  normalBold: { fontFamily: bold, fontSize: 15, lineHeight: 18, color: Colors.primary },
});
