/*
 * Opens the two kinds of dialog on demand: a modal with messages and the one shown while something
 * is processing. No real work stands behind either.
 */
import { ChangeDetectionStrategy, Component, signal, viewChild } from '@angular/core';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { ProcessingModalComponent } from '@modules/shared/preloader/processing-modal.component';

const PROCESSING_TIME = 3000;

@Component({
  selector: 'dialogs-section',
  imports: [ModalComponent, ProcessingModalComponent],
  templateUrl: './dialogs-section.component.html',
  styles: '.buttons { display: flex; flex-wrap: wrap; gap: var(--kv-s2); }',
  changeDetection: ChangeDetectionStrategy.Default,
})
export class DialogsSectionComponent {
  protected readonly isProcessing = signal(false);
  /**
   * Found by the template variable `messages`; reading it throws if the template has none.
   */
  private readonly messages = viewChild.required<ModalComponent>('messages');

  protected showMessages(): void {
    const frame = this.messages();
    // Both texts are set before the frame is shown, so it opens with them in place.
    frame.errorMessage = 'Não foi possível salvar a alteração.';
    frame.successMessage = 'A alteração foi salva.';
    frame.show();
  }

  protected showProcessing(): void {
    this.isProcessing.set(true);
    // Stands in for the end of the work, three seconds after the start.
    setTimeout(() => this.isProcessing.set(false), PROCESSING_TIME);
  }
}
