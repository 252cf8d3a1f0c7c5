import { BaseModel } from './base-model';
import { Selection } from './selection';

export interface MarketGroup {
  readonly id: number;
  readonly name: string;
  /** Set on the only group of a match. */
  expanded?: boolean;
}

/** A market of the first-generation offer. One that was made from a second-generation market lacks what is optional here. */
export class Market extends BaseModel<Partial<Market>> {
  /** A text when the market comes from the second generation. */
  declare id: number | string;
  declare matchId?: number;
  declare marketTypeId?: number;
  declare marketGroup?: MarketGroup;
  declare name: string;
  declare label: string;
  /** Among the markets of its match. */
  declare order?: number;
  declare isLive?: boolean;
  declare isSuspended: boolean;
  declare isVisible: boolean;
  declare line?: number | string | null;
  /** The only stake that the market takes. */
  declare fixedStake?: number | null;
  declare selections: Selection[];
  /** The id of the primary column that the market stands in. */
  declare primaryColumn?: number | null;
}
