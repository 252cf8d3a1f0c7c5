import { entriesOf, isObject } from '@modules/shared/helpers/pure-utils';
import type { Market } from '@modules/shared/models/market';
import type { MarketApi2 } from '@modules/shared/models/market-api2';
import type { Match } from '@modules/shared/models/match';
import type { MatchApi2 } from '@modules/shared/models/match-api2';
import type { RestrictedCmsItem } from '@modules/shared/services/helpers/cms-item-restrictions';

/** A slide of the home page, as editors write it in the file "slider". The texts are HTML. */
export interface Slide extends RestrictedCmsItem {
  readonly header?: string;
  readonly text?: string;
  /** A badge above the heading. */
  readonly type?: string;
  readonly terms?: string;
  /** The picture's address. */
  readonly background?: string;
  readonly cssClass?: string;
  /** Where a press leads. */
  readonly href?: string;
  /** A number for the first-generation offer, another text for the second one; 0 for none. */
  readonly matchId?: number | string;
}

/** A slide with the match that it is about, the first market of that, and the market's first odds. */
export interface SlideWithMatch extends Slide {
  readonly match?: Match | MatchApi2;
  readonly markets?: readonly (Market | MarketApi2)[];
  readonly selections?: Market['selections'] | MarketApi2['selections'];
}

export function readSlides(file: unknown): Slide[] {
  return entriesOf(file, isObject);
}
