import { BaseModel } from './base-model';
import { Selection } from './selection';

/** A market of the first-generation offer. */
export class Market extends BaseModel<Partial<Market>> {
  declare id: number;
  declare label: string;
  declare isSuspended: boolean;
  declare isVisible: boolean;
  declare line?: number | string | null;
  declare selections: Selection[];
  /** The id of the primary column that the market stands in. */
  declare primaryColumn?: number | null;
}
