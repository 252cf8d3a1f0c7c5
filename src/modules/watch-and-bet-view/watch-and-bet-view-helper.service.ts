import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { MarketsLineSliderData } from '@modules/markets-list/markets-line-slider-data';
import { BehaviorSubject } from 'rxjs';

/** What the stream screen shares with the pages and markets around it. */
@Injectable({ providedIn: 'root' })
export class WatchAndBetViewHelper {
  private readonly router = inject(Router);

  /** Whether the markets stand beside the picture. */
  readonly marketsVisible$ = new BehaviorSubject(false);
  /** Whether the stream screen is open. */
  isViewActive = false;

  openWatchAndBetView(matchId: number | string): void {
    void this.router.navigate(['/br/visualizar-veja-aposte', matchId], { queryParams: { source: this.router.url } });
  }

  /** The stream screen has room for one market or line in a row. */
  canShowMarket({ sliderReady, markets }: Pick<MarketsLineSliderData, 'sliderReady' | 'markets'>): boolean {
    return !this.isViewActive || sliderReady || markets.length === 1;
  }
}
