import { Stats } from '@modules/shared/models/stats';

const IN_HALVES = ['football', 'handball', 'rugby-union', 'rugby-league', 'e-football'];
const IN_QUARTERS = ['basketball', 'american-football'];

const EXTRA_TIME: Readonly<Record<string, readonly string[]>> = {
  prorrogação: ['football', 'e-football'],
  'set extra': ['volleyball'],
  'tempo extra': [
    'hockey',
    'basketball',
    'american-football',
    'e-basketball',
    'counter-strike-go',
    'league-of-legends',
    'dota-2',
    'dota',
    'starcraft-2',
    'heroes-of-the-storm',
    'overwatch',
  ],
  'entrada extra': ['baseball'],
};

/** In words where a match stands that is in none of its regular periods; empty in these. */
export function periodRemark(sport: string, { extraInfo, period, extraTimeScore }: Stats): string {
  switch (extraInfo) {
    case 'finished':
      return 'encerrado';
    case 'penalties':
      return 'pênaltis';
    case 'endOfPeriod':
      if (IN_HALVES.includes(sport) && period === 1) {
        return 'intervalo';
      }
      return IN_QUARTERS.includes(sport) && period === 3 ? 'meio-tempo' : 'fim do período';
    case 'extraTime': {
      const name = Object.keys(EXTRA_TIME).find((key) => EXTRA_TIME[key]!.includes(sport));
      const score = extraTimeScore && `${extraTimeScore.home} - ${extraTimeScore.away}`;
      return [name, score].filter(Boolean).join(' ');
    }
    default:
      return '';
  }
}
