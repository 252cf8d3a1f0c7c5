import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { BetslipErrorComponent } from '@modules/betslip-errors-list/betslip-error.component';
import { EError } from '@modules/betslip-errors-list/betslip-error.enum';
import { ErrorsService } from '@modules/betslip-errors-list/errors.service';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { BetType } from '@modules/betslip/enums/bet-type.enum';
import { ErrorsSummaryService } from '@modules/betslip/services/stakes/errors-summary.service';
import { TypeCombiService } from '@modules/betslip/services/stakes/type-combi.service';
import { StakePipe } from '@modules/shared/pipes/stake.pipe';

/** Which limits the stake of a summary has met. Of two limits the lower one is told. */
@Component({
  selector: 'betslip-errors-list-for-summary',
  imports: [AsyncPipe, BetslipErrorComponent, StakePipe],
  template: `
    @if (isVisible(eError.LimitLowerThanMinimumStake)) {
      <betslip-error [index]="eError.LimitLowerThanMinimumStake">
        A valor total do cupom é muito alto. Reduza-o removendo algumas seleções.
      </betslip-error>
    } @else {
      @let maximumStake = (maximumStake$() | async) ?? 0;
      @if (!(isCombiLimitShown() && combi.limit < maximumStake)) {
        <betslip-error [index]="eError.WinnigsLimitExceed">
          Valor máximo de aposta permitido é de {{ maximumStake | stake: currency() }}
        </betslip-error>
      }
      @if (!(isVisible(eError.WinnigsLimitExceed) && maximumStake < combi.limit)) {
        <betslip-error [index]="eError.CombiLimitExceed">
          Valor máximo de aposta permitido é de {{ combi.limit | stake: currency() }}
        </betslip-error>
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipErrorsListForSummaryComponent {
  private readonly errors = inject(ErrorsService);
  private readonly errorsSummary = inject(ErrorsSummaryService);

  readonly sourceType = input.required<BetType>();

  protected readonly eError = EError;
  protected readonly currency = inject(BetslipSettingsService).currency;
  protected readonly combi = inject(TypeCombiService);
  protected readonly maximumStake$ = computed(() => this.errorsSummary.getMaximumStakeAsObservable(this.sourceType()));

  protected isVisible(id: EError): boolean {
    return this.errors.isLineShown(id, this.sourceType());
  }

  protected isCombiLimitShown(): boolean {
    return this.sourceType() === BetType.Combi && this.isVisible(EError.CombiLimitExceed);
  }
}
