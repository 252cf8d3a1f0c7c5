import { entriesOf, isObject } from '@modules/shared/helpers/pure-utils';

/** One section of the terms. */
export interface TermsSection {
  /** By which an address names the section. */
  readonly id: string;
  readonly title?: string;
  /** An HTML text. */
  readonly content?: string;
}

interface SectionEntry {
  readonly sectionId?: string;
  readonly title?: string;
  readonly content?: string;
}

/** A file that is blank, missing or no list has no sections. */
export function readTermsSections(file: unknown): TermsSection[] {
  return entriesOf<SectionEntry>(file, isObject).map(({ sectionId, title, content }, index) => ({
    id: sectionId || `reg-${index}`,
    title,
    content,
  }));
}
