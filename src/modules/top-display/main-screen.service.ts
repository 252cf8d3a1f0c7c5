/*
 * Links the main screen's betslip with a second screen through TopDisplayService. Text from that
 * screen goes to carryOut, which marks it as ready, adds a selection or opens a match. Readiness
 * in turn switches on the outgoing streams: selection ids for everybody, rate boost and coupon for
 * merchants only. Each stream gives pairs of an action and optional data, which start passes to
 * sendAction in one place. A second call of start would double both subscriptions, and with them
 * each message.
 */
import { inject, Injectable } from '@angular/core';
import { BetslipSelection } from '@modules/betslip/classes/betslip-selection';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { BetslipService } from '@modules/betslip/services/betslip.service';
import { PlaceBetService } from '@modules/betslip/services/placement/place-bet.service';
import { RateBoostService } from '@modules/betslip/services/stakes/rate-boost.service';
import { TypeService } from '@modules/betslip/services/stakes/type.service';
import { readAction } from '@modules/core/api/terminal/top-display/read-action';
import { TopDisplayAction } from '@modules/core/api/terminal/top-display/top-display-action';
import { TopDisplayService } from '@modules/core/api/terminal/top-display/top-display.service';
import { isObject } from '@modules/shared/helpers/pure-utils';
import { Participants } from '@modules/shared/models/participants';
import { MatchLinkParts, SingleMatchViewService } from '@modules/shared/services/navigation/single-match-view.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import {
  auditTime,
  combineLatest,
  distinctUntilChanged,
  EMPTY,
  filter,
  map,
  merge,
  Observable,
  of,
  skipWhile,
  startWith,
  switchMap,
} from 'rxjs';
import { SummaryBet, SummaryOfBetslip } from './coupon-summary';

/** In which a change of the betslip has reached all its sums, in milliseconds. */
const SETTLING_TIME = 100;

/** A match that was pressed on the second screen. */
interface PressedMatch {
  readonly isLive: boolean;
  readonly openMatchDetails: MatchLinkParts;
  readonly participants: Participants;
}

/** The main screen's part: it opens the second one, tells it of the betslip, and does what is pressed there. */
@Injectable({ providedIn: 'root' })
export class MainScreenService {
  private readonly display = inject(TopDisplayService);
  private readonly user = inject(UserQueries);
  private readonly matches = inject(SingleMatchViewService);
  private readonly betslip = inject(BetslipService);
  private readonly bets = inject(BetsService);
  private readonly type = inject(TypeService);
  private readonly placement = inject(PlaceBetService);
  private readonly rateBoost = inject(RateBoostService);

  /** Once in the life of the app, when its first page stands. */
  start(): void {
    this.display.message.subscribe(({ data }) => this.carryOut(data));
    // Each time that the second screen begins, it knows nothing.
    this.display
      .getMainDisplayInitialized()
      .pipe(switchMap((isReady) => (isReady ? merge(this.tellSelections(), this.tellCustomer()) : EMPTY)))
      .subscribe(({ action, data }) => this.display.sendAction(action, data));
    // Comes last, so that both subscriptions above stand before anything that this call sets off
    // can send a message.
    this.display.initMainDisplay();
  }

  /**
   * Text that readAction gives nothing for becomes an empty object here, so no branch matches and
   * the message is dropped. The same happens to an action that lacks the nested object it needs.
   */
  private carryOut(text: string): void {
    const { action, data } = readAction(text) ?? {};
    if (action === TopDisplayAction.UPPER_SCREEN_READY) {
      // The flag that start waits for: only with it do the outgoing streams begin.
      this.display.setMainDisplayInitialized(true);
    } else if (action === TopDisplayAction.ADD_TO_BETSLIP && isObject(data) && isObject(data['betslipSelection'])) {
      this.betslip.addSelection.next(data['betslipSelection'] as unknown as BetslipSelection);
    } else if (action === TopDisplayAction.NAVIGATE_TO_MATCH && isObject(data) && isObject(data['openMatchDetails'])) {
      const { isLive, openMatchDetails, participants } = data as unknown as PressedMatch;
      this.matches.navigateToMatch(isLive, openMatchDetails.ids, openMatchDetails.names, participants);
    }
  }

