import { isObject } from '../helpers/pure-utils';

/** The value at a dotted path, as in "group.name"; nothing where a record on the way is missing. */
export function readPath(record: unknown, path: string): unknown {
  return path.split('.').reduce((value, field) => (isObject(value) ? value[field] : undefined), record);
}
