/** What the periods of each sport are called; the blanks are shown as they stand. */
const SPORTS_BY_WORD: Readonly<Record<string, readonly string[]>> = {
  ' tempo ': ['football', 'handball', 'rugby-union', 'rugby-league', 'e-football'],
  ' set ': ['tennis', 'volleyball', 'badminton', 'beach-volleyball', 'table-tennis', 'squash'],
  ' prd ': ['ice-hockey'],
  'qrt.': ['basketball', 'american-football', 'water-polo', 'e-basketball'],
  ' inning ': ['baseball', 'cricket'],
  ' etapa ': ['darts'],
  ' quadro ': ['snooker'],
  ' rodada ': ['boxing'],
  ' mapa ': [
    'esports',
    'counter-strike-go',
    'counter-strike-2',
    'counter-strike-go-cs:go',
    'cs:go',
    'csgo',
    'league-of-legends',
    'league-of-legends-lol',
    'lol',
    'dota-2',
    'dota',
    'starcraft-2',
    'sc2',
    'heroes-of-the-storm',
    'hearthstone',
    'overwatch',
    'call-of-duty',
    'cod',
    'valorant',
  ],
};

const WORDS = new Map(
  Object.entries(SPORTS_BY_WORD).flatMap(([word, sports]) => sports.map((sport) => [sport, word] as const)),
);

/** The word for one period of a match, by the labels of its sport, region and league. */
export function periodWord(sport = '', region = '', league = ''): string {
  if (sport === 'basketball' && region === 'north-america' && league === 'ncaa') {
    // College basketball is played in halves.
    return 'tempo';
  }
  return WORDS.get(sport) ?? '';
}
