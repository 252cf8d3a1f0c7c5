import { InjectionToken } from '@angular/core';
import type { ClassicOffer } from './classic/classic-offer.service';

/**
 * The first-generation offer, for what every edition starts with. Only the editions that show it load its code for that;
 * in the others there is none.
 */
export const CLASSIC_OFFER = new InjectionToken<ClassicOffer | undefined>('ClassicOffer', {
  providedIn: 'root',
  factory: () => undefined,
});
