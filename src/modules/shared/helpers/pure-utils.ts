type Empty = null | undefined;

/** An entry that may have the field, or be missing itself. */
export type EntryWith<K extends PropertyKey> = Readonly<Partial<Record<K, unknown>>> | Empty;

/** What the field of an entry can hold; a missing entry has nothing there. */
export type FieldOf<T, K extends PropertyKey> = T extends Empty ? undefined : K extends keyof T ? T[K] : undefined;

/** The entries of `a` that `b` lacks, then those of `b` that `a` lacks. */
export function symmetricDifference<T>(a: readonly T[], b: readonly T[]): T[] {
  const inA = new Set(a);
  const inB = new Set(b);
  return [...a.filter((entry) => !inB.has(entry)), ...b.filter((entry) => !inA.has(entry))];
}

/** The field of each entry. Without a list the result is an empty list, or nothing when `emptyList` is off. */
export function pluck<T extends EntryWith<K>, K extends PropertyKey>(
  list: readonly T[] | Empty,
  field: K,
  emptyList?: true,
): FieldOf<T, K>[];
export function pluck<T extends EntryWith<K>, K extends PropertyKey>(
  list: readonly T[] | Empty,
  field: K,
  emptyList: boolean,
): FieldOf<T, K>[] | undefined;
export function pluck<T extends EntryWith<K>, K extends PropertyKey>(
  list: readonly T[] | Empty,
  field: K,
  emptyList = true,
): FieldOf<T, K>[] | undefined {
  if (!Array.isArray(list)) {
    return emptyList ? [] : undefined;
  }
  return list.map((entry: T) => entry?.[field] as FieldOf<T, K>);
}

export function pluckTruthy<T extends EntryWith<K>, K extends PropertyKey>(
  list: readonly T[] | Empty,
  field: K,
): NonNullable<FieldOf<T, K>>[] {
  return pluck(list, field).filter((value): value is NonNullable<FieldOf<T, K>> => !!value);
}

/** For `filter`: entries whose field is set. */
export function hasTruthyProperty<K extends PropertyKey>(field: K) {
  return <T extends EntryWith<K>>(entry: T): entry is NonNullable<T> => !!entry?.[field];
}

/** For `filter`: of the entries that share a value of the field, only the first. */
export function uniqueByProperty<K extends PropertyKey>(field: K) {
  return <T extends EntryWith<K>>(entry: T, index: number, list: readonly T[]): entry is NonNullable<T> =>
    !!entry && list.findIndex((other) => !!other && other[field] === entry[field]) === index;
}

/** For `filter`: the first occurrence of each value. */
export function uniqueValue<T>(entry: T, index: number, list: readonly T[]): boolean {
  return list.indexOf(entry) === index;
}

/** Consecutive pieces of the list; a size with a fraction makes pieces of uneven length. */
export function chunk<T>(list: readonly T[], size: number): T[][] {
  const pieces: T[][] = [];
  list.forEach((entry, index) => (pieces[Math.floor(index / size)] ??= []).push(entry));
  return pieces;
}

/** Compares lists and records field by field; any other object equals only itself. */
export function deepEqual(a: unknown, b: unknown): boolean {
  if (a === b) {
    return true;
  }
  if (!isObject(a) || !isObject(b) || !hasComparableFields(a, b)) {
    return false;
  }
  const fields = Object.keys(a);
  return (
    fields.length === Object.keys(b).length &&
    fields.every((field) => Object.hasOwn(b, field) && (a[field] === b[field] || deepEqual(a[field], b[field])))
  );
}

function hasComparableFields(a: object, b: object): boolean {
  const kind = Object.prototype.toString.call(a);
  return (kind === '[object Object]' || kind === '[object Array]') && kind === Object.prototype.toString.call(b);
}

export { deepEqual as compare };

export function deepEqualTo(a: unknown): (b: unknown) => boolean {
  return (b) => deepEqual(a, b);
}

export function isObject(value: unknown): value is Record<string, unknown> {
  return typeof value === 'function' || (typeof value === 'object' && value !== null);
}

export function isString(value: unknown): value is string {
  return typeof value === 'string';
}

/** The sound entries of a list from outside, which may be anything else as well. */
export function entriesOf<Entry>(list: unknown, isEntry: (entry: unknown) => entry is Entry): Entry[] {
  return Array.isArray(list) ? list.filter(isEntry) : [];
}

/** Without a prototype, so that a key such as "constructor" is like any other. */
function emptyRecord<K extends PropertyKey, V>(): Partial<Record<K, V>> {
  return Object.create(null) as Partial<Record<K, V>>;
}

export function keyByFirst<T, K extends PropertyKey>(
  list: readonly T[],
  getKey: (entry: T) => K,
): Partial<Record<K, T>> {
  const record = emptyRecord<K, T>();
  for (const entry of list) {
    const key = getKey(entry);
    if (!(key in record)) {
      record[key] = entry;
    }
  }
  return record;
}

export function groupBy<T, K extends PropertyKey>(
  list: readonly T[],
  getKey: (entry: T) => K,
): Partial<Record<K, T[]>> {
  const record = emptyRecord<K, T[]>();
  for (const entry of list) {
    (record[getKey(entry)] ??= []).push(entry);
  }
  return record;
}

export function toKeySet<T extends PropertyKey>(list: readonly T[]): Partial<Record<T, T>> {
  return keyByFirst(list, (entry) => entry);
}

/** Changes the given list: takes the value out, or appends it when it is not there. */
export function toggleInArray<T>(list: T[], value: T): T[] {
  const index = list.indexOf(value);
  if (index === -1) {
    list.push(value);
  } else {
    list.splice(index, 1);
  }
  return list;
}

export function range(count: number): number[] {
  return Array.from({ length: count }, (_, index) => index);
}

export function objectValues<T>(record: Readonly<Record<string, T>>): T[] {
  return Object.values(record);
}

/** Each entry's result by the entry's field; a later entry with the same value replaces the earlier result. */
export function mapBy<T, K extends keyof T, R>(field: K, list: readonly T[], getResult: (entry: T) => R): Map<T[K], R> {
  return new Map(list.map((entry) => [entry[field], getResult(entry)]));
}
