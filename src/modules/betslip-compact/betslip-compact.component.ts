/*
 * Keeps count and odds of the picks up to date while the betslip is closed, and hands them to one
 * of two bars. Bets, multiplier and boost flow into one signal, `picks`. The small bar stands in
 * as a placeholder until the first bet sets off the loading of the fuller one, which then takes
 * its place. Nothing is shown while the betslip is open or the app is blocked.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { injectIsAppBlocked } from '@modules/app-version/app-blocked';
import { BetslipMobileCalculationsInfoModalComponent } from '@modules/betslip/calculations-info/betslip-mobile-calculations-info-modal.component';
import { PlaceBetErrorComponent } from '@modules/betslip/place-bet/place-bet-error.component';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { RateBoostService } from '@modules/betslip/services/stakes/rate-boost.service';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { TypeCombiService } from '@modules/betslip/services/stakes/type-combi.service';
import { UserService } from '@modules/betslip/services/user.service';
import { LateCode } from '@modules/core/loading/late-code';
import { HeightTokenDirective } from '@modules/shared/directives/height-token.directive';
import { ComesOverDirective } from '@modules/shared/modal/comes-over.directive';
import { combineLatest, map, scan } from 'rxjs';
import { BetslipBarComponent, ClosedBetslip } from './betslip-bar.component';
import { FastBetBarComponent } from './fast-bet-bar.component';

const barCode = new LateCode(() =>
  Promise.all([
    import('./fast-bet-bar.component'),
    import('@modules/betslip/calculations-info/betslip-mobile-calculations-info-modal.component'),
    import('@modules/betslip/place-bet/place-bet-error.component'),
  ]),
);

/** The closed betslip. Only the way to its picks stands there from the start; all else comes with the first pick. */
@Component({
  selector: 'betslip-compact',
  imports: [
    BetslipBarComponent,
    BetslipMobileCalculationsInfoModalComponent,
    ComesOverDirective,
    FastBetBarComponent,
    HeightTokenDirective,
    PlaceBetErrorComponent,
  ],
  template: `
    @if (isClosed() && !isAppBlocked()) {
      @defer (when barCode.load(wasUsed())) {
        <fast-bet-bar [picks]="picks()" />
        <place-bet-error />
        <betslip-mobile-calculations-info-modal />
      } @placeholder {
        @if (picks().count > 0) {
          <betslip-bar comesOver heightToken="--kv-foot" [picks]="picks()" />
        }
      }
    }
  `,
  styles: `
    betslip-bar {
      position: fixed;
      right: 0;
      bottom: calc(var(--kv-nav) + var(--kv-safe-bottom));
      z-index: var(--kv-z-bar);
    }
  `,
  // The bar holds the keypad, whose service changes in place.
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipCompactComponent {
  protected readonly barCode = barCode;
  private readonly panel = inject(ToggleService);
  private readonly combi = inject(TypeCombiService);
  private readonly bets = inject(BetsService);

  /**
   * The initial value covers the time until the first toggle is reported.
   */
  private readonly isOpen = toSignal(this.panel.toggleChange, { initialValue: this.panel.betslipActive });
  protected readonly isClosed = computed(() => !this.isOpen());
  protected readonly isAppBlocked = injectIsAppBlocked();
  /**
   * Nothing is emitted until all three sources have a value; until then the count is 0. The boost
   * isn't taken from the list: its arrival only makes the odds be calculated again.
   */
  protected readonly picks = toSignal(
    // The boost comes with the validation, after the bets have changed.
    combineLatest([
      this.bets.betsChanged,
      inject(UserService).multiplierChanged,
      inject(RateBoostService).rateBoostValue$,
    ]).pipe(
      map(([{ bets }, multiplier]): ClosedBetslip => {
        // A plain property, not a stream: it is read afresh whenever one of the three sources
        // emits.
        const awaited = this.bets.numberOfAwaitedBets;
        if (awaited > 0) {
          // With 2 bets here and 1 awaited the count is 3 and the odds are left out, since those
          // of two picks would pass for the odds of three.
          return { count: bets.length + awaited };
        }
        // A single bet shows its own rate, without the multiplier; an empty betslip has no
        // `bets[0]` and so no rate.
        return {
          count: bets.length,
          rate: bets.length > 1 ? this.combi.calculateTotalOdds(bets, multiplier) : bets[0]?.selection.rate,
        };
      }),
    ),
    { initialValue: { count: 0 } },
  );
  /**
   * Once true it stays true: 0, 2 and 0 bets give false, true, true. Emptying or reopening the
   * betslip therefore doesn't bring the placeholder's condition back. Awaited bets don't count
   * here.
   */
  protected readonly wasUsed = toSignal(
    this.bets.betsChanged.pipe(scan((wasUsed, { bets }) => wasUsed || bets.length > 0, false)),
  );
}
