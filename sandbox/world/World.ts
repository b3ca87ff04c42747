import { createFacilities } from './facilities';
import { createStaff } from './staff';

export type Clock = () => Date;

/** Everything that the platform keeps: made up at the start, changed by what the app saves. */
export function createWorld(now: Clock) {
  const facilities = createFacilities();
  return {
    now,
    facilities: Object.values(facilities),
    ...createStaff(facilities),
  };
}

export type World = ReturnType<typeof createWorld>;
