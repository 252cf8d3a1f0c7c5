import { entriesOf, isObject, isString } from '@modules/shared/helpers/pure-utils';

/** An entry that editors add to the strip. */
export interface CustomLink {
  /** An address inside the app. */
  readonly url: string;
  readonly title: string;
  readonly cssClasses?: string;
}

/** The entries that lead somewhere; none for a blank file. */
export function readCustomLinks(file: unknown): readonly CustomLink[] {
  return entriesOf(file, isCustomLink);
}

function isCustomLink(link: unknown): link is CustomLink {
  return isObject(link) && isString(link['url']) && link['url'] !== '';
}
