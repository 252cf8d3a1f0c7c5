/*
 * Gives the template each combination of one size in a system bet, with its costs and winnings.
 * Both route segments drive it: the uuid goes through the loader to `getBet`, and the second
 * segment selects the size from the loaded bet. Bet, index and rate type feed `combinations`,
 * which `drawnCombinations` cuts to the number that `drawInSteps` allows at the moment. When the
 * service reports the bet as outdated, the loader is told to retry.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { SummaryHelper } from '@modules/betslip-my-bets/placed-bet/summary-helper';
import { MyBetsService } from '@modules/core/api/my-bets/my-bets.service';
import { RateService } from '@modules/core/api/rate/rate.service';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { drawInSteps } from '@modules/shared/helpers/draw-in-steps';
import { combinationsOf } from '@modules/shared/models/bet-picks';
import type { MyBet } from '@modules/shared/models/my-bet';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import { distinctUntilChanged, map, Observable, startWith } from 'rxjs';
import { MyBetsFiltersService } from '../services/my-bets-filters.service';
import { costsOfCombination, winningsOfCombination } from './bet-figures';
import { BetFiguresComponent } from './bet-figures.component';
import { MyBetsDetailsListComponent } from './my-bets-details-list.component';
import { MyBetsNavMobileComponent } from './my-bets-nav-mobile.component';

/** The page of all combinations of one size in a system bet. */
@Component({
  selector: 'my-bets-system-combination-details',
  imports: [BetFiguresComponent, LoadStateComponent, MyBetsDetailsListComponent, MyBetsNavMobileComponent],
  providers: [Loader],
  templateUrl: './my-bets-system-combination-details.component.html',
  styleUrl: './my-bets-system-combination-details.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyBetsSystemCombinationDetailsComponent {
  private readonly myBets = inject(MyBetsService);
  private readonly loader = inject(Loader);
  /** Whoever comes from the page of the bet has it already. It may be old: it only stands here until the current one has come. */
  private heldBet = this.myBets.myBet;
  /** The bet's uuid, and the place of the size among the others. */
  private readonly segments$ = inject(ActivatedRoute).url.pipe(map((segments) => segments.map(({ path }) => path)));
  /**
   * `requireSync` makes `toSignal` throw unless the source emits on subscription, so
   * `combinations` can't meet an undefined rate type.
   */
  private readonly rateType = toSignal(inject(RateService).type, { requireSync: true });
  private readonly summary = new SummaryHelper();

  /**
   * `toSignal` subscribes at once, during construction, so `loader`, `heldBet` and `segments$`
   * have to be declared above. A new index under the same uuid doesn't ask for the bet again.
   */
  protected readonly myBet = toSignal(
    this.loader.followContent(
      (uuid: string) => this.getBet(uuid),
      this.segments$.pipe(
        map(([uuid = '']) => uuid),
        distinctUntilChanged(),
      ),
    ),
  );
  /**
   * A missing segment becomes NaN, which equals no index, so the list stays empty.
   */
  private readonly index = toSignal(this.segments$.pipe(map(([, index]) => Number(index))));
  protected readonly combinations = computed(() => {
    const bet = this.myBet();
    // The segment is compared with the group's own `index`, not with its position in the array:
    // '2' finds the group whose `index` is 2. Without a bet or a matching group `parts` is empty,
    // which is why `bet!` holds inside the `map` below.
    const parts = bet ? (combinationsOf(bet).find(({ index }) => index === this.index())?.bets ?? []) : [];
    const summary = this.summary.of(bet);
    return parts.map((part) => ({
      part,
      costs: costsOfCombination(bet!, part, parts.length === 1, summary, this.rateType()),
      winnings: winningsOfCombination(bet!, part, summary),
    }));
  });
  private readonly drawn = drawInSteps(() => this.combinations().length);
  protected readonly drawnCombinations = computed(() => this.combinations().slice(0, this.drawn()));

  constructor() {
    this.myBets.additionalFiltersHidden = true;
    inject(MyBetsFiltersService).hide();
    // `takeUntilDestroyed` without an argument needs the injection context, so this belongs in the
    // constructor.
    this.myBets
      .whenOutdated(this.myBet)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.loader.retry());
    const navigation = inject(NavigationService);
    whenUserGoes(() => void navigation.navigateToHome());
  }

  /**
   * The held bet serves the first call alone. If 'abc' is held and asked for, it is emitted first
   * and the fetched one follows; if 'xyz' is asked for, the held one is dropped unseen. A later
   * call therefore can't put the old state in front of a newer one.
   */
  private getBet(uuid: string): Observable<MyBet> {
    const { heldBet } = this;
    this.heldBet = undefined;
    const currentBet$ = this.myBets.getBet(uuid);
    return heldBet?.uuid === uuid ? currentBet$.pipe(startWith(heldBet)) : currentBet$;
  }
}
