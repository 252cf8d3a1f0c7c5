import { CmsRestrictionConfigsJson } from './cms-json';

/** Who may see a piece of content. */
export class CmsRestrictionConfigs {
  constructor(
    readonly accessMode: boolean,
    /** Signed-in users only, or signed-out ones only; no condition when missing. */
    readonly loginStatus: boolean | undefined,
    readonly userRoles: readonly string[],
    readonly usedBonusesCode: readonly string[],
    readonly depositCount: readonly number[],
  ) {}

  static fromJson(json: CmsRestrictionConfigsJson): CmsRestrictionConfigs {
    return new CmsRestrictionConfigs(
      json.accessMode ?? false,
      json.loginStatus === 'active' ? true : json.loginStatus === 'inactive' ? false : undefined,
      json.userRoles ?? [],
      json.usedBonusesCode ?? [],
      json.depositCount ?? [],
    );
  }
}
