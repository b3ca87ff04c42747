import { View } from 'react-native';

import { LayoutStyles } from '../theme/LayoutStyles';
import { Spacing } from '../theme/Spacing';
import { severalLines, Typography } from '../theme/Typography';

export interface ComponentErrorProps {
  text: string;
  /** The screen's header lies over its content. */
  absoluteHeader?: boolean;
}

/** The message in the place of content that could not be loaded. */
export function ComponentError({ text, absoluteHeader = false }: ComponentErrorProps) {
  return (
    <View style={LayoutStyles.horizontalSpacing}>
      {absoluteHeader && <View style={LayoutStyles.safeAreaViewTop} />}
      <Spacing size={absoluteHeader ? 12 : 4} />
      <Typography role="alert" style={severalLines}>
        {text}
      </Typography>
    </View>
  );
}
