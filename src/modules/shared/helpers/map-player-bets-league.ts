/** Leagues of the first-generation offer → leagues of the player-bets provider. */
const firstGeneration: Readonly<Record<number, number>> = {
  507: 123,
  504: 141,
  12239: 142,
  68: 143,
  754: 146,
  669: 149,
  775: 150,
  860: 151,
  671: 159,
  900: 163,
};

/** The same for the second-generation offer. */
const secondGeneration: Readonly<Record<number, number>> = {
  61118: 123,
  35109: 141,
  26991: 142,
  61847: 143,
  37685: 146,
  41533: 149,
  37680: 150,
  37660: 151,
  37682: 159,
  34536: 163,
  37452: 155,
  65064: 152,
  37341: 156,
  37677: 165,
  37446: 172,
  37666: 171,
  37353: 174,
  59839: 173,
  37538: 175,
  37558: 180,
  41376: 158,
  34514: 176,
  67004: 177,
  66908: 178,
  66898: 179,
};

/** The player-bets provider's league for a league of the offer, if the provider covers it. */
export function mapPlayerBetsLeague(leagueId: number): number | undefined {
  return firstGeneration[leagueId] ?? secondGeneration[leagueId];
}
