import { registerLocaleData } from '@angular/common';
import localePl from '@angular/common/locales/pl';
import localePt from '@angular/common/locales/pt';
import localeSr from '@angular/common/locales/sr';
import { phoneBridge } from '@modules/shared/phone-bridge/phone-bridge';
import { AppsFlyerInit } from './start/apps-flyer-init';
import { bootstrapApp } from './start/bootstrap-app';

const appsFlyer = new AppsFlyerInit();

registerLocaleData(localePl);
registerLocaleData(localeSr);
registerLocaleData(localePt);

/** Starts the app. If some of its code is missing, the page itself says so. */
async function start(): Promise<void> {
  try {
    await bootstrapApp();
  } catch (error) {
    document.documentElement.classList.add('is-incomplete');
    console.error(error);
  }
}

if (!phoneBridge()) {
  void start();
}

// Comes in the phone app only, when the shell's plug-ins can be used.
document.addEventListener('deviceready', () => {
  try {
    phoneBridge()?.textZoom?.usePreferredTextZoom(false);
  } catch (error) {
    console.error(error);
  }
  appsFlyer.initSdk();
  void start();
});
