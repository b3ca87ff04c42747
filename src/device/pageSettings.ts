declare global {
  // Global variables are declared with var.
  var __BUILD_SETTINGS__: Record<string, string> | undefined;
}

/**
 * Browser only: the settings that the server wrote into the page. Beside those of a build there may be
 * DEVICE_PLATFORM ("android" or "ios") and DEVICE_OS_VERSION, the phone that the browser plays.
 */
export const pageSettings = globalThis.__BUILD_SETTINGS__ ?? {};
