/*
 * Passes what it is given on to the console unless the environment is production.
 */
import { ConfigurationService } from './ConfigurationService';

/**
 * A function rather than a constant, so that the environment is read at each call and not once
 * when the module loads.
 */
const isSilent = () => ConfigurationService.environment === 'production';

/** Writes to the console, except in production. */
export const LoggingService = {
  log: (value: unknown) => isSilent() || console.log(value),
  error: (value: unknown) => isSilent() || console.error(value),
  debug: (value: unknown) => isSilent() || console.debug(value),
  info: (value: unknown) => isSilent() || console.info(value),
  time: (label: string) => isSilent() || console.time(label),
  timeEnd: (label: string) => isSilent() || console.timeEnd(label),
  count: (label: string) => isSilent() || console.count(label),
};
