import type { BonusRestrictions, SystemSettings } from '@modules/core/api/settings/system-settings';

/** The first pattern that the bonus code matches decides; else whether the bonus multiplies. */
export function findBonusRestrictions(
  rules: SystemSettings['bonus'],
  code = '',
  multiplier = 1,
): BonusRestrictions | undefined {
  const pattern = code && Object.keys(rules ?? {}).find((key) => matches(key, code));
  return rules?.[pattern || (multiplier > 1 ? 'multiplier' : 'classic')];
}

/** Without a total rate only the bets themselves are looked at. */
export function meetsBonusRestrictions(
  rules: BonusRestrictions | undefined,
  activeBets: number,
  lowestRate: number,
  totalRate = 0,
): boolean {
  return (
    !rules ||
    !(
      activeBets < rules.minimumBetsItems ||
      lowestRate < rules.thresholdSingleRate ||
      (totalRate && totalRate < rules.thresholdTotalRate)
    )
  );
}

/** The operator writes the patterns: one that is no valid expression matches nothing. */
function matches(pattern: string, code: string): boolean {
  try {
    return new RegExp(pattern).test(code);
  } catch {
    return false;
  }
}
