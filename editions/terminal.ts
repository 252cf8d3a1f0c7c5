import type { AppConfig } from '@environments';
import { otherOrigin } from './other-origin';
import { Origin, phoneBrowser } from './phone-browser';
import { screenSheets } from './tv';

/** The machines of a shop: kiosks, where customers bet with cash, and the tills of its cashiers. */
export function terminal(origin: Origin): AppConfig {
  const { environment, config } = phoneBrowser(origin);
  const sheets = [`${origin}/base.css`, `${origin}/machine.css`, `${origin}/theme-korvanocom.css`];
  return {
    environment: {
      ...environment,
      terminal: {
        ...environment.terminal,
        authorizationGuardModalLoginActive: false,
        balanceLimit: 500,
        backendCorrectionDeposit: true,
        allowPreviewCoupon: true,
        coupon: {
          ...environment.terminal.coupon,
          brandLinkAddress: 'korvano.example',
          printCouponNumber: true,
          printAmountOnCashout: true,
          lifeTimeInDays: 30,
        },
        printLoginInfo: true,
        // The two screens have origins of their own: what one of them stores is nothing to the other.
        topDisplayUrl: otherOrigin(origin, 'display'),
      },
      merchant: { ...environment.merchant, requestPayoutConfirmation: true },
    },
    config: {
      ...config,
      app: 'terminal',
      createServiceWorker: false,
      customEnvironment: { mobileOnStartupCSS: { production: sheets, development: sheets } },
    },
  };
}

/** The second screen of a machine. */
export function display(origin: Origin): AppConfig {
  const { environment, config } = terminal(origin);
  const customEnvironment = { mobileOnStartupCSS: screenSheets(origin) };
  return { environment, config: { ...config, app: 'terminal-top-display', customEnvironment } };
}
