/*
 * Fills a dialog with the stake, the odds and the possible winnings of the active bet type. A
 * subject of the betslip service opens and closes it, and changes of type or bets renew the
 * figures while it is visible. One signal holds all figures and is replaced as a whole, so that
 * they never stem from different moments.
 */
import { ChangeDetectionStrategy, Component, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { RateService } from '@modules/core/api/rate/rate.service';
import { Rate } from '@modules/shared/models/rate';
import { RateFormatTransformPipe } from '@modules/shared/pipes/rate-format-transform.pipe';
import { StakePipe } from '@modules/shared/pipes/stake.pipe';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import { auditTime, filter, merge } from 'rxjs';
import { BetType } from '../enums/bet-type.enum';
import { TotalOdds } from '../models/total-odds';
import { BetsService } from '../services/picks/bets.service';
import { BetslipService } from '../services/betslip.service';
import { TypeCombiService } from '../services/stakes/type-combi.service';
import { TypeSingleService } from '../services/stakes/type-single.service';
import { TypeSystemService } from '../services/stakes/type-system.service';
import { TypeService } from '../services/stakes/type.service';
import { WinningsInfoComponent } from './winnings-info.component';

/** The betslip, as far as its winnings come of it. */
interface Calculation {
  readonly stake: number;
  /** Only where one figure says it. */
  readonly odds?: Rate | TotalOdds;
  readonly possibleWin: number;
}

/** Says how the possible winnings of the betslip come about. */
@Component({
  selector: 'betslip-mobile-calculations-info-modal',
  imports: [RateFormatTransformPipe, StakePipe, WinningsInfoComponent],
  templateUrl: './betslip-mobile-calculations-info-modal.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetslipMobileCalculationsInfoModalComponent {
  private readonly bets = inject(BetsService);
  private readonly type = inject(TypeService);
  private readonly single = inject(TypeSingleService);
  private readonly combi = inject(TypeCombiService);
  private readonly system = inject(TypeSystemService);
  private readonly betslip = inject(BetslipService);
  /**
   * Can be read only once the view has been created; before that the required query throws, and so
   * would `toggle`.
   */
  private readonly info = viewChild.required(WinningsInfoComponent);

  /**
   * With `requireSync` the stream has to emit on subscription, or creating the component throws.
   */
  protected readonly rateType = toSignal(inject(RateService).type, { requireSync: true });
  protected readonly currency = inject(BetslipSettingsService).currency;
  protected readonly calculation = signal<Calculation>({ stake: 0, possibleWin: 0 });

  constructor() {
    this.betslip.toggleMobileCalculationsInfoModalSubject
      .pipe(takeUntilDestroyed())
      .subscribe((isOpen) => this.toggle(isOpen));
    // Several changes in one turn lead to a single calculation. Visibility is asked when the timer
    // fires; a hidden dialog needs no figures, as `toggle` collects them on opening.
    merge(this.type.typeStateChanged, this.bets.betsChanged)
      .pipe(
        // The summaries compute first.
        auditTime(0),
        filter(() => this.info().frame().visible),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.collectData());
    whenUserGoes(() => this.onClose());
  }

  /**
   * Without true it switches: a visible dialog closes, a hidden one opens. True opens it, or
   * renews the figures of one that is open already.
   */
  toggle(isOpen = false): void {
    if (!isOpen && this.info().frame().visible) {
      this.onClose();
    } else {
      // Before `show`, so that the dialog doesn't appear with the figures of its last opening.
      this.collectData();
      this.info().frame().show();
    }
  }

  protected onClose(): void {
    this.info().frame().hide();
  }

  private collectData(): void {
    this.calculation.set(this.calculate());
  }

  /**
   * The totals are read from the service of the active type, and each bet type needs its own
   * branch here.
   */
  private calculate(): Calculation {
    const bets = this.bets.getAllBets();
    switch (this.type.activeType) {
      case BetType.Single:
        // Two single bets at 1.50 and 2.00 have no odds in common, so the figure is left out.
        return {
          stake: this.single.totalStake,
          odds: bets.length === 1 ? bets[0]?.selection.rate : undefined,
          possibleWin: this.single.possMaxWinnings,
        };
      case BetType.Combi:
        // The odds are worked out anew from the active bets: 1.50 and 2.00 give 3.00.
        return {
          stake: this.combi.totalStake,
          odds: this.combi.calculateTotalOdds(this.bets.getActiveBets()),
          possibleWin: this.combi.possWinning,
        };
      case BetType.System:
        return { stake: this.system.totalStake, possibleWin: this.system.possMaxWinnings };
    }
  }
}
