/*
 * Reads the signed-in user once on mount, loads the staff roles as a record and hands More only
 * those the user holds.
 */
import { useState } from 'react';

import { useRecord } from '@/services/records/useRecord';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { More } from './More';
import { loadStaffRoles } from './staffRoles';

export function MoreContainer() {
  const [user] = useState(() => RepositoryService.getLoggedStaff().user);
  const roles = useRecord('own roles', async () => (await loadStaffRoles()).own);
  return <More user={user} roles={roles} />;
}
