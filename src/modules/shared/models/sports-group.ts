import { copyFields } from '../helpers/copy-fields';
import { PrimaryMarketType } from './primary-market-type';

/** A node of the first-generation sports tree: discipline, region or league. */
export class SportsGroup {
  declare id: number;
  declare name: string;
  /** The name as it stands in addresses. */
  declare label: string;
  declare parentId: number | null;
  /** Among the children of its parent. */
  declare position?: number;
  declare count: { live: number; prematch: number };
  declare children?: SportsGroup[];
  /** Only disciplines have them. */
  declare primaryMarketTypes?: PrimaryMarketType[];
  /** How many children the group has in the tree; only in the flattened list. */
  declare childrenCount?: number;
  /** Set once the count of live matches has changed. */
  declare liveChange?: boolean;
  declare prematchChange?: boolean;

  constructor(fields?: Partial<SportsGroup>) {
    copyFields(fields, this);
  }
}
