import { entriesOf, isObject, isString } from '@modules/shared/helpers/pure-utils';

/** An entry that editors add to the side menu. */
export interface ContentMenuItem {
  readonly name: string;
  /** An address inside the app. */
  readonly url: string;
  /** The whole address of a picture. */
  readonly icon?: string;
}

/** The entries that lead somewhere; none for a blank file. */
export function readContentMenuItems(file: unknown): readonly ContentMenuItem[] {
  return entriesOf(file, isContentMenuItem);
}

function isContentMenuItem(item: unknown): item is ContentMenuItem {
  return isObject(item) && isString(item['name']) && isString(item['url']);
}
