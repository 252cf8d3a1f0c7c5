/*
 * Opens the list of languages when a select asks for it through LanguageSelectService, and sends
 * the chosen index back the same way. Showing, emptying the request and answering are inherited;
 * the injected channel decides which selects it serves.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ScrollIntoActiveVisibleDirective } from '@modules/shared/directives/scroll-into-active-visible.directive';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { LanguageSelectService } from './language-select.service';
import { ModalSelectBase } from './modal-select-base';

@Component({
  selector: 'language-select-modal',
  imports: [ModalComponent, ScrollIntoActiveVisibleDirective],
  templateUrl: './modal-select.html',
  styleUrl: './modal-select.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LanguageSelectModalComponent extends ModalSelectBase {
  protected readonly channel = inject(LanguageSelectService);
}
