import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { EError } from '@modules/betslip-errors-list/betslip-error.enum';
import { ErrorsService } from '@modules/betslip-errors-list/errors.service';
import { isRefusal } from '@modules/core/api-repository/keep-trying';
import { triggerCheckSession } from '@modules/core/api/user-manager/check-session-trigger';
import { PressShield } from '@modules/shared/modal/press-shield';
import { Rate } from '@modules/shared/models/rate';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { map, Observable, of, Subject, switchMap } from 'rxjs';
import { BetslipBet, SelectionId } from '../../classes/betslip-bet';
import { decimalOddsToAmericanOdds } from '../../classes/decimal-odds-to-american-odds.function';
import { readPlaceBetError } from '../../classes/read-place-bet-error';
import { BetsReason } from '../../enums/bets-reason.enum';
import { BetslipResponseErrorCodesEnum } from '../../enums/betslip-response-error-codes.enum';
import { PlaceBetQueueStatus } from '../../enums/place-bet-queue-status.enum';
import { PlaceBetErrorResponse, PlacedSelectionRate, Placement, ServerSelection } from '../../models/place-bet';
import { BetsService } from '../picks/bets.service';
import { TypeService } from '../stakes/type.service';
import { PlaceBetQueueService } from './place-bet-queue.service';
import { PlacementNoticesService } from './placement-notices.service';

const { RATES_CHANGED, SELECTION_SUSPENDED, STAKE_LIMIT, LOSS_LIMIT_REACHED } = BetslipResponseErrorCodesEnum;

/** The refusals that the betslip itself explains. For all others a dialog opens. */
export const REFUSAL_NOTICES: ReadonlyMap<PlaceBetErrorResponse['code'], EError> = new Map([
  [RATES_CHANGED, EError.RatesChanged],
  [SELECTION_SUSPENDED, EError.Suspended],
  [STAKE_LIMIT, EError.StakeLimit],
  [LOSS_LIMIT_REACHED, EError.LossLimitReached],
]);

const NOT_SENT = 'Nada foi enviado. Por favor, confira seu boletim de apostas e tente novamente.';

/** What a refused placement leads to: the user hears why, and the picks get the odds and states of now. */
@Injectable({ providedIn: 'root' })
export class PlacementRefusals {
  private readonly bets = inject(BetsService);
  private readonly type = inject(TypeService);
  private readonly errors = inject(ErrorsService);
  private readonly queue = inject(PlaceBetQueueService);
  private readonly authorization = inject(AuthorizationService);
  private readonly shield = inject(PressShield);
  private readonly rejected$ = inject(PlacementNoticesService).rejected$;
  private readonly isApi2 = inject(EnvironmentHelper).environment.api2Enabled;

  /** The odds with which the last bet was placed. */
  placedSelections: readonly PlacedSelectionRate[] = [];
  /** The odds have changed since the press: the user decides about the new ones. */
  showConfirmOrCancelButtons = false;

  private readonly changedSelections$ = new Subject<readonly ServerSelection[]>();

  constructor() {
    this.changedSelections$
      .pipe(
        switchMap((selections) => this.renewBets(selections)),
        takeUntilDestroyed(),
      )
      .subscribe((selections) => {
        this.updateSelections(selections, this.bets.getAllBets());
        this.type.validateSelections();
      });
  }

  /** Another placement leaves, with these odds: nothing of the last one is told any more. */
  begin(rates: readonly PlacedSelectionRate[]): void {
    this.hideNotices();
    this.placedSelections = rates;
  }

  /** The server has refused the placement, or nobody knows whether it has. */
  handle(error: unknown, queueId: number): void {
    const refusal = readPlaceBetError(error);
    const { code, detail, selections } = refusal;
    // The notices have a word for bets that were refused, and none for those that may have been taken.
    const status = isRefusal(error) ? PlaceBetQueueStatus.error : PlaceBetQueueStatus.softDelete;
    this.queue.updateBetStatus(queueId, status, code, detail);
    if (selections) {
      this.changedSelections$.next(selections);
    } else {
      this.type.validateSelections();
    }
    const notice = REFUSAL_NOTICES.get(code);
    if (notice !== undefined) {
      this.errors.showError(notice);
    }
    this.showConfirmOrCancelButtons = code === RATES_CHANGED;
    if (this.showConfirmOrCancelButtons) {
      // Two narrower buttons stand in the place of a wide one, also for whoever has only signed in since the press.
      this.shield.announceSurprise();
      this.shield.raise();
    }
    if (code === undefined) {
      // The bet may have been taken, or the session may have ended.
      triggerCheckSession();
      this.authorization.intervalBalanceRequest();
    }
    this.rejected$.next(refusal);
  }

  /**
   * Says that a placement which has waited for its user to sign in wasn't sent. If its picks have gone since the press,
   * they may have been placed before: the user has to look. Whoever has to do something else first has been told that.
   */
  handleNotSent({ rates }: Placement, hasElseToDo: boolean, queueId?: number): void {
    const areThere = rates.every(({ id }) => this.bets.findBet(id));
    if (queueId !== undefined) {
      this.queue.updateBetStatus(queueId, areThere ? PlaceBetQueueStatus.error : PlaceBetQueueStatus.softDelete);
    }
    if (!areThere) {
      this.rejected$.next({});
    } else if (!hasElseToDo) {
      this.rejected$.next({ title: 'aposta cancelada', detail: NOT_SENT });
    }
  }

  /** Brings the bets up to date, and marks how their odds have changed since the press. */
  updateSelections(selections: readonly ServerSelection[], bets: readonly BetslipBet[]): void {
    for (const bet of bets) {
      const now = findSelection(selections, bet);
      const former = findSelection(this.placedSelections, bet)?.rate.decimal;
      const rate = { ...bet.selection.rate, ...(now && toRate(now.rate)) };
      if (former !== undefined) {
        rate.isIncreased = rate.decimal > former;
        rate.isDecreased = rate.decimal < former;
      }
      bet.selection = { ...bet.selection, rate, ...(now && { isSuspended: now.isSuspended }) };
    }
    this.bets.announce(BetsReason.Update);
  }

  hideNotices(): void {
    REFUSAL_NOTICES.forEach((notice) => this.errors.keep(notice, false));
  }

  /** The second generation only says that something has changed. */
  private renewBets(selections: readonly ServerSelection[]): Observable<readonly ServerSelection[]> {
    return this.isApi2 ? this.bets.refreshBets().pipe(map(() => [])) : of(selections);
  }
}

function findSelection<Entry extends { readonly id: SelectionId }>(
  entries: readonly Entry[],
  { selection }: BetslipBet,
): Entry | undefined {
  return entries.find(({ id }) => String(id) === String(selection.id));
}

/** The server leaves the american form out. */
function toRate({ decimal, fractional }: ServerSelection['rate']): Rate {
  const american = decimalOddsToAmericanOdds(decimal);
  return new Rate({ decimal, fractional, american: `${american > 0 ? '+' : ''}${american}` });
}
