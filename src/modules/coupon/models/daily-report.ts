/** As the server sends it: the money that went through a shop in a period. */
export interface DailyReportResponse {
  readonly dateFrom: string;
  readonly dateTo: string;
  readonly summary: {
    readonly cashIn?: DailyReportGroup;
    readonly returns?: DailyReportGroup;
    readonly cashOut?: DailyReportGroup;
  };
}

export interface DailyReportGroup {
  readonly currency: string;
  readonly merchants?: DailyReportEntry;
  readonly terminals?: DailyReportEntry;
  readonly total?: DailyReportEntry;
}

export interface DailyReportEntry {
  readonly amount: number | string;
  readonly transactionsCount: number;
}

/** What the app works out of a report. */
export interface DailyReportFigures {
  readonly incomeMerchants: number | string;
  readonly incomeTerminals: number | string;
  readonly incomeTotal: number | string;
  readonly difference: number | string;
}
