/** How far an embedded widget has come. */
export enum VizuState {
  loadSuccess,
  loadFail,
  loadNotReady,
}