  private tellSelections(): Observable<Told> {
    // The subject holds a current value, so each new subscription begins with it and a restarted
    // second screen is told at once. Null is held back, but an empty record passes: the other side
    // takes it as no selections left.
    return this.betslip.changeSelection.pipe(
      filter((selectionsIds) => selectionsIds !== null),
      map((selectionsIds) => ({ action: TopDisplayAction.CHANGE_SELECTION, data: { selectionsIds } })),
    );
  }

  /** The customers of a cashier see there what is being typed for them, and nobody else does. */
  private tellCustomer(): Observable<Told> {
    return this.user.isMerchant$.pipe(
      map(Boolean),
      distinctUntilChanged(),
      switchMap((isMerchant, index) => {
        // index counts the changes. A first false sends nothing, as no coupon has been shown yet,
        // while a later one means that a merchant has left, and VIDEO takes the coupon away. So
        // false, true, false gives nothing, then both streams, then VIDEO.
        if (isMerchant) {
          return merge(this.tellBoost(), this.tellBetslip());
        }
        return index > 0 ? of({ action: TopDisplayAction.VIDEO }) : EMPTY;
      }),
    );
  }

  /** Begins with the first bet: without any, the second screen may show something else. */
  private tellBetslip(): Observable<Told> {
    // The three sources only say that something has changed; the betslip itself is read after the
    // wait. It is compared as text, because a fresh object would count as a change each time.
    // Empty text stands for no bets: skipWhile drops it at the beginning only, so 0, 2 and 0 bets
    // give nothing, a summary, then VIDEO.
    return merge(this.bets.betsChanged, this.type.activeTypeChanged, this.rateBoost.totalStakeUpdate$).pipe(
      auditTime(SETTLING_TIME),
      map(() => (this.bets.getNumberOfBets() > 0 ? JSON.stringify(this.summarise()) : '')),
      distinctUntilChanged(),
      skipWhile((summary) => !summary),
      map((summary) =>
        summary
          ? { action: TopDisplayAction.COUPON_SUMMARY, data: { couponData: JSON.parse(summary) as SummaryOfBetslip } }
          : { action: TopDisplayAction.VIDEO },
      ),
    );
  }

  private tellBoost(): Observable<Told> {
    const { rateBoost } = this;
    // combineLatest waits for a first value of each source. The two about the next boost begin
    // with undefined, so that their silence doesn't hold the others back.
    return combineLatest([
      rateBoost.rateBoostValue$,
      rateBoost.totalOddsWithoutRateBoost$,
      rateBoost.nextRateBoostValuePercent$.pipe(startWith(undefined)),
      rateBoost.nextBoostTresholdDifference$.pipe(startWith(undefined)),
    ]).pipe(
      auditTime(SETTLING_TIME),
      map(() => ({
        action: TopDisplayAction.COUPON_SUMMARY,
        data: { couponRateBoostData: rateBoost.couponRateBoostData },
      })),
    );
  }

  private summarise(): SummaryOfBetslip {
    // What is left out here can't cause a new message, since tellBetslip compares the text made of
    // this result.
    const bets = this.bets
      .getAllBets()
      .map(({ isBanker, isSuspendedOrNotVisible, match, market, selection, stake }): SummaryBet => ({
        isBanker,
        isSuspended: isSuspendedOrNotVisible,
        match: {
          participants: match.participants,
          stats: match.stats,
          isLive: match.isLive,
          sportsGroups: match.sportsGroups,
        },
        market: { name: market.name },
        selection: { name: selection.name, rate: selection.rate },
        stake,
      }));
    // The bets come after the spread, so they win over a field of the same name in the coupon
    // data.
    return { ...this.placement.getCouponData(this.type.activeType), bets };
  }
}

interface Told {
  readonly action: TopDisplayAction;
  readonly data?: unknown;
}
