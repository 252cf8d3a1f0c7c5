import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ANSWER_LIMIT } from '@modules/shared/helpers/answer-limit';
import { readServerDate } from '@modules/shared/helpers/date';
import { distinctPicks } from '@modules/shared/models/bet-picks';
import { MyBet } from '@modules/shared/models/my-bet';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import { UserQueries } from '@modules/shared/user/user-queries';
import {
  asapScheduler,
  auditTime,
  catchError,
  concatMap,
  defer,
  EMPTY,
  filter,
  merge,
  Observable,
  of,
  switchMap,
  take,
  takeUntil,
  tap,
  timer,
} from 'rxjs';
import { BetslipBet, SelectionId } from '../../classes/betslip-bet';
import { BetslipCouponData } from '../../models/place-bet';
import { BetsService } from '../picks/bets.service';
import { isFirstSender } from './first-sender';
import { PlaceBetClient } from './place-bet-client.service';

/** By so much the device's clock may be ahead of the server's, in milliseconds. */
const CLOCK_TOLERANCE = 60_000;

/**
 * Sends picks to the server, and looks for those that the user has sent before the app was loaded anew, or from another
 * page, when nobody has told yet what became of them. Those that are found among the newest bets were taken, and leave the
 * betslip.
 */
@Injectable({ providedIn: 'root' })
export class SentPicks {
  private readonly bets = inject(BetsService);
  private readonly client = inject(PlaceBetClient);
  private readonly authorization = inject(UserQueries);
  /** The presses that were looked into since the user is there. */
  private readonly known = new Set<number>();

  constructor() {
    // Whoever comes back may have gone before the answer.
    whenUserGoes(() => this.known.clear());
    merge(this.bets.betsChanged, this.authorization.isLoggedIn)
      .pipe(
        // The picks hear of a sign-out before it is complete.
        auditTime(0, asapScheduler),
        filter(() => !!this.authorization.isLoggedIn.value),
        takeUntilDestroyed(),
      )
      .subscribe(() => {
        const picks = this.bets.getAllBets().filter((bet) => this.isInDoubt(bet) && !this.bets.isSentHere(bet));
        new Set(picks.map(({ sentAt }) => sentAt)).forEach((press) => {
          if (press !== undefined && !this.known.has(press)) {
            this.known.add(press);
            this.lookFor(
              picks.filter(({ sentAt }) => sentAt === press),
              press,
            );
          }
        });
      });
  }

  /**
   * Picks that the user has sent before a reload or a sign-out, and never heard of since, may have been taken, and so may
   * those that another page sends just now. The first press only tells so, as after any bet without an answer; the next
   * one sends them.
   */
  send(coupon: BetslipCouponData, selectionsIds: readonly SelectionId[]): Observable<MyBet> {
    const { username } = this.authorization;
    const wasSent = selectionsIds.some((id) => this.isInDoubt(this.bets.findBet(id)));
    const forget = () => this.bets.setSent(selectionsIds);
    this.bets.setSent(selectionsIds, username);
    const inDoubt$ = defer(() => Promise.reject<MyBet>(new Error('Nobody knows what became of the last placement.')));
    const ticket$ = wasSent
      ? inDoubt$
      : isFirstSender(selectionsIds).pipe(switchMap((isFirst) => (isFirst ? this.client.place(coupon) : inDoubt$)));
    const giveUp = () => {
      forget();
      // Another page has taken them out meanwhile.
      this.bets.clearPlacedBets();
    };
    return ticket$.pipe(tap({ next: forget, error: giveUp }), takeUntil(this.authorization.userGone$));
  }

  /** Whether the pick may have been placed by the user, without anybody knowing. Who isn't known by name may be anybody. */
  private isInDoubt({ sentBy }: Partial<BetslipBet> = {}): boolean {
    const { username } = this.authorization;
    return sentBy !== undefined && (!sentBy || !username || sentBy === username);
  }

  /** At once, and again when the server has had its time. Without an answer everything stays as it is. */
  private lookFor(picks: readonly BetslipBet[], press: number): void {
    const ids = picks.map(({ selection }) => String(selection.id));
    const isTakenBy = (ticket: MyBet): boolean => {
      const placed = distinctPicks(ticket).map(({ selection }) => String(selection.id));
      return (
        readServerDate(ticket.created).getTime() + CLOCK_TOLERANCE >= press && ids.every((id) => placed.includes(id))
      );
    };
    const isHere = (bet: BetslipBet): boolean => this.bets.getAllBets().includes(bet) && !this.bets.isSentHere(bet);
    const rest = press + ANSWER_LIMIT - Date.now();
    (rest > 0 ? timer(0, rest).pipe(take(2)) : of(0))
      .pipe(
        filter(() => picks.some(isHere)),
        concatMap(() =>
          this.client.getNewest().pipe(
            filter((tickets) => tickets.some(isTakenBy)),
            catchError(() => EMPTY),
          ),
        ),
        takeUntil(this.authorization.userGone$),
      )
      .subscribe(() => this.bets.deleteBets(picks.filter(isHere).map(({ selection }) => selection.id)));
  }
}
