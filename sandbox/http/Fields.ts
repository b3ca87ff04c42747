import { readDay, type Day } from '../days';
import { refuse } from './Refusal';

/**
 * What a request carries, read by name and kind. A field of the wrong kind is refused, so that a mistake of
 * the app shows at once. Values from a query arrive as texts and are read as numbers and flags where asked.
 */
export class Fields {
  constructor(private readonly values: Record<string, unknown>) {}

  static fromQuery(query: URLSearchParams): Fields {
    const values: Record<string, unknown> = {};
    for (const name of new Set(query.keys())) {
      const all = query.getAll(name);
      values[name] = all.length > 1 ? all : all[0];
    }
    return new Fields(values);
  }

  has(name: string): boolean {
    return this.values[name] != null;
  }

  names(): string[] {
    return Object.keys(this.values);
  }

  text(name: string): string {
    return this.optionalText(name) ?? this.missing(name);
  }

  optionalText(name: string): string | undefined {
    const value = this.values[name];
    if (value == null) return undefined;
    if (typeof value === 'string' || typeof value === 'number') return String(value);
    return this.wrongKind(name, 'text');
  }

  number(name: string): number {
    return this.optionalNumber(name) ?? this.missing(name);
  }

  optionalNumber(name: string): number | undefined {
    const value = this.values[name];
    if (value == null || value === '') return undefined;
    const number = typeof value === 'number' || typeof value === 'string' ? Number(value) : NaN;
    return Number.isNaN(number) ? this.wrongKind(name, 'number') : number;
  }

  flag(name: string): boolean {
    const value = this.values[name];
    if (value == null || value === '' || value === false || value === 'false') return false;
    return value === true || value === 'true' || this.wrongKind(name, 'flag');
  }

  /** Whatever it is, to be given back as it came. */
  plain(name: string): unknown {
    return this.values[name];
  }

  /** A day in any of the platform's forms. */
  day(name: string): Day {
    return this.optionalDay(name) ?? this.missing(name);
  }

  optionalDay(name: string): Day | undefined {
    const text = this.optionalText(name);
    return text ? (readDay(text) ?? this.wrongKind(name, 'day')) : undefined;
  }

  texts(name: string): string[] {
    const value = this.values[name];
    if (value == null || value === '') return [];
    return (Array.isArray(value) ? value : [value]).map((one) =>
      typeof one === 'string' || typeof one === 'number'
        ? String(one)
        : this.wrongKind(name, 'list of texts'),
    );
  }

  record(name: string): Fields {
    const value = this.values[name];
    return isRecord(value)
      ? new Fields(value)
      : value == null
        ? this.missing(name)
        : this.wrongKind(name, 'record');
  }

  records(name: string): Fields[] {
    const value = this.values[name];
    if (value == null) return [];
    if (!Array.isArray(value)) return this.wrongKind(name, 'list');
    return value.map((one) => (isRecord(one) ? new Fields(one) : this.wrongKind(name, 'list of records')));
  }

  private missing(name: string): never {
    throw refuse.required(name);
  }

  private wrongKind(name: string, kind: string): never {
    throw refuse.invalid(`"${name}" is not a ${kind}.`, name);
  }
}

export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/** Puts every field into a map of texts, as extended data is kept. */
export function saveTexts(target: Record<string, string>, fields: Fields): void {
  for (const name of fields.names()) target[name] = fields.text(name);
}
