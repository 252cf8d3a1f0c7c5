import { BaseModel } from './base-model';

/** The columns in which a first-generation match list shows one of its markets. */
export class PrimaryMarketType extends BaseModel<Partial<PrimaryMarketType>> {
  /** What `primaryColumn` of a market names. */
  declare id: number;
  declare name: string;
  /** The labels of the columns. An empty one between two others stands for "versus". */
  declare columns: string[];
  /** The first column holds the market's line. */
  declare hasLine: boolean;
}
