export const analytics = {
  setCollectionEnabled: async (_enabled: boolean): Promise<void> => {},
  logScreenView: async (_name: string): Promise<void> => {},
  logEvent: async (_name: string, _parameters?: Record<string, string>): Promise<void> => {},
};
