import type { Analytics } from './analytics';

/** The browser is for development: nothing is counted. */
export const analytics: Analytics = {
  setCollectionEnabled: async () => {},
  logScreenView: () => {},
  logEvent: () => {},
};
