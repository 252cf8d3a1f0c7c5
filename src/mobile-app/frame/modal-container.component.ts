/*
 * Moves the DOM elements of marked dialogs into its own list element. Later dialogs arrive through
 * the service's stream and those already listed are picked up on init; both ways end in the same
 * check.
 */
import { ChangeDetectionStrategy, Component, ElementRef, OnInit, inject, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ModalItem, ModalService } from '@modules/shared/modal/modal.service';

/** Takes in the dialog frames that must not stand inside the page that opened them. */
@Component({
  selector: 'modal-container',
  template: '<div #modalList translate="no"></div>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModalContainerComponent implements OnInit {
  private readonly modalService = inject(ModalService);
  private readonly modalListElement = viewChild.required<ElementRef<HTMLElement>>('modalList');

  constructor() {
    // Reading the required query before the template exists throws, so the constructor only
    // subscribes and the element is looked up when a dialog is handled.
    this.modalService.modalListUpdate.pipe(takeUntilDestroyed()).subscribe((modal) => this.takeIn(modal));
  }

  ngOnInit(): void {
    this.modalService.modals.forEach((modal) => this.takeIn(modal));
  }

  private takeIn({ data }: ModalItem): void {
    if (data.moveToModalContainer) {
      // Appending moves the very element, with its listeners, out of its old parent. Doing it
      // again would put it last, not double it.
      this.modalListElement().nativeElement.append(data.element.nativeElement);
    }
  }
}
