import { cultures, loadCulture } from '@/i18n/cultures';
import type { EnglishText, TextKey } from '@/i18n/TextKey';

import { dates, setDateLocale } from './dates';
import { LoggingService } from './LoggingService';

export { type DateInput, dateFormats, timeIntervals, timeUnits, type TimeUnit, type WeekDay } from './dates';

export const durationFormats = {
  /** "62:05" */
  minutesSeconds: 'MinutesSeconds',
  /** "01:02:05" */
  hoursMinutesSeconds: 'HoursMinutesSeconds',
  /** "62:05.25" */
  minutesSecondsHundredths: 'MinutesSecondsHundredths',
} as const;

export interface DurationParts {
  /** Whole minutes, those of the hours included. */
  totalMinutes: number;
  hours: number;
  minutes: number;
  seconds: number;
  /** Of the seconds as they were given; may have a fraction. */
  hundredths: number;
}

export interface I18nOptions {
  supportedCultures?: string[];
  fallbackCulture?: string;
  /** The device's culture, or its language alone. */
  currentCulture?: string;
}

const defaultCulture: string = 'en-GB';
const twoDigits = (value: number) => String(value).padStart(2, '0');

/** Moves the decimal point without the errors that multiplying by a power of ten brings. */
function shiftPoint(value: number, places: number): number {
  const [digits, exponent = '0'] = String(value).split('e');
  return Number(`${digits}e${Number(exponent) + places}`);
}

/** Halves go away from zero. iPhones would round them to the even neighbour, so this is not left to the formatter. */
function round(value: number, decimals: number): number {
  const size = shiftPoint(Math.round(shiftPoint(Math.abs(value), decimals)), -decimals);
  return value < 0 && size > 0 ? -size : size;
}

/** Making a formatter takes longer than using it. */
const numberFormatters = new Map<string, Intl.NumberFormat>();

function getNumberFormatter(
  locale: string | undefined,
  maximumFractionDigits: number,
  minimumIntegerDigits: number,
) {
  const key = [locale, maximumFractionDigits, minimumIntegerDigits].join();
  let formatter = numberFormatters.get(key);
  if (!formatter) {
    formatter = new Intl.NumberFormat(locale, {
      useGrouping: false,
      maximumFractionDigits,
      minimumIntegerDigits,
    });
    numberFormatters.set(key, formatter);
  }
  return formatter;
}

/** The text of a key in the culture's own table, else in the fallback culture's. */
function findText(key: string): string | undefined {
  const { currentCulture, fallbackCulture } = I18nService;
  return cultures[currentCulture]?.translation[key] ?? cultures[fallbackCulture]?.translation[key];
}

/** The culture, once its texts and dates are at hand; British English when they can't be had. */
async function ready(culture: string): Promise<string> {
  try {
    await loadCulture(culture);
    return culture;
  } catch (error) {
    LoggingService.error(`The culture ${culture} can't be loaded. ${error}`);
    return defaultCulture;
  }
}

function setCulture(culture: string): void {
  I18nService.currentCulture = culture;
  const resource = cultures[culture];
  if (resource) setDateLocale(resource.dateLocale);
}

