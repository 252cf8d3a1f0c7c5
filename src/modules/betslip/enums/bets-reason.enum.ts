/** Why the betslip's bets were announced anew. */
export enum BetsReason {
  Init = 'Init',
  AddBet = 'AddBet',
  RemoveBet = 'RemoveBet',
  ClearBets = 'ClearBets',
  Stake = 'Stake',
  Update = 'Update',
  LocalStorage = 'LocalStorage',
  ClearLimits = 'ClearLimits',
  ClearErrors = 'ClearErrors',
  SetErrors = 'SetErrors',
  PossWinning = 'PossWinning',
  Toggle = 'Toggle',
}
