/*
 * Opens the search lists for what an activity is: its type, its sub-type, and the measurement or
 * functional test that belongs to it. Types and sub-types are handed in by the caller, whereas
 * measurements and tests are loaded by the list through `fetched`. Each function hands the choice
 * to `onChosen` and returns nothing.
 */
import { MeasurementUtils } from '@/components/pictures/MeasurementUtils';
import { SearchListItem } from '@/components/searchlist/SearchListItem';
import { SearchListMeasurementItem } from '@/components/searchlist/SearchListMeasurementItem';
import { SearchListPhysicalActivityTestItem } from '@/components/searchlist/SearchListPhysicalActivityTestItem';
import { SearchListTaskTypeItem } from '@/components/searchlist/SearchListTaskTypeItem';
import { texts } from '@/i18n/texts';
import type { NamedType } from '@/services/domain/biometrics';
import { defaultActivityColor } from '@/services/domain/tasks';
import { t } from '@/services/I18nService';

import type { ActivityType } from '../form/ActivityForm';
import { loadFunctionalTestTypes, loadMeasurementTypes } from '../loadActivity';
import type { OpenList } from './openSearchList';

/** What the activity is: its type, its sub-type, and what is measured or tested. */

/** These say how well somebody trains: no task can ask for them. */
const trainingExpertise = ['628351c4-27aa-4726-991c-1b66007a2ecf', '4c4fa7af-43bc-4dcc-af6d-8dd4e054fdb7'];

export function chooseType(
  openList: OpenList,
  types: ActivityType[],
  onChosen: (type: ActivityType) => void,
): void {
  // The comparison with true also leaves out types whose `isAvailable` is undefined.
  openList({
    data: types.filter(({ isAvailable }) => isAvailable === true),
    renderItem: ({ item }) => (
      <SearchListTaskTypeItem name={item.text} color={item.color || defaultActivityColor} />
    ),
    onItemSelected: onChosen,
  });
}

/** `onClosed` is called however the list closes, also after a choice. */
export function chooseSubType(
  openList: OpenList,
  subTypes: Record<string, string>,
  onChosen: (subType?: string) => void,
  onClosed: () => void,
): void {
  // The generic entry stands first and has no id. Choosing it calls `onChosen` with undefined,
  // which means no particular sub-type.
  const generic = { id: undefined, text: t(texts.generic) };
  openList<{ id?: string; text: string }>({
    data: [generic, ...Object.entries(subTypes).map(([id, text]) => ({ id, text }))],
    // The missing id, not the text, marks the generic entry, so a sub-type with the same text is
    // not set in italics.
    renderItem: ({ item }) => <SearchListItem name={item.text} italic={item.id === undefined} />,
    onItemSelected: ({ id }) => onChosen(id),
    onCancel: onClosed,
  });
}

type NamedEntry = NamedType & { text: string };

/** The whole list comes at once, and is searched on the phone. */
const fetched = (load: () => Promise<NamedType[]>) => ({
  remoteFetchEnabled: true,
  remoteFetchDataImmediately: true,
  // The entries of the list need a `text`, which the loaded types lack, so their name is copied
  // into it. The other fields stay, and the chosen entry can be passed on as a `NamedType`.
  fetchData: async () => ({ items: (await load()).map((type) => ({ ...type, text: type.name })) }),
});

export function chooseMeasurement(openList: OpenList, onChosen: (type: NamedType) => void): void {
  // The filter is part of loading, so the excluded types never get into the list and can't be
  // found by searching either.
  const loadForTasks = async () =>
    (await loadMeasurementTypes()).filter(({ id }) => !trainingExpertise.includes(id));
  openList<NamedEntry>({
    ...fetched(loadForTasks),
    renderItem: ({ item }) => (
      <SearchListMeasurementItem name={item.name} icon={MeasurementUtils.getBiometricIcon(item.id)} />
    ),
    onItemSelected: onChosen,
  });
}

export function chooseFunctionalTest(openList: OpenList, onChosen: (type: NamedType) => void): void {
  openList<NamedEntry>({
    ...fetched(loadFunctionalTestTypes),
    renderItem: ({ item }) => <SearchListPhysicalActivityTestItem name={item.name} />,
    onItemSelected: onChosen,
  });
}
