import { copyFields } from '../helpers/copy-fields';

/** A node of the first-generation sports tree: discipline, region or league. */
export class SportsGroup {
  declare id: number;
  declare name: string;
  /** The name as it stands in addresses. */
  declare label: string;
  declare parentId: number | null;
  declare count: { live: number; prematch: number };
  declare children?: SportsGroup[];
  /** How many children the group has in the tree; only in the flattened list. */
  declare childrenCount?: number;
  declare liveChange?: number;
  declare prematchChange?: number;

  constructor(fields?: Partial<SportsGroup>) {
    copyFields(fields, this);
  }
}
