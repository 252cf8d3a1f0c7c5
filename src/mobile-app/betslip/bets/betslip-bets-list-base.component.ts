/*
 * Keeps the bets grouped for the lists that extend it, once by match and once also split by
 * activity, and knows whether the conflict error is showing. Both groupings are renewed at each
 * change of the bets, the second from the first.
 */
import { Directive, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EError } from '@modules/betslip-errors-list/betslip-error.enum';
import { ErrorsService } from '@modules/betslip-errors-list/errors.service';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { BetsGroup, groupBetsByMatchId, groupBetsByMatchIdAndActivity } from './group-bets';

/** The betslip's bets, match by match. */
@Directive()
export abstract class BetslipBetsListBaseComponent {
  private readonly bets = inject(BetsService);
  private readonly errors = inject(ErrorsService);

  /**
   * Field order matters: the services come first, then this grouping, then the one built from it.
   */
  groupedBets = groupBetsByMatchId([], this.bets.getAllBets());
  groupedBetsByActivity = groupBetsByMatchIdAndActivity(this.groupedBets);
  conflictErrorVisible = this.isConflictVisible();

  constructor() {
    this.bets.betsChanged.pipe(takeUntilDestroyed()).subscribe(({ bets }) => {
      // The former groups go in as well, because they carry the order that is to be kept.
      this.groupedBets = groupBetsByMatchId(this.groupedBets, bets);
      this.groupedBetsByActivity = groupBetsByMatchIdAndActivity(this.groupedBets);
    });
    this.errors.errorsChanged
      .pipe(takeUntilDestroyed())
      .subscribe(() => (this.conflictErrorVisible = this.isConflictVisible()));
  }

  protected isInConflict([bet]: BetsGroup): boolean {
    // The first bet speaks for its group; an empty group is not in conflict.
    return this.conflictErrorVisible && !!bet?.errors.length;
  }

  private isConflictVisible(): boolean {
    return this.errors.getError(EError.Conflict).visible;
  }
}
