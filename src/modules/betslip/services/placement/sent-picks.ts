import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { isRefusal, keepTryingUnlessRefused } from '@modules/core/api-repository/keep-trying';
import { VisibilityService } from '@modules/core/visibility/visibility.service';
import { ANSWER_LIMIT } from '@modules/shared/helpers/answer-limit';
import { readServerDate } from '@modules/shared/helpers/date-figures';
import { toOperatorTime } from '@modules/shared/helpers/operator-time';
import { isDefined } from '@modules/shared/helpers/value-tests';
import { ModalService } from '@modules/shared/modal/modal.service';
import { distinctPicks } from '@modules/shared/models/bet-picks';
import { MyBet } from '@modules/shared/models/my-bet';
import { keptInSession } from '@modules/shared/services/storage/browser-storage';
import { UserQueries } from '@modules/shared/user/user-queries';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import {
  asapScheduler,
  auditTime,
  concatMap,
  defer,
  EMPTY,
  filter,
  first,
  map,
  merge,
  Observable,
  of,
  Subject,
  switchMap,
  take,
  takeUntil,
  tap,
  timer,
} from 'rxjs';
import { BetslipBet, SelectionId } from '../../classes/betslip-bet';
import { BetslipCouponData } from '../../models/place-bet';
import { BetsService } from '../picks/bets.service';
import { WithdrawnPicks } from '../picks/withdrawn-picks';
import { isFirstSender } from './first-sender';
import { PlaceBetClient } from './place-bet-client.service';
import { UntoldBet } from './untold-bet';

/** In milliseconds: by so much the operator's own times may differ, which often come without fractions of a second. */
const ROUNDING = 2000;
/** Holds the numbers of the last tickets, with spaces between them. */
const KNOWN_TICKETS = 'knownTickets';

/**
 * Sends picks to the server, and finds out what became of those of which nobody has told: the answer was lost, or the
 * user has sent them before the app was loaded anew, or from another page. If they are found among the newest bets,
 * they were taken: the user is told so, and they leave the betslip.
 */
@Injectable({ providedIn: 'root' })
export class SentPicks {
  private readonly bets = inject(BetsService);
  private readonly withdrawn = inject(WithdrawnPicks);
  private readonly client = inject(PlaceBetClient);
  private readonly user = inject(UserQueries);
  private readonly modals = inject(ModalService);
  private readonly untold = inject(UntoldBet);
  private readonly visibility = inject(VisibilityService);
  /** The presses whose picks were looked for since the user is there. */
  private readonly known = new Set<number>();
  private readonly answerLost$ = new Subject<void>();
  /**
   * The tickets that this page has had an answer about, or has found: they are no trace of a later press. They are kept
   * when the app is loaded anew.
   */
  private readonly tickets = new Set(keptInSession.get(KNOWN_TICKETS)?.split(' '));

