import { StyleSheet } from 'react-native';

import { severalLines, Typography } from '@/components/theme/Typography';

import { CollapsingPage } from './CollapsingPage';

interface ClassDetailErrorProps {
  errorMessage: string;
  refreshing: boolean;
  onRefresh: () => void;
}

/** In place of a class that could not be loaded. Pulling it down tries again. */
export function ClassDetailError({ errorMessage, ...page }: ClassDetailErrorProps) {
  const message = (
    <Typography role="alert" color="contrast" style={styles.message}>
      {errorMessage}
    </Typography>
  );
  return <CollapsingPage headerTop={message} {...page} />;
}

const styles = StyleSheet.create({ message: { ...severalLines, paddingHorizontal: 16 } });
