/*
 * Loads the history of one exercise for one member and hands the same record to the upright or the
 * landscape layout, whichever useTurningScreen calls for. Both layouts report a tap on notes to
 * this component, which shows them in a sheet of its own. Because record and notes are held above
 * the layouts, turning the phone neither loads again nor closes the notes.
 */
import { useState } from 'react';

import { BottomModalText } from '@/components/sheets/BottomModalText';
import { getLandscapeSafeArea } from '@/components/theme/metrics';
import { texts } from '@/i18n/texts';
import type { PhysicalActivityHistory } from '@/services/domain/trainingHistory';
import { t } from '@/services/I18nService';
import type { MainRoutes, ScreenProps } from '@/services/navigation/routes';
import { PlatformError } from '@/services/PlatformError';
import { useRecord } from '@/services/records/useRecord';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { HistoryLandscape } from './HistoryLandscape';
import { HistoryPortrait } from './HistoryPortrait';
import { useTurningScreen } from './useTurningScreen';

async function loadHistory(userId: string, physicalActivityId: string): Promise<PhysicalActivityHistory> {
  const history = dataOf(await RepositoryService.getPhysicalActivityHistory(userId, physicalActivityId));
  // Thrown, not returned: without data and without a failure the layouts would look as if they
  // were still loading.
  if (!history) throw new PlatformError();
  return history;
}

/** How a member has done one exercise the last times. On its side the screen shows them next to one another. */
export function ContactPhysicalActivityHistory({
  route,
}: ScreenProps<MainRoutes, 'contactPhysicalActivityHistory'>) {
  const { userId, physicalActivityId, modal } = route.params;
  // The key names both exercise and member, so that two members with the same exercise don't share
  // a record.
  const history = useRecord(`history of ${physicalActivityId} of ${userId}`, () =>
    loadHistory(userId, physicalActivityId),
  );
  const { landscape, layDown, standUp } = useTurningScreen();
  // Undefined means closed; the text itself is what opens the sheet.
  const [notes, setNotes] = useState<string>();

  return (
    <>
      {landscape ? (
        <HistoryLandscape
          history={history}
          orientation={landscape}
          onCollapse={standUp}
          onOpenNotes={setNotes}
        />
      ) : (
        <HistoryPortrait history={history} modal={modal} onExpand={layDown} onOpenNotes={setNotes} />
      )}
      <BottomModalText
        title={t(texts.notes)}
        open={notes !== undefined}
        value={notes}
        containerStyle={landscape && sideInsets(getLandscapeSafeArea(landscape))}
        onClose={() => setNotes(undefined)}
      />
    </>
  );
}

/**
 * Keeps the sheet within the landscape safe area; upright it gets no margins.
 */
const sideInsets = ({ left, right }: { left: number; right: number }) => ({
  marginLeft: left,
  marginRight: right,
});
