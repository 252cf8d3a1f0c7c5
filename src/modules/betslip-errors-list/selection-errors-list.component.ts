import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { StakePipe } from '@modules/shared/pipes/stake.pipe';
import { SelectionErrorsData } from './selection-errors-data';

/** What is wrong with the stake of one bet. */
@Component({
  selector: 'betslip-selection-errors',
  imports: [StakePipe],
  templateUrl: './selection-errors-list.component.html',
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelectionErrorsListComponent {
  readonly errors = input.required<Partial<SelectionErrorsData>>();

  protected readonly currency = inject(BetslipSettingsService).currency;
}
