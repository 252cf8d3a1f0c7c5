import { DecimalPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BetslipMyBetsTab } from '@modules/betslip-my-bets/panel/betslip-my-bets-tab.enum';
import { BetslipMyBetsService } from '@modules/betslip-my-bets/panel/betslip-my-bets.service';
import { CashoutButtonDirective } from '@modules/betslip-my-bets/cash-out/cashout-button.directive';
import { MyBetsService } from '@modules/core/api/my-bets/my-bets.service';
import { intersectionVisible } from '@modules/shared/helpers/stream-operators';
import { LoadFailedComponent } from '@modules/shared/load-failed/load-failed.component';
import type { MyBet } from '@modules/shared/models/my-bet';
import { NoContentComponent } from '@modules/shared/preloader/no-content.component';
import { PreloaderComponent } from '@modules/shared/preloader/preloader.component';
import { filter } from 'rxjs';
import { BetslipMyBetsItemComponent } from './betslip-my-bets-item.component';
import { BetslipMyBetsSystemsComponent } from './betslip-my-bets-systems.component';

/** The bets of one tab. */
@Component({
  selector: 'div[betslip-my-bets-tab]',
  imports: [
    BetslipMyBetsItemComponent,
    BetslipMyBetsSystemsComponent,
    CashoutButtonDirective,
    DecimalPipe,
    LoadFailedComponent,
    NoContentComponent,
    PreloaderComponent,
  ],
  templateUrl: './betslip-my-bets-tab.component.html',
  styleUrls: ['../../modules/betslip-my-bets/placed-bet/placed-bet.scss', './betslip-my-bets-tab.component.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetslipMyBetsTabComponent {
  /** None before the first answer. */
  readonly selectedMyBets = input<readonly MyBet[]>();
  readonly activeTab = input.required<BetslipMyBetsTab>();
  readonly isLoading = input(false);
  /** The list goes on after these bets. */
  readonly isIncomplete = input(false);
  readonly hasFailed = input(false);
  /** A cash-out is under way. */
  readonly isProcessing = input(false);
  readonly retry = output();
  /** The end of the list is in view. */
  readonly endReached = output();

  private readonly betslipMyBets = inject(BetslipMyBetsService);
  private readonly myBets = inject(MyBetsService);
  private readonly end = viewChild<ElementRef<HTMLElement>>('end');

  protected readonly BetslipMyBetsTab = BetslipMyBetsTab;
  protected readonly missing = {
    [BetslipMyBetsTab.Cashout]: 'apostas com saque disponível',
    [BetslipMyBetsTab.Open]: 'apostas abertas',
    [BetslipMyBetsTab.Closed]: 'apostas fechadas',
  };
  protected readonly displaySystem = toSignal(this.betslipMyBets.displaySystemMyBets$);
  /** What is paid for all bets together: those without an offer stay. */
  protected readonly offers = computed(() => {
    const bets = (this.selectedMyBets() ?? []).filter(({ earlyAmount }) => earlyAmount);
    const total = bets.reduce((sum, { earlyAmount }) => sum + (earlyAmount ?? 0), 0);
    return { bets, total, currency: bets[0]?.currency };
  });

  constructor() {
    // Each list is looked at anew: it may have grown, or not at all, and still end in view.
    effect((onCleanup) => {
      const end = this.end()?.nativeElement;
      if (end && this.selectedMyBets()) {
        const watch = intersectionVisible(end)
          .pipe(filter(Boolean))
          .subscribe(() => this.endReached.emit());
        onCleanup(() => watch.unsubscribe());
      }
    });
  }

  /** Takes the offers that stand on the screen, whatever has come since. */
  protected cashoutAll(bets: readonly MyBet[]): void {
    if (!this.isProcessing()) {
      this.myBets.earlyCashoutAll$.next(bets);
    }
  }

  protected openFilterBetsModal(): void {
    this.betslipMyBets.openFilterBetsModal();
  }
}
