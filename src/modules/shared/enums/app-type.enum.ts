/** The values of the setting `app` that code branches on. */
export enum AppType {
  authorizationBar = 'authorization-bar',
  mobile = 'mobile',
  mobileAndroidApp = 'mobile-android-app',
  mobileIosApp = 'mobile-ios-app',
  mobileAndroidAppGooglePlay = 'mobile-android-app-google-play',
  tv = 'tv',
  web = 'web',
  terminal = 'terminal',
  terminalTopDisplay = 'terminal-top-display',
}
