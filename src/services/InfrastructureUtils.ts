import { Image } from 'react-native';

import { putFile } from '@/device/fileUpload';
import type { KeyFamily } from '@/i18n/TextKey';

import { deepCopy } from './CommonUtils';
import { t } from './I18nService';

export const validationTypes = { email: 'email', numeric: 'numeric' } as const;

/** What one field of a form must meet. */
export interface ValidationRule {
  required?: boolean;
  type?: 'email' | 'numeric';
  /** For numbers. */
  min?: number;
  max?: number;
}

/** One choice made from an enumeration. */
export interface LocalizedItem<Id = string> {
  id: Id;
  name: string;
}

/** Runs once, `wait` milliseconds after the last of a burst of calls, with that call's arguments. */
function debounce<Arguments extends unknown[]>(run: (...args: Arguments) => void, wait = 500) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  return (...args: Arguments): void => {
    clearTimeout(timer);
    timer = setTimeout(() => run(...args), wait);
  };
}

/** Runs at the first call, and once more at the end of the period when more calls came. */
function throttle<Arguments extends unknown[]>(run: (...args: Arguments) => void, wait = 500) {
  let isWaiting = false;
  let latest: Arguments | undefined;
  const runAndWait = (args: Arguments) => {
    isWaiting = true;
    latest = undefined;
    setTimeout(() => {
      isWaiting = false;
      if (latest) runAndWait(latest);
    }, wait);
    run(...args);
  };
  return (...args: Arguments): void => {
    if (isWaiting) latest = args;
    else runAndWait(args);
  };
}

function groupBy<Item, Key extends keyof Item>(list: Item[], key: Key): Map<Item[Key], Item[]> {
  const groups = new Map<Item[Key], Item[]>();
  for (const item of list) {
    const group = groups.get(item[key]);
    if (group) group.push(item);
    else groups.set(item[key], [item]);
  }
  return groups;
}

/** What has no value comes after everything that has one. */
function compare(a: unknown, b: unknown): number {
  if (a == null || b == null) return Number(a == null) - Number(b == null);
  return Number(a > b) - Number(a < b);
}

function orderBy<Item>(list: Item[], keys: (keyof Item)[], ascending: boolean): Item[] {
  const direction = ascending ? 1 : -1;
  return [...list].sort((a, b) => {
    for (const key of keys) {
      const order = compare(a[key], b[key]);
      if (order !== 0) return order * direction;
    }
    return 0;
  });
}

function getKeyByValue<Table extends object>(table: Table, value: unknown): keyof Table | undefined {
  return (Object.keys(table) as (keyof Table)[]).find((key) => table[key] === value);
}

/** The choices of an enumeration; their texts have the keys "prefix_value". */
function getLocalizedItemListFromEnum<Value extends string>(
  table: Record<string, Value>,
  prefix: KeyFamily,
): LocalizedItem<Value>[] {
  return Object.values(table).map((id) => ({ id, name: t(`${prefix}_${id}`) }));
}

const emailForm =
  /^([^<>()[\]\\.,;:\s@"]+(\.[^<>()[\]\\.,;:\s@"]+)*|".+")@(\[\d{1,3}(\.\d{1,3}){3}\]|([a-z\d-]+\.)+[a-z]+)$/i;

const isString = (value: unknown): value is string => typeof value === 'string';

function isFieldValid(rule: ValidationRule, value: unknown): boolean {
  const isEmpty = rule.type === 'numeric' ? value == null : !isString(value) || value.trim() === '';
  if (isEmpty && rule.required) return false;
  if (rule.type === 'email') return !isString(value) || value === '' || emailForm.test(value);
  if (rule.type === 'numeric' && value != null) {
    return !(Number(value) < (rule.min ?? -Infinity) || Number(value) > (rule.max ?? Infinity));
  }
  return true;
}

/** The names of the fields that do not meet their rules, in the order of the rules. */
function validateFields<Field extends string>(
  rules: { [Name in Field]?: ValidationRule },
  values: { [Name in Field]?: unknown },
): Field[] {
  return (Object.keys(rules) as Field[]).filter((field) => {
    const rule = rules[field];
    return rule && !isFieldValid(rule, values[field]);
  });
}

/** Sends a local file to an address that the platform has signed; without a status the request could not be made. */
async function uploadToCdn(url: string, path: string): Promise<{ status?: number }> {
  try {
    return { status: await putFile(url, path, { 'x-amz-server-side-encryption': 'AES256' }) };
  } catch {
    return {};
  }
}

/** The size with the proportions of the image that just fits into the box. */
function getResizedImageSize(width: number, height: number, maxWidth: number, maxHeight: number) {
  const factor = Math.min(maxWidth / width, maxHeight / height);
  return { width: width * factor, height: height * factor };
}

export const InfrastructureUtils = {
  debounce,
  throttle,
  deepCopy,
  groupBy,
  orderBy,
  getKeyByValue,
  getLocalizedItemListFromEnum,
  isString,
  validateFields,
  uploadToCdn,
  getResizedImageSize,
  /** In pixels; fails when the image cannot be read. */
  loadImageSizeFromUri: (uri: string): Promise<{ width: number; height: number }> => Image.getSize(uri),
};
