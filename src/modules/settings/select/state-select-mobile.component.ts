/*
 * Puts the form's state control on the channel of StateSelectService, where the inherited code
 * asks for the list and takes its answer.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { SelectMobileBase } from './select-mobile-base';
import { StateSelectService } from './state-select.service';

@Component({
  selector: 'state-select-mobile',
  imports: [ZvkIconComponent],
  templateUrl: './select-mobile.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StateSelectMobileComponent extends SelectMobileBase {
  protected readonly channel = inject(StateSelectService);
  /**
   * Shown while no option matches the value; the base's computed text reads it late enough to see
   * this override.
   */
  protected override readonly placeholder = 'Selecione o estado';
}
