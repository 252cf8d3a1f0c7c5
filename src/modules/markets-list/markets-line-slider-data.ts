/** The markets of one row, and which of their lines it shows. */
export interface MarketsLineSliderData<Market = unknown> {
  readonly markets: readonly Market[];
  /** Whether the markets differ by their line, so that one of them can stand for all. */
  readonly sliderReady: boolean;
  /** Those of the markets; empty without a slider. */
  readonly lines: readonly (number | string | null | undefined)[];
  currentLineIndex: number;
  /** Off while the row lists all markets. */
  sliderVisible: boolean;
}
