/*
 * Opens the list of states when a select asks for it through StateSelectService, and answers there
 * with the chosen index. It differs from the language list in its selector and channel, while
 * template, styles and inherited behaviour are the same.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ScrollIntoActiveVisibleDirective } from '@modules/shared/directives/scroll-into-active-visible.directive';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { ModalSelectBase } from './modal-select-base';
import { StateSelectService } from './state-select.service';

@Component({
  selector: 'state-select-modal',
  imports: [ModalComponent, ScrollIntoActiveVisibleDirective],
  templateUrl: './modal-select.html',
  styleUrl: './modal-select.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StateSelectModalComponent extends ModalSelectBase {
  protected readonly channel = inject(StateSelectService);
}
