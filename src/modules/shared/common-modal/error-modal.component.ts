import { ChangeDetectionStrategy, Component, computed, inject, viewChild, viewChildren } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ModalComponent } from '../modal/modal.component';
import { TranslationItemComponent, translationOf } from '../translation/translation-item.component';
import { CommonModalService } from './common-modal.service';

/** Reports an error on behalf of any screen or service. */
@Component({
  selector: 'error-modal',
  imports: [ModalComponent, TranslationItemComponent],
  templateUrl: './error-modal.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ErrorModalComponent {
  readonly commonModalData = toSignal(inject(CommonModalService).invokeModal, { requireSync: true });
  readonly message = computed(() => {
    const { message, translatedMessage } = this.commonModalData();
    return translatedMessage ? this.translate(translatedMessage) : (message ?? '');
  });

  private readonly frame = viewChild.required(ModalComponent);
  private readonly translations = viewChildren(TranslationItemComponent);

  show(): void {
    this.frame().show();
  }

  onClose(): void {
    void this.frame().close();
  }

  translate(label: string): string {
    return translationOf(this.translations(), label);
  }
}
