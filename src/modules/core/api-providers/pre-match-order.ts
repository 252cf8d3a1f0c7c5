import { MatchApi2 } from '@modules/shared/models/match-api2';

/** The matches by provider: first "bc", and of those only the coming ones, then "bg", then "m". */
export function fixPreBgMatches(matches: readonly MatchApi2[]): MatchApi2[] {
  return [
    ...matches.filter(({ id, state }) => id.startsWith('bc:') && state.isPre),
    ...matches.filter(({ id }) => id.startsWith('bg:')),
    ...matches.filter(({ id }) => id.startsWith('m:')),
  ];
}
