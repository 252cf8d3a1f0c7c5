import { entriesOf, isObject } from '@modules/shared/helpers/pure-utils';

/** One text of an information page. */
export interface TextEntry {
  readonly title?: string;
  /** An HTML text. */
  readonly content?: string;
}

/** A file that is blank, missing or no list has no entries. */
export function readTextEntries(file: unknown): TextEntry[] {
  return entriesOf(file, isObject);
}
