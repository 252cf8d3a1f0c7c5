/*
 * Hands the edition's settings to the phone shell's attribution plug-in, provided that they are
 * enabled and complete and the code runs in the mobile app.
 */
import { Environment, environment } from '@environments';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { phoneBridge } from '@modules/shared/phone-bridge/phone-bridge';

/** Starts the phone shell's attribution of installations. One that fails must not keep the app from starting. */
export class AppsFlyerInit {
  /**
   * Read once on construction: a bridge that appears later is not seen by this instance.
   */
  private readonly plugin = phoneBridge()?.attribution;

  constructor(private readonly settings: Environment['appsFlyer'] = environment.appsFlyer) {}

  initSdk(): void {
    if (!this.settings?.enabled || !this.settings.config || !this.plugin || !MobileGuardService.isMobileApp()) {
      return;
    }
    // A copy, because the next step may delete a key and the settings belong to the whole app.
    const options = { ...this.settings.config };
    if (!MobileGuardService.isIOS()) {
      delete options['appId'];
    }
    const ignore = () => undefined;
    // Covers only what the call throws directly. Failures reported through the callbacks are
    // dropped silently.
    try {
      this.plugin.initSdk(options, ignore, ignore);
    } catch (error) {
      console.error(error);
    }
  }
}
