import { BaseModel } from './base-model';
import { Selection } from './selection';

/** A market of the first-generation offer. */
export class Market extends BaseModel<Partial<Market>> {
  /** A text when the market comes from the second generation. */
  declare id: number | string;
  declare name: string;
  declare label: string;
  declare isSuspended: boolean;
  declare isVisible: boolean;
  declare line?: number | string | null;
  /** The only stake that the market takes. */
  declare fixedStake?: number | null;
  declare selections: Selection[];
  /** The id of the primary column that the market stands in. */
  declare primaryColumn?: number | null;
}
