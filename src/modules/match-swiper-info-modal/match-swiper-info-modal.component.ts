/*
 * Shows a hint about swiping until it has been closed once, then remembers that in local storage.
 * The button doesn't confirm directly: it closes the frame, whose closeEvent calls onConfirm, so
 * other ways of closing that raise the event are remembered as well. The signal confirmed decides
 * whether the box is rendered at all.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';

/**
 * Part of what is kept on the device: under another key the hint would come back for those who
 * have already closed it.
 */
const CONFIRMED_KEY = 'swipeInfoConfirmed';

/** Tells once on each device that a swipe leads to the next match. */
@Component({
  selector: 'match-swiper-info-modal',
  imports: [ModalComponent],
  template: `
    @if (!confirmed()) {
      <app-modal #frame cssClasses="sb-modal--framed" [navigateAfterClose]="false" (closeEvent)="onConfirm()">
        <ng-container modal-title>Você pode deslizar para ver outro evento</ng-container>
        <div modal-content-type="standard">
          <svg class="swipe" viewBox="0 0 160 56" aria-hidden="true">
            <path d="M8 8h36v40H8M152 8h-36v40h36" />
            <path class="swipe__match" d="M56 4h48v48H56z" />
            <path class="swipe__arrow" d="M94 28H66l8-8m-8 8l8 8" />
          </svg>
          <p class="sb-modal__text">Os jogos são organizados da esquerda para a direita de acordo com a data</p>
          <div class="sb-modal__action">
            <button type="button" class="btn btn--big btn--main" (click)="frame.close()">confirmar</button>
          </div>
        </div>
      </app-modal>
    }
  `,
  styles: `
    .swipe {
      display: block;
      width: 160px;
      margin: 0 auto var(--kv-s4);
      fill: none;
      stroke: var(--kv-edge);
      stroke-width: 2;
    }

    .swipe__match,
    .swipe__arrow {
      stroke: var(--kv-ink);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchSwiperInfoModalComponent {
  private readonly storage = inject(LocalStorageService);

  /**
   * Read once at creation. Only a stored true counts, so a missing value shows the hint.
   */
  protected readonly confirmed = signal(
    this.storage.getValue(LocalStorageNamespace.MATCH_SWIPER_INFO, CONFIRMED_KEY) === true,
  );

  /** Whatever closes the box. */
  protected onConfirm(): void {
    // Takes the box out of the template at once; the stored value matters for the next time the
    // component is created.
    this.confirmed.set(true);
    this.storage.setValue(LocalStorageNamespace.MATCH_SWIPER_INFO, CONFIRMED_KEY, true);
  }
}
