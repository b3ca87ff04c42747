/*
 * Collects the names of fields that are not fit to be saved: first those that break the rules for
 * names and e-mail, then the mobile phone if it has a number but no prefix country.
 */
import { InfrastructureUtils, validationTypes } from '@/services/InfrastructureUtils';

import type { ContactDataRecord } from './loadContactData';

export type FieldName = keyof ContactDataRecord;

const validation = {
  firstName: { required: true },
  lastName: { required: true },
  nickName: { required: true },
  email: { type: validationTypes.email },
};

/** The fields that keep the record from being saved. */
export function findInvalidFields(fields: Partial<ContactDataRecord>): FieldName[] {
  // A record without mobilePhone gives two undefined parts and passes. ['GB', ''] passes too,
  // since there is no number to complete, but [undefined, '7'] adds 'mobilePhone'.
  const [prefixCountryId, mobileNumber] = fields.mobilePhone ?? [];
  return [
    ...InfrastructureUtils.validateFields(validation, fields),
    ...(mobileNumber && !prefixCountryId ? ['mobilePhone' as const] : []),
  ];
}
