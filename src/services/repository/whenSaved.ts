import { PlatformError } from '@/services/PlatformError';

/** Goes on once something has been saved, also where its answer got lost and that is found out only later. */
export async function whenSaved<Result>(save: Promise<Result>, goOn: () => void): Promise<Result> {
  const result = await save.catch((error: unknown) => {
    if (error instanceof PlatformError) void error.isSavedAfterAll?.then((isSaved) => isSaved && goOn());
    throw error;
  });
  goOn();
  return result;
}
