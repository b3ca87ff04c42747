import { ScrollView, StyleSheet, View } from 'react-native';

import { BackButton } from '@/components/BackButton';
import { RefreshControl } from '@/components/RefreshControl';
import { Colors } from '@/components/theme/Colors';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { SafeAreaMetrics } from '@/components/theme/metrics';
import { Typography } from '@/components/theme/Typography';

const BAR_HEIGHT = 50 + SafeAreaMetrics.safeAreaTopHeight;

interface ClassDetailErrorProps {
  errorMessage: string;
  refreshing: boolean;
  onRefresh: () => void;
}

/** In place of a class that could not be loaded. Pulling it down tries again. */
export function ClassDetailError({ errorMessage, refreshing, onRefresh }: ClassDetailErrorProps) {
  return (
    <View style={[LayoutStyles.fullflex, styles.page]}>
      <ScrollView
        contentContainerStyle={styles.content}
        refreshControl={
          <RefreshControl refreshing={refreshing} onRefresh={onRefresh} progressViewOffset={BAR_HEIGHT} />
        }
      >
        <View style={styles.block}>
          <Typography role="alert" color="contrast">
            {errorMessage}
          </Typography>
        </View>
      </ScrollView>
      <View style={styles.bar}>
        <BackButton />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: Colors.viewBackground },
  content: { flexGrow: 1 },
  block: { minHeight: 200, paddingTop: BAR_HEIGHT, paddingHorizontal: 16, backgroundColor: Colors.overlay },
  bar: { position: 'absolute', top: 0, left: 0, paddingTop: SafeAreaMetrics.safeAreaTopHeight },
});
