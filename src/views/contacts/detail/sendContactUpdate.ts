import { texts } from '@/i18n/texts';
import type { ContactUpdate } from '@/services/domain/contacts';
import { apiErrorTypes } from '@/services/domain/platform';
import { t } from '@/services/I18nService';
import { PlatformError } from '@/services/PlatformError';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { savesInTurn } from '@/services/repository/savesInTurn';

/** The contact lacks what the platform asks of every contact: no change of it is taken until that is filled in. */
export class MissingData extends PlatformError {
  constructor() {
    super(t(texts.mandatoryDataMissing));
  }
}

/** Each change sends a whole list, so the changes of one contact go out one after another, whichever screen made them. */
const inTurn = savesInTurn();

/** `getUpdate` is asked when the turn of the save has come: by then it is known which changes before it were refused. */
export const sendContactUpdate = (contactId: string, getUpdate: () => ContactUpdate): Promise<void> =>
  inTurn(contactId, async () => {
    const response = await RepositoryService.updateContact(contactId, getUpdate());
    if (response.errors?.some(({ type }) => type === apiErrorTypes.required)) throw new MissingData();
    dataOf(response);
  });
