import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SelectionErrorsListComponent } from '@modules/betslip-errors-list/selection-errors-list.component';
import { StakePipe } from '@modules/shared/pipes/stake.pipe';

/** What is wrong with the stake that is being typed, or with any of several. */
@Component({
  selector: 'betslip-virtual-keyboard-selection-errors',
  imports: [StakePipe],
  templateUrl: '../../betslip-errors-list/selection-errors-list.component.html',
  styles: ':host { display: block; }',
  host: { 'aria-live': 'polite' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VirtualKeyboardSelectionErrorsListComponent extends SelectionErrorsListComponent {}
