import { isEqual } from './isEqual';

type Record = { [field: string]: unknown };

const isRecord = (value: unknown): value is Record =>
  !!value && Object.getPrototypeOf(value) === Object.prototype;

/** What has an id is one thing, that was chosen as it is: its fields don't mix with those of another one. */
const idOf = (value: unknown) => (isRecord(value) ? (value.id ?? value.userId) : undefined);
const isThing = (value: unknown) => idOf(value) !== undefined;

const isListOfThings = (value: unknown): value is Record[] => Array.isArray(value) && value.every(isThing);

/**
 * What somebody has changed in a record since `before`, laid over the `latest` one: a field that they have not touched says
 * what a colleague has made of it meanwhile. In a list of things with ids, each of them counts by itself.
 */
export function rebase<Fields extends object>(mine: Fields, before: Fields, latest: Fields): Fields {
  const names = new Set([...Object.keys(latest), ...Object.keys(mine)]);
  const at = (fields: Fields, name: string) => Reflect.get(fields, name) as unknown;
  return Object.fromEntries(
    [...names].map((name) => [name, rebaseValue(at(mine, name), at(before, name), at(latest, name))]),
  ) as Fields;
}

function rebaseValue(mine: unknown, before: unknown, latest: unknown): unknown {
  if (isEqual(mine, before)) return latest;
  if (isEqual(latest, before)) return mine;
  if (isListOfThings(mine) && isListOfThings(before) && isListOfThings(latest))
    return rebaseList(mine, before, latest);
  const areFields = [mine, before, latest].every((value) => isRecord(value) && !isThing(value));
  return areFields ? rebase(mine as Record, before as Record, latest as Record) : mine;
}

function rebaseList(mine: Record[], before: Record[], latest: Record[]): Record[] {
  const findIn = (things: Record[], wanted: Record) => things.find((thing) => idOf(thing) === idOf(wanted));
  const isAdded = (thing: Record) => !findIn(before, thing) && !findIn(latest, thing);
  const kept = latest.flatMap((thing) => {
    const known = findIn(before, thing);
    const own = findIn(mine, thing);
    if (!own) return known ? [] : [thing];
    return known ? [rebase(own, known, thing)] : [own];
  });
  return [...kept, ...mine.filter(isAdded)];
}
