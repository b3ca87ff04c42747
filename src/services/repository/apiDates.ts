import { dateFormats, I18nService } from '@/services/I18nService';

/** Days and times as the platform reads them, all in local time. */

export const getApiDate = (date: Date): string => I18nService.formatDate(date, dateFormats.apiDate);

export const getApiDateTime = (date: Date): string => I18nService.formatDate(date, dateFormats.apiDateTime);

/** The day as the number YYYYMMDD. */
export const getApiPartitionDate = (date: Date): number =>
  Number(I18nService.formatDate(date, dateFormats.apiPartitionDate));
