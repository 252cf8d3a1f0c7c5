import { Injectable } from '@angular/core';
import { groupMarketsByLabelAndCheckLines, LineMarket } from './lines-of-row';
import { MarketsLineSliderData } from './markets-line-slider-data';

/** Which line each row of one screen shows. It stays while another tab is open. */
@Injectable()
export class LinesOfRows {
  private readonly lines = new Map<string, MarketsLineSliderData>();

  /** The row's own record: its slider moves the line in it. */
  get<Market extends LineMarket>(row: string, markets: readonly Market[]): MarketsLineSliderData<Market> {
    const former = this.lines.get(row) as MarketsLineSliderData<Market> | undefined;
    const lines = groupMarketsByLabelAndCheckLines(markets, former);
    this.lines.set(row, lines);
    return lines;
  }
}
