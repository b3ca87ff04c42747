import { PlatformError } from '@/services/PlatformError';

/**
 * Goes on once something has been saved, also where its answer got lost and that is found out only later: then without a
 * result.
 */
export async function whenSaved<Result>(
  save: Promise<Result>,
  goOn: (result?: Result) => void,
): Promise<Result> {
  const result = await save.catch((error: unknown) => {
    if (error instanceof PlatformError) void error.isSavedAfterAll?.then((isSaved) => isSaved && goOn());
    throw error;
  });
  goOn(result);
  return result;
}
