/* eslint-disable @typescript-eslint/no-unused-vars, @typescript-eslint/no-empty-function */
import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

interface LabelledMarket {
  readonly label?: string;
}

/** The markets that the user has pinned: by their label, so in every match. */
@Injectable({ providedIn: 'root' })
export class FavouriteMarketsService {
  /** Whether the page shows pinned markets alone. */
  readonly isFirstContainerFavouritesView$ = new BehaviorSubject(false);
  /** Takes the labels of the markets that the page shows. */
  readonly firstContainerAllMarketLabelsChange$ = new BehaviorSubject<readonly string[]>([]);
  isAnyFirstContainerFavouriteMarketAdded = false;

  isMarketFavourite(market: LabelledMarket): boolean {
    return false;
  }

  toggleMarket(market: LabelledMarket): void {}

  toggleIsFirstContainerFavouritesView(): void {}
}
