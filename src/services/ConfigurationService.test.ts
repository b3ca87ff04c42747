/** The settings are read when the modules load, so each case loads them anew. */
function load(settings: Record<string, string>) {
  // The global comes first and the reset before the require: a module still in the registry would
  // come back with the settings of the case before.
  globalThis.__BUILD_SETTINGS__ = settings;
  jest.resetModules();
  return jest.requireActual<typeof import('./ConfigurationService')>('./ConfigurationService');
}

test('a build says which settings it lacks', () => {
  const { ConfigurationService, missingSettings } = load({
    API_APP_ID: 'app',
    API_URL: 'https://platform.example',
    I18N_SUPPORTED_CULTURES: 'en-GB;it-IT',
    DEFAULT_ACCOUNT_USERNAME: 'anna@club.example',
  });
  expect(ConfigurationService.supportedCultures).toEqual(['en-GB', 'it-IT']);
  // A user name without a password counts as no account.
  expect(ConfigurationService.defaultAccountUsername).toBeUndefined();
  expect(missingSettings()).toEqual(expect.arrayContaining(['API_URL_CORE', 'ONESIGNAL_APPID']));
  expect(missingSettings()).not.toContain('API_URL');
});

// An empty environment falls back to "production". Logging and counting are not opposites:
// "development" does both.
test.each([
  ['production', false, true],
  ['debug', true, false],
  ['development', true, true],
  ['', false, true],
])('in the environment "%s" it logs: %s, and counts: %s', async (environment, logs, counts) => {
  const { ConfigurationService } = load({ ENVIRONMENT: environment });
  // Required after load, so that these modules share the fresh registry with ConfigurationService;
  // imports at the top would hold older instances.
  const { LoggingService } = jest.requireActual<typeof import('./LoggingService')>('./LoggingService');
  const { AnalyticsService } = jest.requireActual<typeof import('./AnalyticsService')>('./AnalyticsService');
  // The same mocked module that AnalyticsService got, so the spy sees its call.
  const { analytics } = jest.requireMock<typeof import('@/device/analytics')>('@/device/analytics');
  const log = jest.spyOn(console, 'error').mockImplementation();
  const collect = jest.spyOn(analytics, 'setCollectionEnabled');

  LoggingService.error('trouble');
  expect(log).toHaveBeenCalledTimes(logs ? 1 : 0);
  expect(await AnalyticsService.init(ConfigurationService)).toBe(true);
  expect(collect).toHaveBeenCalledWith(counts);
  log.mockRestore();
});
