import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';

const ADDRESS = '/br/visualizar-veja-aposte';

/** The way to the stream screen, and whether it is open. */
@Injectable({ providedIn: 'root' })
export class StreamScreenService {
  private readonly router = inject(Router);

  isViewActive = false;

  openWatchAndBetView(matchId: number | string): void {
    void this.router.navigate([ADDRESS, matchId], { queryParams: { source: this.router.url } });
  }

  /** From one match to the next, on the same screen: the back button leaves it from each. */
  openWatchAndBetViewAndPreserveParams(matchId: number | string): void {
    void this.router.navigate([ADDRESS, matchId], { queryParamsHandling: 'preserve', replaceUrl: true });
  }

  /** The stream screen has room for one market or line in a row. */
  canShowMarket({
    sliderReady,
    markets,
  }: {
    readonly sliderReady: boolean;
    readonly markets: readonly unknown[];
  }): boolean {
    return !this.isViewActive || sliderReady || markets.length === 1;
  }
}
