/** Which gate closes the app, the strongest first. */
export enum AccessRestrictionMode {
  appClosed = 'appClosed',
  cmsBlocking = 'cmsBlocking',
  geoBlocking = 'geoBlocking',
  unblocked = 'unblocked',
}
