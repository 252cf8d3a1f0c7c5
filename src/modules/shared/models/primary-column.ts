import { PrimaryColumnJson } from './offer-json';
import { recordsFromJson } from './records-from-json';

/** The position of a column that has none: behind all others. */
const LAST_POSITION = 999999;

/** The main markets that match lists show for a discipline: one market for each match, in columns of odds. */
export class PrimaryColumn {
  /** Whether the market chooser shows this column now. */
  isUsed?: boolean;

  constructor(
    readonly id: number,
    /** The captions of the odds columns; some are empty. */
    readonly columns: readonly string[],
    /** The discipline. */
    readonly sportsGroupId: number,
    readonly name: string,
    readonly hasLine: boolean,
    readonly position: number,
  ) {}

  static fromJson(json: PrimaryColumnJson): PrimaryColumn {
    return new PrimaryColumn(
      json.primary_column_id,
      Object.values(json.columns ?? {}),
      json.sports_group_id,
      json.name,
      json.has_line,
      json.position || LAST_POSITION,
    );
  }

  static fromJsonArray(list: readonly PrimaryColumnJson[]): PrimaryColumn[] {
    return recordsFromJson(list, PrimaryColumn.fromJson);
  }
}
