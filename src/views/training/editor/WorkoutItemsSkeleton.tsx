import { StyleSheet, View } from 'react-native';

import { Skeleton } from '@/components/status/Skeleton';

/** In the place of an exercise that is on its way. */
export function WorkoutItemsSkeleton() {
  return (
    <View style={styles.column}>
      <Skeleton style={styles.media} />
      <Skeleton height={14} width="33%" style={styles.subtitle} />
      <Skeleton height={24} width="50%" />
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 4, padding: 16 },
  media: { aspectRatio: 16 / 9 },
  subtitle: { marginTop: 12 },
});
