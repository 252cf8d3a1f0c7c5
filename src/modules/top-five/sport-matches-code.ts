import { LateCode } from '@modules/core/loading/late-code';

/** The lists of the home page in the first generation of the offer. */
export const sportMatchesCode = new LateCode(() => import('./first-generation/sport-matches.component'));
