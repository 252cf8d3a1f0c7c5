import { CmsFooterSocialMediaJson } from './cms-json';

export class CmsFooterSocialMedia {
  constructor(
    readonly iconName: string,
    readonly link: string,
  ) {}

  static fromJson({ iconName, link }: CmsFooterSocialMediaJson): CmsFooterSocialMedia {
    return new CmsFooterSocialMedia(iconName, link);
  }

  static fromJsonArray(list: readonly CmsFooterSocialMediaJson[]): CmsFooterSocialMedia[] {
    return list.map(CmsFooterSocialMedia.fromJson);
  }
}
