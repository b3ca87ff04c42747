import type { Credentials } from './Login';

let credentials: Credentials | undefined;

/** The name and password that were submitted before the app had loaded. */
export const submittedEarly = {
  keep(sent: Credentials): void {
    credentials = sent;
  },

  /** Gives them once: after a sign-out, the form must not sign in again by itself. */
  take(): Credentials | undefined {
    const sent = credentials;
    credentials = undefined;
    return sent;
  },
};
