import { Injectable } from '@angular/core';
import { MarketChooserSection } from '../../engine/market-chooser-section.enum';
import { MarketChooserData } from './market-chooser-data';

/** A choice that is remembered. */
export interface UsedMarketChooserOption {
  readonly section: MarketChooserSection | undefined;
  readonly primaryColumn: number;
  readonly columnIndex: number;
}

/** What was chosen last in the sections of the app, for each of their columns. */
@Injectable({ providedIn: 'root' })
export class UsedMarketChooserController {
  private usedMarketChooserOptions: readonly UsedMarketChooserOption[] = [];

  update(option: UsedMarketChooserOption): void {
    const others = this.usedMarketChooserOptions.filter(
      ({ section, columnIndex }) => section !== option.section || columnIndex !== option.columnIndex,
    );
    this.usedMarketChooserOptions = [...others, option];
  }

  /** The offer with a mark on each column that is chosen somewhere in the section. */
  markUsed(offer: MarketChooserData, section: MarketChooserSection | undefined): MarketChooserData {
    const used = this.usedMarketChooserOptions.filter((option) => section && option.section === section);
    const data = offer.data.map((column) => ({
      ...column,
      isUsed: used.some(({ primaryColumn }) => primaryColumn === column.id),
    }));
    return { ...offer, data };
  }
}
