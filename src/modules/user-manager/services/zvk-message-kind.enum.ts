/** What the app and the page that hosts it tell each other. */
export enum ZvkMessageKind {
  didLogin = 'didLogin',
  didLogout = 'didLogout',
  doUpdateUserInfo = 'doUpdateUserInfo',
  readyForReceiveExternalData = 'readyForReceiveExternalData',
  receivedUserInfo = 'receivedUserInfo',
  receivedUserInfoNotLoggedIn = 'receivedUserInfoNotLoggedIn',
  receivedUserBalance = 'receivedUserBalance',
  receivedLoginInfo = 'receivedLoginInfo',
}
