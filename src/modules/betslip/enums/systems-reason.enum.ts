/** Why the variants of a system were announced anew. */
export enum SystemsReason {
  BetsChanged,
  LocalStorage,
  DeleteSystem,
  AddSystem,
  SelectAllSystems,
  BetMax,
  SystemStakePerBet,
  SystemTotalStake,
  SystemSelected,
  OnLoad,
  ClearSystems,
  TotalStakePerBet,
  TotalStake,
}
