import { CmsRestrictionConfigs } from '@modules/shared/models/cms-restriction-configs';
import type { WalletInfoMisc } from '@modules/shared/models/user-info';

export interface Restricted {
  readonly restrictionConfigs?: CmsRestrictionConfigs;
}

/** Of the pair's slides those that its user may see. There is no user information while nobody is signed in. */
export function cmsSlideRestrictionFilter<Slide extends Restricted>([slides, user]: readonly [
  readonly Slide[],
  WalletInfoMisc | null,
]): Slide[] {
  const own = user ? [...user.roles, ...user.usedBonuses, `${user.depositMadeCount}`] : [];
  return slides.filter(({ restrictionConfigs }) => !restrictionConfigs || isMeant(restrictionConfigs, !!user, own));
}

/** Roles, bonuses and deposits are one pool: any that the slide names and the user has is a match. */
function isMeant(restriction: CmsRestrictionConfigs, isSignedIn: boolean, own: readonly string[]): boolean {
  const { accessMode, loginStatus, userRoles, usedBonusesCode, depositCount } = restriction;
  const wanted = [...userRoles, ...usedBonusesCode, ...depositCount.map(String)];
  const hasMatch = wanted.some((tag) => own.includes(tag));
  if (loginStatus === undefined && !hasMatch) {
    return true;
  }
  if (!isSignedIn) {
    return accessMode !== loginStatus;
  }
  return accessMode ? hasMatch || (loginStatus === true && wanted.length === 0) : !hasMatch && loginStatus !== true;
}
