/*
 * Turns the JSON of footer logos into records, singly or as a list.
 */
import { CmsFooterLogoJson } from './cms-json';
import { recordsFromJson } from './records-from-json';

export class CmsFooterLogo {
  constructor(
    readonly iconClassName: string,
    readonly redirectUrl: string | undefined,
  ) {}

  static fromJson({ iconClassName, redirectUrl }: CmsFooterLogoJson): CmsFooterLogo {
    return new CmsFooterLogo(iconClassName, redirectUrl);
  }

  static fromJsonArray(list: readonly CmsFooterLogoJson[]): CmsFooterLogo[] {
    // `fromJson` is passed without its class, which works because it names `CmsFooterLogo` and not
    // `this`.
    return recordsFromJson(list, CmsFooterLogo.fromJson);
  }
}
