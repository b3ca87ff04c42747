type Fields = { [name: string]: unknown };

const isObject = (value: unknown): value is Fields => typeof value === 'object' && value !== null;

/**
 * By what two values say, not by which they are: a field without a value says the same as a missing one. What is neither a
 * record, a list nor a date is equal only to itself.
 */
export function isEqual(one: unknown, other: unknown): boolean {
  if (one === other) return true;
  if (!isObject(one) || !isObject(other) || one.constructor !== other.constructor)
    return Object.is(one, other);
  if (Array.isArray(one) && Array.isArray(other))
    return one.length === other.length && one.every((value, index) => isEqual(value, other[index]));
  if (one instanceof Date) return isEqual(one.valueOf(), other.valueOf());
  return (
    one.constructor === Object &&
    Object.keys(one).every((name) => isEqual(one[name], other[name])) &&
    Object.keys(other).every((name) => name in one || other[name] === undefined)
  );
}
