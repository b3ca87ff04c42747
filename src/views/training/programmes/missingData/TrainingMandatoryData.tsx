/*
 * Loads what is known of the member and then takes one of two ways: `GoingOn` continues at once
 * when nothing is missing, and `Form` lets the user fill in the gaps, saves them and continues
 * after that. Both end in the function from `useContinuation`, which gets the member's level.
 */
import { useEffect, useEffectEvent, useState } from 'react';

import { Header } from '@/components/page/Header';
import { WhenLoaded } from '@/components/status/WhenLoaded';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';
import type { MainRoutes, ScreenProps } from '@/services/navigation/routes';
import { useDraft } from '@/services/records/useDraft';
import { PAGE_AGE_MS, useRecord } from '@/services/records/useRecord';
import { useRunning } from '@/services/records/useRunning';

import { MissingDataForm } from './MissingDataForm';
import { trainingDataSaver } from './saveTrainingData';
import { isComplete, type LoadedTrainingData, loadTrainingData } from './trainingData';
import { useContinuation } from './useContinuation';

type Props = ScreenProps<MainRoutes, 'usertrainingmandatorydata'>;

const header = () => <Header showBackButton title={t(texts.missingData)} />;

/** Stands before whatever prescribes training, and asks for what that needs to know. Where all is known, it goes on. */
export function TrainingMandatoryData({ route }: Props) {
  const { contactId } = route.params;
  const record = useRecord(`training data of ${contactId}`, () => loadTrainingData(contactId), PAGE_AGE_MS);
  return (
    <WhenLoaded record={record} header={header()}>
      {(loaded) => <Loaded route={route} loaded={loaded} />}
    </WhenLoaded>
  );
}

interface LoadedProps extends Props {
  loaded: LoadedTrainingData;
}

function Loaded(props: LoadedProps) {
  // Settled at the first render and kept: if the data became complete later, a switch to `GoingOn`
  // would continue a second time.
  const [isKnown] = useState(() => isComplete(props.loaded.data));
  return isKnown ? <GoingOn {...props} /> : <Form {...props} />;
}

function GoingOn({ route, loaded: { contact, data } }: LoadedProps) {
  const goOn = useContinuation(route, contact.userId);
  const [hasFailed, setHasFailed] = useState(false);
  const [isTrying, whileTrying] = useRunning();
  // A falsy result of `goOn` counts as a failure and brings up the message with another try.
  const tryToGoOn = () => whileTrying(async () => setHasFailed(!(await goOn(data.expertise))));

  const begin = useEffectEvent(tryToGoOn);
  // Starts after mounting and not at later renders; the effect event lets the list of dependencies
  // stay empty.
  useEffect(() => void begin(), []);

  // Shaped like a loaded record, so that `WhenLoaded` can show the waiting, the failure and the
  // retry.
  const record = {
    failure: hasFailed ? t(texts.errorOccurredTryAgain) : undefined,
    isLoading: isTrying,
    reload: tryToGoOn,
  };
  return (
    <WhenLoaded record={record} header={header()}>
      {() => null}
    </WhenLoaded>
  );
}

function Form({ route, loaded }: LoadedProps) {
  const goOn = useContinuation(route, loaded.contact.userId);
  // Made once, as the saver remembers what has worked; a new one at each render would forget it
  // between tries.
  const [save] = useState(() => trainingDataSaver(loaded));
  const draft = useDraft(loaded.data, save);
  const [isGoingOn, whileGoingOn] = useRunning();

  return (
    <MissingDataForm
      loaded={loaded}
      data={draft.fields}
      isBusy={isGoingOn}
      onChange={draft.change}
      onContinue={() =>
        whileGoingOn(async () => {
          // If saving fails, the form stays open and nothing is continued.
          if (await draft.save()) await goOn(draft.fields.expertise);
        })
      }
    />
  );
}
