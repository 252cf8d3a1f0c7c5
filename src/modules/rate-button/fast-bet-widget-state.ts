/** Whether the fast-bet widget of one odds button is open, closing or closed. */
export class FastBetWidgetState {
  private constructor(
    readonly rateButtonId: number,
    /** The widget is open or closing. */
    readonly isInitialized: boolean,
    /** When the press began that opened the widget, in milliseconds. */
    readonly initializedMoment: number | null,
    /** The widget is closing. */
    readonly willHide: boolean,
  ) {}

  static createStateInitialized(rateButtonId: number): FastBetWidgetState {
    return new FastBetWidgetState(rateButtonId, true, Date.now(), false);
  }

  static createStateBeforeDismissed(rateButtonId: number): FastBetWidgetState {
    return new FastBetWidgetState(rateButtonId, true, null, true);
  }

  static createStateDismissed(rateButtonId: number): FastBetWidgetState {
    return new FastBetWidgetState(rateButtonId, false, null, false);
  }
}
