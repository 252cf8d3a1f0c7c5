/*
 * Turns the JSON of social media links into records, singly or as a list.
 */
import { CmsFooterSocialMediaJson } from './cms-json';
import { recordsFromJson } from './records-from-json';

export class CmsFooterSocialMedia {
  constructor(
    readonly iconName: string,
    readonly link: string,
  ) {}

  static fromJson({ iconName, link }: CmsFooterSocialMediaJson): CmsFooterSocialMedia {
    return new CmsFooterSocialMedia(iconName, link);
  }

  static fromJsonArray(list: readonly CmsFooterSocialMediaJson[]): CmsFooterSocialMedia[] {
    // `fromJson` is passed without its class, so it must not come to rely on `this`.
    return recordsFromJson(list, CmsFooterSocialMedia.fromJson);
  }
}
