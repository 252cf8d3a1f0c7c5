import { inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { WatchAndBetViewHelper } from './watch-and-bet-view-helper.service';

/** What the user switches on one stream screen. */
@Injectable()
export class WatchAndBetViewUiHandler {
  private readonly helper = inject(WatchAndBetViewHelper);

  readonly marketsVisible$ = this.helper.marketsVisible$.asObservable();
  readonly muted$ = new BehaviorSubject(true);
  /** Whether the hint shows that another match is a swipe away. */
  isScrollIconDisplay = true;

  reset(): void {
    this.hideMarkets();
  }

  showMarkets(): void {
    this.helper.marketsVisible$.next(true);
  }

  hideMarkets(): void {
    this.helper.marketsVisible$.next(false);
  }

  toggleMuted(): void {
    this.muted$.next(!this.muted$.value);
  }

  hideScrollIcon(isDisplayed = false): void {
    this.isScrollIconDisplay = isDisplayed;
  }

  onClickCloseView(): void {
    this.helper.exit$.next(true);
  }
}
