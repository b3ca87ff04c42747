import { useEffect, useEffectEvent, useRef } from 'react';

import { NavigationService } from '@/services/navigation/NavigationService';
import type { SearchListEntry, SearchListParams } from '@/services/navigation/searchListParams';

import { useRaiseShield } from '../touch/DoubleTapShield';
import { SearchList } from './SearchList';
import { useSearchListRows } from './useSearchListRows';

export interface SearchListContainerProps {
  route: { key: string; params: SearchListParams };
}

/** The one screen on which the staff member finds one thing in a list and taps it. */
export function SearchListContainer({ route: { key, params } }: SearchListContainerProps) {
  const { search, ...rows } = useSearchListRows(params);
  const isChosen = useRef(false);
  const raiseShield = useRaiseShield();

  const reportClosed = useEffectEvent(() => params.onCancel?.());
  useEffect(() => reportClosed, []);

  const goBack = () => NavigationService.goBack(key);

  const choose = (item: SearchListEntry, index: number) => {
    if (isChosen.current) return;
    isChosen.current = true;
    // The second tap of a hurried finger would open the list again, or whatever else lies beneath it
    raiseShield();
    // The search closes before it reports: a screen that the choice opens would keep it open beneath
    goBack();
    params.onItemSelected?.(item, index);
  };

  return (
    <SearchList
      {...rows}
      autoFocus={!params.sectionedMode && !!params.remoteFetchEnabled && !!params.paginationEnabled}
      modal={params.modal}
      emptyListText={params.emptyListText}
      renderItem={params.renderItem}
      onSearchValueChange={search}
      onCancel={goBack}
      onItemSelected={choose}
    />
  );
}
