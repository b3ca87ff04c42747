import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';
import type { PagedView } from '@/services/lists/PagedRows';

import { ComponentError } from '../status/ComponentError';
import { EmptyList } from './EmptyList';

export interface NoRowsProps {
  view: Pick<PagedView<unknown>, 'isEmpty' | 'failed' | 'refreshing'>;
  /** Says that there is nothing. */
  text: string;
  onRetry: () => void;
}

/** Stands where a list has no rows: there are none, or they could not be had. */
export function NoRows({ view: { isEmpty, failed, refreshing }, text, onRetry }: NoRowsProps) {
  if (isEmpty) return <EmptyList text={text} />;
  return (
    failed && <ComponentError text={t(texts.errorOccurredTryAgain)} onRetry={onRetry} retrying={refreshing} />
  );
}
