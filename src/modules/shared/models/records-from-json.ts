/** Builds a record from each entry. A malformed entry is logged and left out; the rest of the list stands. */
export function recordsFromJson<Json, Model>(
  list: readonly Json[] | null | undefined,
  fromJson: (json: Json) => Model,
): Model[] {
  const records: Model[] = [];
  for (const json of list ?? []) {
    try {
      records.push(fromJson(json));
    } catch (error) {
      console.error('The server sent a malformed record:', json, error);
    }
  }
  return records;
}

/** Throws when the record lacks one of the keys without which it is of no use. */
export function requireKeys<Json extends object>(json: Json, ...keys: (keyof Json)[]): void {
  for (const key of keys) {
    if (json[key] === undefined || json[key] === null) {
      throw new Error(`The key "${String(key)}" is missing.`);
    }
  }
}
