/*
 * Turns the JSON of one page's search settings into a record in which a missing value has a single
 * form, undefined. The two footer lists are reduced to their HTML texts.
 */
import { CmsHtmlJson, CmsSeoConfigJson } from './cms-json';
import { recordsFromJson } from './records-from-json';

/** What search engines read of one page, and the texts below it. */
export class CmsSeoConfig {
  constructor(
    /** HTML texts. */
    readonly footerHtml: readonly string[],
    /** HTML texts. */
    readonly footerHtmlExtended: readonly string[],
    readonly title: string | undefined,
    readonly description: string | undefined,
    readonly robots: string | undefined,
    readonly canonical: string | undefined,
    readonly jsonLd: Readonly<Record<string, unknown>> | undefined,
  ) {}

  /**
   * `||` instead of `??` makes empty texts count as missing, just like null. A `jsonLd` without
   * keys is dropped too, so `{}` never reaches a reader.
   */
  static fromJson(json: CmsSeoConfigJson): CmsSeoConfig {
    return new CmsSeoConfig(
      recordsFromJson(json.footerHtml, contentOf),
      recordsFromJson(json.footerHtmlExtended, contentOf),
      json.title || undefined,
      json.description || undefined,
      json.robots || undefined,
      json.canonical || undefined,
      json.jsonLd && Object.keys(json.jsonLd).length > 0 ? json.jsonLd : undefined,
    );
  }
}

/**
 * Destructuring throws on a null entry, and `recordsFromJson` then leaves that entry out and keeps
 * the others.
 */
function contentOf({ content }: CmsHtmlJson): string {
  return content;
}
