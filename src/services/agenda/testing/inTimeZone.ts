import { runInThisContext } from 'node:vm';

/** Tests see a copy of the environment; the clock follows the real one. */
const environment = (runInThisContext('process') as NodeJS.Process).env;

/** For tests: runs something as a phone in that time zone would. */
export function inTimeZone<Result>(zone: string, run: () => Result): Result {
  const before = environment.TZ;
  environment.TZ = zone;
  try {
    return run();
  } finally {
    environment.TZ = before;
  }
}
