interface ScheduleItemJson {
  readonly event: number | string;
  readonly status: string;
  readonly leagueId: number;
  readonly title: string;
}

export interface ScheduleAnswer {
  readonly data?: readonly ScheduleItemJson[] | null;
}

/** A match with bets on single players. */
export class PlayerBetsScheduleItem {
  constructor(
    /** The match's id in the offer. */
    readonly event: number | string,
    readonly status: string,
    /** The provider's own id. */
    readonly leagueId: number,
    readonly title: string,
  ) {}

  static fromJson({ event, status, leagueId, title }: ScheduleItemJson): PlayerBetsScheduleItem {
    return new PlayerBetsScheduleItem(event, status, leagueId, title);
  }
}
