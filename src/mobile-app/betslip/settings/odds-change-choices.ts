import { OddsChangeState } from '@modules/betslip/enums/odds-change-state.enum';

/** What can be done with a bet whose odds have changed, with a short name for where there is little room. */
export const ODDS_CHANGE_CHOICES: readonly {
  readonly state: OddsChangeState;
  readonly label: string;
  readonly shortLabel: string;
}[] = [
  { state: OddsChangeState.None, label: 'não aceitar mudanças nas odds', shortLabel: 'não aceitar' },
  { state: OddsChangeState.AcceptAny, label: 'aceitar quaisquer mudanças nas odds', shortLabel: 'aceitar todas' },
  {
    state: OddsChangeState.AcceptHigher,
    label: 'aceitar apenas mudanças maiores nas odds',
    shortLabel: 'só odds maiores',
  },
];
