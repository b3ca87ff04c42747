/*
 * Shows four figures of a workout side by side: minutes, exercises, kilocalories and glims. The
 * flag done picks, for each figure, between what was performed and what was planned. Without a
 * session a row of four placeholders stands in, one for each tile.
 */
import Clock from 'lucide-react-native/icons/clock';
import Dumbbell from 'lucide-react-native/icons/dumbbell';
import Flame from 'lucide-react-native/icons/flame';
import Zap from 'lucide-react-native/icons/zap';
import { StyleSheet, View } from 'react-native';

import { DataBox } from '@/components/page/DataBox';
import { Skeleton } from '@/components/status/Skeleton';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { texts } from '@/i18n/texts';
import type { WorkoutSession } from '@/services/domain/workouts';
import { I18nService, t } from '@/services/I18nService';

interface WorkoutTilesProps {
  /** None while it is on its way. */
  session?: WorkoutSession;
  /** What has been done of it, instead of what is planned. */
  done: boolean;
}

/** What a workout comes to, in four figures. */
export function WorkoutTiles({ session, done }: WorkoutTilesProps) {
  // Has to come before the session is read below; the placeholders share the row style, so the
  // tiles appear in the same four columns.
  if (!session)
    return (
      <View style={styles.row}>
        {[0, 1, 2, 3].map((index) => (
          <Skeleton key={index} height={132} style={LayoutStyles.fullflex} />
        ))}
      </View>
    );

  const { workoutItems } = session;
  // A duration that is absent counts as 0, where Number(undefined) would give NaN.
  const minutes = Number((done ? session.doneDuration : session.duration) ?? 0);
  // An item that is both done and added counts once. With five items, three of them done or added,
  // the tile reads 3/5 when done is set and 5 otherwise.
  const performed = workoutItems.filter((item) => item.done || item.added);
  return (
    <View style={styles.row}>
      <DataBox Icon={Clock} value={I18nService.formatNumber(minutes, 0)} label={t(texts.min)} />
      <DataBox
        Icon={Dumbbell}
        value={done ? `${performed.length}/${workoutItems.length}` : workoutItems.length}
        label={t(texts.exercises)}
      />
      <DataBox
        Icon={Flame}
        value={(done ? session.doneCalories : session.calories) ?? 0}
        label={t(texts.kcal)}
      />
      <DataBox Icon={Zap} value={(done ? session.doneGlims : session.glims) ?? 0} label={t(texts.glims)} />
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 8 } });
