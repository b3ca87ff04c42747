import { type Ref, useDeferredValue } from 'react';
import { FlatList, type FlatListProps, Platform } from 'react-native';

import { ListEnd, type ListEndProps } from './ListEnd';
import { SteadyCell } from './SteadyCell';

export interface LongListProps<Row>
  extends Omit<FlatListProps<Row>, 'data' | 'ListFooterComponent'>, ListEndProps {
  ref?: Ref<FlatList<Row>>;
  data: Row[];
  /** Changes show in the next frame, even if a list that scrolls has to wait for it. */
  prompt?: boolean;
}

/**
 * In browsers new rows come one a frame, so that scrolling never waits for several of them. Phones scroll without the
 * app's code, into blank space if it is no further ahead.
 */
const rowByRow = Platform.OS === 'web' && {
  maxToRenderPerBatch: 1,
  updateCellsBatchingPeriod: 16,
  windowSize: 5,
};

/** Browsers lay out all rows of a flexible column anew whenever one comes or goes, but not those of a plain block. */
const plainBlock = Platform.OS === 'web' && ({ display: 'block' } as object);

/**
 * The list for rows that may be thousands. Those of a new page are drawn between the frames of a list that scrolls, and
 * a row that stays is left alone as long as `renderItem` gives its component the same properties.
 */
export function LongList<Row>({
  data,
  loadingMore,
  retryMore,
  prompt = false,
  contentContainerStyle,
  ...props
}: LongListProps<Row>) {
  const calmData = useDeferredValue(data);
  const showsLoader = useDeferredValue(loadingMore);
  return (
    <FlatList
      initialNumToRender={8}
      {...rowByRow}
      {...props}
      data={prompt ? data : calmData}
      CellRendererComponent={SteadyCell}
      ListFooterComponent={<ListEnd loadingMore={showsLoader} retryMore={retryMore} />}
      contentContainerStyle={[contentContainerStyle, !props.horizontal && plainBlock]}
    />
  );
}
