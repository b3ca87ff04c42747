import type { Credentials } from './Login';

let credentials: Credentials | undefined;

/** What was sent before the app could take it. */
export const submittedEarly = {
  keep(sent: Credentials): void {
    credentials = sent;
  },

  /** Once: a later sign-out must not sign in again. */
  take(): Credentials | undefined {
    const sent = credentials;
    credentials = undefined;
    return sent;
  },
};
