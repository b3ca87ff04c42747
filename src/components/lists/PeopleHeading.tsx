/*
 * Draws a heading bar with an icon, a title and, if there is something to say about places, a tag
 * at the end. The title takes all the width left over, which pushes the tag to the right edge.
 */
import { StyleSheet, View } from 'react-native';

import type { IconDrawing } from '@/assets/icons/IconDrawing';

import { Tag } from '../status/Tag';
import { colorOn } from '../theme/color';
import { Colors } from '../theme/older/Colors';
import { LayoutStyles } from '../theme/LayoutStyles';
import { Theme } from '../theme/Theme';
import { Typography } from '../theme/Typography';

export interface PeopleHeadingProps {
  Icon: IconDrawing;
  title: string;
  /** How many places are left. */
  places?: string;
  /**
   * Only turns the tag to the error colour; without `places` it has no effect.
   */
  isFull?: boolean;
}

/**
 * Worked out once when the module loads, as it depends on the theme alone.
 */
const faded = colorOn(Theme.background.default, Theme.text.primary, 0.5);

/** Stands over those who take part in something. */
export function PeopleHeading({ Icon, title, places, isFull = false }: PeopleHeadingProps) {
  return (
    <View style={styles.heading}>
      <Icon size={24} color={faded} />
      <Typography role="heading" variant="subtitlem" style={LayoutStyles.fullflex}>
        {title}
      </Typography>
      {!!places && <Tag text={places} color={isFull ? 'error' : 'primary'} />}
    </View>
  );
}

const styles = StyleSheet.create({
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    height: 60,
    paddingHorizontal: 16,
    backgroundColor: Colors.backgroundLight,
  },
});