  constructor() {
    // The picks of all presses are looked for again when a user comes back, who may have gone before the answer.
    whenUserGoes(() => this.known.clear());
    merge(this.bets.betsChanged, this.user.isLoggedIn, this.answerLost$)
      .pipe(
        // The picks hear of a sign-out before it is complete.
        auditTime(0, asapScheduler),
        filter(() => !!this.user.isLoggedIn.value),
        takeUntilDestroyed(),
      )
      .subscribe(() => {
        const picks = this.getOpenPicks().filter((bet) => this.isOwn(bet));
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
   * Sends the picks, unless they may have been taken already: the user has sent them before a reload or a sign-out and
   * never heard of them since, or another page sends them just now. Then the press only tells so, as after any bet
   * without an answer, and the next one sends them.
   */
  send(coupon: BetslipCouponData, selectionsIds: readonly SelectionId[]): Observable<MyBet> {
    const inDoubt$ = defer(() => Promise.reject<MyBet>(new Error('Nobody knows what became of the last placement.')));
    const picks = selectionsIds.map((id) => this.bets.findBet(id)).filter(isDefined);
    if (picks.some((bet) => bet.sentBy !== undefined && this.isOwn(bet))) {
      this.bets.setDoubtTold(selectionsIds);
      return inDoubt$;
    }
    // A later notice about the last bet would be taken for one about this, which may be refused.
    this.untold.end();
    this.bets.setSent(selectionsIds, this.user.username);
    return isFirstSender(selectionsIds).pipe(
      switchMap((isFirst) => (isFirst ? this.client.place(coupon) : inDoubt$)),
      tap({
        next: ({ uuid }) => {
          this.remember(uuid);
          this.bets.setSent(selectionsIds);
        },
        error: (error: unknown) => this.giveUp(selectionsIds, isRefusal(error)),
      }),
      takeUntil(this.user.userGone$),
    );
  }

  private remember(ticket: string): void {
    this.tickets.add(ticket);
    keptInSession.set(KNOWN_TICKETS, [...this.tickets].slice(-20).join(' '));
    this.untold.begin(ticket);
  }

  private giveUp(selectionsIds: readonly SelectionId[], isRefused: boolean): void {
    if (isRefused) {
      this.bets.setSent(selectionsIds);
    } else {
      this.bets.setDoubtTold(selectionsIds);
      this.answerLost$.next();
    }
    // Another page may have taken them out meanwhile.
    this.bets.clearPlacedBets();
  }

  /**
   * The picks for whose answer this page doesn't wait, with those that the operator has taken out since they were sent.
   */
  private getOpenPicks(): readonly BetslipBet[] {
    return [...this.bets.getAllBets(), ...this.withdrawn.inDoubt].filter((bet) => !this.bets.isSentHere(bet));
  }

  /** Whether nobody but the user has sent the pick. Who isn't known by name may be anybody. */
  private isOwn({ sentBy }: BetslipBet): boolean {
    const { username } = this.user;
    return !sentBy || !username || sentBy === username;
  }

  /**
   * Looks for the picks of one press as soon as the server answers, and again when it has had its time for the bet. If
   * it refuses to tell, they stay as they are.
   */
  private lookFor(picks: readonly BetslipBet[], press: number): void {
    const ids = picks.map(({ selection }) => String(selection.id));
    const isTakenBy = (ticket: MyBet): boolean => {
      const placed = distinctPicks(ticket).map(({ selection }) => String(selection.id));
      return (
        !this.tickets.has(ticket.uuid) &&
        readServerDate(ticket.created).getTime() + ROUNDING >= toOperatorTime(press) &&
        ids.every((id) => placed.includes(id))
      );
    };
    const isHere = (bet: BetslipBet): boolean => this.getOpenPicks().includes(bet);
    const rest = press + ANSWER_LIMIT - Date.now();
    (rest > 0 ? timer(0, rest).pipe(take(2)) : of(0))
      .pipe(
        // What is found in a window that nobody sees would be told to nobody.
        concatMap(() => this.visibility.isAppActive().pipe(first(Boolean))),
        concatMap(() =>
          defer(() => (picks.some(isHere) ? this.client.getNewest() : EMPTY)).pipe(
            map((tickets) => tickets.find(isTakenBy)),
            keepTryingUnlessRefused(),
          ),
        ),
        filter(isDefined),
        // The dialog that sends the user to look would close with the last pick.
        concatMap((ticket) => this.modals.whenFree$.pipe(map(() => ticket))),
        // While a dialog was open, the second look may have found it, too.
        filter(({ uuid }) => !this.tickets.has(uuid)),
        takeUntil(this.user.userGone$),
      )
      .subscribe(({ uuid }) => {
        this.remember(uuid);
        this.untold.tell();
        const placed = picks.filter(isHere).map(({ selection }) => selection.id);
        this.bets.deleteBets(placed);
        this.withdrawn.forget(placed);
      });
  }
}
