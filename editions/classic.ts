import type { AppConfig } from '@environments';
import { EBetslipFormat } from '@modules/betslip/enums/e-betslip-format.enum';
import { Origin, phoneBrowser } from './phone-browser';

/** The phone browser with the first-generation offer, betslips and system calls. */
export function classic(origin: Origin): AppConfig {
  const { environment, config } = phoneBrowser(origin);
  return {
    config,
    environment: {
      ...environment,
      api2Enabled: false,
      // Of all sports together: each should have a tab.
      topLiveEventsLimit: 100,
      eBetslipFormat: EBetslipFormat.STRING,
      betBoosterKeys: { [config.brand]: 'sandbox' },
      gatewaysUrl: { ...environment.gatewaysUrl, sportsBookApiV2Betslips: '', sportsBookApiV2System: '' },
    },
  };
}
