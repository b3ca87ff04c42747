/*
 * Frames a screen of settings: the title, the loading states and a scroll view that reloads when
 * pulled. The content is a function of the loaded data, so a caller describes its cards without
 * handling missing data.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { RefreshControl } from '@/components/lists/RefreshControl';
import { Page } from '@/components/page/Page';
import { WhenLoaded, type WhenLoadedProps } from '@/components/status/WhenLoaded';
import { LayoutMetrics } from '@/components/theme/metrics';

export interface SettingsPageProps<Data> {
  title: string;
  record: WhenLoadedProps<Data>['record'];
  children: (data: Data) => ReactNode;
}

/** Cards of settings under a header, which load again when they are pulled down. */
export function SettingsPage<Data>({ title, record, children }: SettingsPageProps<Data>) {
  // The spinner follows record.isLoading, so it also turns for a load that no pull has started, as
  // long as the content is on screen.
  return (
    <Page title={title}>
      <WhenLoaded record={record} header={null}>
        {(data) => (
          <ScrollView
            contentContainerStyle={styles.content}
            refreshControl={
              <RefreshControl refreshing={record.isLoading} onRefresh={() => void record.reload()} />
            }
          >
            {children(data)}
          </ScrollView>
        )}
      </WhenLoaded>
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { paddingTop: 24, paddingBottom: LayoutMetrics.bottomAreaHeight },
});
