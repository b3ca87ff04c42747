import { useEffect, useState } from 'react';

import { useStore } from '@/services/Store';

import { OpenRecord, type RecordView } from './OpenRecord';

/** Loads a record for the screen that shows it. `name` says which one: another name is another record. */
export function useRecord<Data>(name: string, load: () => Promise<Data>): RecordView<Data> {
  return useStore(useOpenRecord(name, () => new OpenRecord(name, load)));
}

/** The same for a record with operations of its own, a class that extends `OpenRecord`. */
export function useOpenRecord<Open extends OpenRecord<any>>(name: string, create: () => Open): Open {
  const [record, setRecord] = useState(create);
  if (record.name !== name) setRecord(create);

  useEffect(() => {
    void record.load();
    return record.close;
  }, [record]);
  return record;
}
