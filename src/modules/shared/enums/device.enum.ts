/** The values of the "device" header. */
export enum Device {
  web = 'web',
  mobile = 'mobile',
  mobileApp = 'mobile-app',
  terminal = 'terminal',
  pwa = 'PWA',
}
