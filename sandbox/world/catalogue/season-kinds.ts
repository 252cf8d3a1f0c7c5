/*
 * Turns a list of clubs into three markets on the final table, which share one array of
 * selections; a selection is tied to its club by its place in the list, not by name.
 */
import { MarketKind } from '../offer/market-kind';
import { KindPlace } from '../offer/market-offer';

/** Bets on the end of a season; each club is a selection. */
export function seasonKinds(clubs: readonly string[]): KindPlace[] {
  const selections = clubs.map((name, place) => ({ name, wins: (champion: number) => champion === place }));
  const kinds: (Pick<MarketKind, 'name' | 'en' | 'label'> & { winners: number })[] = [
    { name: 'Campeão', en: 'Champion', label: 'champion', winners: 1 },
    { name: 'Entre os três primeiros', en: 'Top three', label: 'top-three', winners: 3 },
    { name: 'Entre os cinco primeiros', en: 'Top five', label: 'top-five', winners: 5 },
  ];
  // Class ids 190 to 192 lie in the range that kindsOf gives to sport 1, so they stay free only
  // while that sport has fewer than 90 markets.
  return kinds.map((kind, index) => ({
    kind: { ...kind, group: 'main', subject: 'champion', selections, margin: 0.2 },
    classId: 190 + index,
    position: index + 1,
    columnId: null,
  }));
}
