import { CLASSIC_BETS } from '@modules/betslip/services/picks/bets-offer.service';
import { ClassicBetsService } from '@modules/betslip/services/picks/classic-bets.service';
import { CLASSIC_OFFER } from '@modules/core/api/classic-offer';
import { ClassicOffer } from '@modules/core/api/classic/classic-offer.service';
import { OldUrlRedirectorService } from '../services/old-url-redirector.service';
import type { DeviceParts } from '../terminal/load-device-parts';

/** What only editions with the first-generation offer start with. */
export const classicParts: DeviceParts = {
  providers: [
    { provide: CLASSIC_OFFER, useExisting: ClassicOffer },
    { provide: CLASSIC_BETS, useExisting: ClassicBetsService },
  ],
  services: [OldUrlRedirectorService],
};
