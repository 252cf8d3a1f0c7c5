/*
 * Checks the restriction filter as a truth table: each row fixes access mode and login status and
 * gives the expected visibility for four viewers. A one-slide list goes through the filter, and
 * the slide counts as shown when it is still there.
 */
import { CmsRestrictionConfigs } from '@modules/shared/models/cms-restriction-configs';
import { cmsSlideRestrictionFilter } from './cms-slide-restriction-filter';

/**
 * A deposit count of 0 is a real tag, not a missing one.
 */
const player = { roles: ['vip'], usedBonuses: ['BEMVINDO50'], depositMadeCount: 0 };

// Who sees a slide by its access mode and login status: guests, players that it names, players that it doesn't, and
// players when it names nobody.
it.each([
  [true, undefined, [true, true, true, true]],
  [true, true, [false, true, false, true]],
  [true, false, [true, true, false, false]],
  [false, undefined, [true, false, true, true]],
  [false, true, [true, false, false, false]],
  [false, false, [false, false, true, true]],
])('access mode %s, login status %s', (accessMode, loginStatus, expected) => {
  const restrict = (...tags: [roles?: string[], bonuses?: string[], deposits?: number[]]) => ({
    restrictionConfigs: new CmsRestrictionConfigs(accessMode, loginStatus, tags[0] ?? [], tags[1] ?? [], tags[2] ?? []),
  });
  const isShown = (slide: ReturnType<typeof restrict>, user: typeof player | null) =>
    cmsSlideRestrictionFilter([[slide], user]).length === 1;
  // Each of the four names the player in another way. The last has 0 as a role and matches the
  // deposit count, because all tags are compared in one pool.
  for (const named of [restrict(['vip']), restrict([], ['BEMVINDO50']), restrict([], [], [3, 0]), restrict(['0'])]) {
    const foreign = restrict(['new'], ['OUTRO'], [1]);
    expect([
      isShown(named, null),
      isShown(named, player),
      isShown(foreign, player),
      isShown(restrict(), player),
    ]).toEqual(expected);
  }
});
