import { OpenSportsGroupNavigationTypes } from '@modules/shared/enums/open-sports-group-navigation-types.enum';

/** English addresses: the route table redirects them to the pages of the app's language. */
export const PRE_MATCHES_PREFIX = '/en/pre-matches/';
const LIVE_PREFIX = '/en/live/single/';

/** The section in which a single group opens. */
export function groupPrefix(type: OpenSportsGroupNavigationTypes): string {
  switch (type) {
    case OpenSportsGroupNavigationTypes.esport:
      return '/en/esport/';
    case OpenSportsGroupNavigationTypes.betBuilder:
      return '/en/betbuilder/';
    default:
      return offerPrefix(type);
  }
}

/** The section in which the groups below another one open, and the groups of a match. */
export function offerPrefix(type: OpenSportsGroupNavigationTypes | null): string {
  return type === OpenSportsGroupNavigationTypes.prematch ? PRE_MATCHES_PREFIX : LIVE_PREFIX;
}
