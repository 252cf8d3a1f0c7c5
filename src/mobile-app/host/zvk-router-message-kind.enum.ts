/** What the web-components bundle may ask of the router. */
export enum ZvkRouterMessageKind {
  navigateByUrl = 'navigateByUrl',
  navigateToPlace = 'navigateToPlace',
  navigateToModal = 'navigateToModal',
  clearFragment = 'clearFragment',
  navigateToFragment = 'navigateToFragment',
}
