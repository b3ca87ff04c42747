import { useEffect, useState } from 'react';

import { useStore } from '@/services/Store';
import { useReturnToApp } from '@/services/useReturnToApp';

import { OpenRecord, type RecordView } from './OpenRecord';

const notYet = () => new Promise<never>(() => {});

/** What others work on, too, is read again when the user comes back to a page that is older than that. */
export const PAGE_AGE_MS = 60_000;

/**
 * Loads a record for the screen that shows it. `name` says which one: another name is another record. Without `load` it
 * can't be asked for yet, and is on its way.
 */
export function useRecord<Data>(
  name: string,
  load: () => Promise<Data> = notYet,
  maxAge = Infinity,
): RecordView<Data> {
  return useStore(useOpenRecord(name, () => new OpenRecord(name, load), maxAge));
}

/**
 * The same for a part of a screen that the rest does without: a tab, a filter, a mark. It is asked for until it is there.
 * Until then nobody knows that there is none.
 */
export function usePart<Data>(name: string, load?: () => Promise<Data>): RecordView<Data> {
  const part = useRecord(name, load);
  const { failure, readAgain } = part;
  useEffect(() => {
    if (failure !== undefined) void readAgain();
  }, [failure, readAgain]);
  return part;
}

/** The same for the page of a record with operations of its own, a class that extends `OpenRecord`. */
export function useOpenRecord<Open extends OpenRecord<any>>(
  name: string,
  create: () => Open,
  maxAge = PAGE_AGE_MS,
): Open {
  const [record, setRecord] = useState(create);
  if (record.name !== name) setRecord(create);

  useEffect(() => {
    void record.load();
    return record.close;
  }, [record]);
  useReturnToApp(maxAge, () => record.takeUp());
  return record;
}
