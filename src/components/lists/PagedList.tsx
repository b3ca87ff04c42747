import type { ReactNode } from 'react';
import { Keyboard } from 'react-native';

import { DeviceUtils } from '@/services/DeviceUtils';
import type { PagedView } from '@/services/lists/PagedRows';

import { PageLoader } from '../status/PageLoader';
import { LayoutStyles } from '../theme/LayoutStyles';
import { LongList, type LongListProps } from './LongList';
import { NoRows } from './NoRows';
import { RefreshControl } from './RefreshControl';

export interface PagedListProps<Row> extends Pick<
  LongListProps<Row>,
  'ref' | 'keyExtractor' | 'renderItem' | 'scrollEnabled'
> {
  view: PagedView<Row>;
  emptyText: string;
  /** In place of the spinner before the first rows. */
  loader?: ReactNode;
  /** Where more than the rows is loaded again when the list is pulled down. */
  onRefresh?: () => void;
}

/** The rows of `PagedRows` under a search: their loader, the next pages, and what there is to say without any. */
export function PagedList<Row>({
  view,
  emptyText,
  loader = <PageLoader />,
  onRefresh = view.reload,
  ...list
}: PagedListProps<Row>) {
  if (!view.initialized) return loader;
  return (
    <LongList
      // What answers another search begins at the top, and stands there at once: a list draws its new rows bit by bit
      key={String(view.answered)}
      {...list}
      data={view.rows}
      refreshControl={<RefreshControl refreshing={view.refreshing} onRefresh={onRefresh} />}
      keyboardShouldPersistTaps="always"
      onScrollBeginDrag={Keyboard.dismiss}
      onEndReached={view.fetchMore}
      onEndReachedThreshold={DeviceUtils.isAndroid() ? 0.1 : 0}
      loadingMore={view.loadingMore}
      retryMore={view.retryMore}
      ListEmptyComponent={<NoRows view={view} text={emptyText} onRetry={onRefresh} />}
      style={LayoutStyles.fullflex}
    />
  );
}
