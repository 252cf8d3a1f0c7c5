/** With which changes of the odds a bet is still placed. */
export enum OddsChangeState {
  None,
  AcceptAny,
  AcceptHigher,
}
