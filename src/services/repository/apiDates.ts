import { dateFormats, I18nService } from '@/services/I18nService';

/** Days and times as the platform reads them, all in local time. */

export const getApiDate = (date: Date): string => I18nService.formatDate(date, dateFormats.apiDate);

export const getApiDateTime = (date: Date): string => I18nService.formatDate(date, dateFormats.apiDateTime);

/** The day as the number YYYYMMDD. */
export const getApiPartitionDate = (date: Date): number =>
  Number(I18nService.formatDate(date, dateFormats.apiPartitionDate));

/** Reads what the platform wrote by one of `dateFormats`; nothing where it wrote nothing. */
export const readApiDate = (text: string | null | undefined, pattern: string): Date | undefined =>
  text ? I18nService.parseDate(text, pattern) : undefined;