/** Every text, date, number and duration on screen is written here, in the culture chosen at start-up. */
export const I18nService = {
  ...dates,

  fallbackCulture: defaultCulture,
  supportedCultures: [defaultCulture],
  /** For example "it-IT". */
  currentCulture: defaultCulture,

  /** Loads the texts of the culture that fits the device. To be awaited before anything is drawn. */
  async init({ supportedCultures, fallbackCulture, currentCulture }: I18nOptions = {}): Promise<boolean> {
    try {
      I18nService.fallbackCulture = await ready(fallbackCulture || defaultCulture);
      I18nService.supportedCultures = supportedCultures ?? [I18nService.fallbackCulture];
      setCulture(await ready(I18nService.getValidCulture(currentCulture)));
      return true;
    } catch (error) {
      LoggingService.error(`Error initializing I18nService. ${error}`);
      return false;
    }
  },

  /** All cultures by their names. Only those that were chosen have their texts. */
  getResources: () => cultures,

  /** The first supported culture of that name, else of that language, else the fallback culture. */
  getValidCulture(culture?: string): string {
    const { supportedCultures, fallbackCulture } = I18nService;
    if (!culture) return fallbackCulture;
    const [language = '', region] = culture.replace('_', '-').split('-');
    const candidates =
      region === undefined
        ? [culture]
        : [`${language.toLowerCase()}-${region.toUpperCase()}`, language.toLowerCase()];
    for (const candidate of candidates) {
      const match = supportedCultures.find((supported) => supported.startsWith(candidate));
      if (match) return match;
    }
    return fallbackCulture;
  },

  async changeCulture(culture: string, onChanged?: () => void): Promise<void> {
    setCulture(await ready(I18nService.getValidCulture(culture)));
    onChanged?.();
  },

  /**
   * The text of a key, its "{0}", "{1}" … filled with the values in their order. The second type is for editors alone:
   * with the pointer on a `t` they show what its key says.
   */
  // eslint-disable-next-line @typescript-eslint/no-unused-vars
  t<Key extends TextKey, _English = EnglishText<Key>>(
    key: Key,
    ...values: (string | number | null | undefined)[]
  ): string {
    const text: string = findText(key) ?? key;
    return text.replace(/\{(\d+)\}/g, (_, position: string) => String(values[Number(position)] ?? ''));
  },

  exists: (key: string): boolean => findText(key) !== undefined,

  /** Without grouping; the empty text when there is no value. */
  formatNumber(
    value: number | null | undefined,
    maximumFractionDigits = 3,
    minimumIntegerDigits = 1,
  ): string {
    if (value == null) return '';
    const locale = cultures[I18nService.currentCulture]?.numberLocale;
    return getNumberFormatter(locale, maximumFractionDigits, minimumIntegerDigits || 1).format(
      round(value, maximumFractionDigits),
    );
  },

  /** The number that a text begins with, with a decimal point or comma; 0 when there is none. */
  parseNumber(text: string | null | undefined): number {
    // Finnish, Norwegian and Swedish write the minus sign as U+2212.
    const [number] =
      /^\s*[-+]?(\d+\.?\d*|\.\d+)/.exec((text ?? '').replace(/,/g, '.').replace('\u2212', '-')) ?? [];
    return Number(number ?? 0);
  },

  getDurationParts(seconds: number): DurationParts {
    const wholeSeconds = Math.round(seconds);
    const totalMinutes = Math.floor(wholeSeconds / 60);
    return {
      totalMinutes,
      hours: Math.floor(totalMinutes / 60),
      minutes: totalMinutes % 60,
      seconds: wholeSeconds % 60,
      hundredths: (seconds % 1) * 100,
    };
  },

  /** A format that is not one of `durationFormats` counts as minutes and seconds. */
  formatDuration(duration: number, format?: string): string {
    if (format === durationFormats.minutesSecondsHundredths) {
      // Rounded before it is split, or 59.996 seconds would have a hundred hundredths.
      const allHundredths = Math.round(duration * 100);
      const { totalMinutes, seconds } = I18nService.getDurationParts(Math.floor(allHundredths / 100));
      return `${totalMinutes}:${twoDigits(seconds)}.${twoDigits(allHundredths % 100)}`;
    }
    const { totalMinutes, hours, minutes, seconds } = I18nService.getDurationParts(duration);
    return format === durationFormats.hoursMinutesSeconds
      ? [hours, minutes, seconds].map(twoDigits).join(':')
      : `${totalMinutes}:${twoDigits(seconds)}`;
  },

  has24HoursTimeFormat: (): boolean => I18nService.currentCulture !== 'en-US',
};

setCulture(defaultCulture);

/** `t(texts.cancel)`: the text of a key, in the culture of the app. */
export const { t } = I18nService;
