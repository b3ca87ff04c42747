import type { ReactNode } from 'react';
import { View } from 'react-native';

import type { RecordView } from '@/services/records/OpenRecord';

import { Header } from '../page/Header';
import { LayoutStyles } from '../theme/LayoutStyles';
import { ComponentError } from './ComponentError';
import { PageLoader } from './PageLoader';

export interface WhenLoadedProps<Data> {
  record: Pick<RecordView<Data>, 'data' | 'failure' | 'isGone' | 'isLoading' | 'reload'>;
  /** Stands over the loader and the failure: the way back. `null` where a header stands already. */
  header?: ReactNode;
  children: (data: Data) => ReactNode;
}

/** Draws a record once there is one; until then the loader, or why it could not be loaded and "Try again". */
export function WhenLoaded<Data>({
  record: { data, failure, isGone, isLoading, reload },
  header = <Header showBackButton />,
  children,
}: WhenLoadedProps<Data>) {
  if (data !== undefined) return children(data);
  return (
    <View style={[LayoutStyles.fullflex, LayoutStyles.backgroundDefault]}>
      {header}
      {failure === undefined ? (
        <PageLoader />
      ) : (
        <ComponentError
          text={failure}
          onRetry={isGone ? undefined : () => void reload()}
          retrying={isLoading}
        />
      )}
    </View>
  );
}
