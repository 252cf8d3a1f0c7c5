import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { StakePipe } from '@modules/shared/pipes/stake.pipe';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { AccountTemporaryLimitsComponent } from './account-temporary-limits.component';
import { BetslipErrorComponent } from './betslip-error.component';
import { EError } from './betslip-error.enum';
import { TOO_MANY_SELECTIONS } from './too-many-selections';

/** What the betslip has to tell above the picks, one line each. */
@Component({
  selector: 'betslip-errors-list',
  imports: [AccountTemporaryLimitsComponent, BetslipErrorComponent, StakePipe],
  templateUrl: './betslip-errors-list.component.html',
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipErrorsListComponent {
  /** Elsewhere nobody is asked to switch their bonus off. */
  readonly hasBonusSwitch = input(true);
  /** The user goes on to another page, which an open betslip would cover. */
  readonly leave = output();

  private readonly navigation = inject(NavigationService);

  protected readonly eError = EError;
  protected readonly tooManySelections = TOO_MANY_SELECTIONS;
  protected readonly settings = inject(BetslipSettingsService);

  get taxFromWinPercent(): number {
    return 100 * (this.settings.getTaxFromWin() ?? 0);
  }

  protected goToUserDocuments(): void {
    this.leave.emit();
    void this.navigation.navigateToUserDocuments();
  }
}
