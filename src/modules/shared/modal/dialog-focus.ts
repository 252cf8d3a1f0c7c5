import { ConfigurableFocusTrapFactory, FocusTrap } from '@angular/cdk/a11y';
import { DOCUMENT, inject } from '@angular/core';
import { MobileGuardService } from '@modules/core/device/mobile-guard.service';

/**
 * Holds the keyboard inside the box of an open dialog, and gives it back to where it was. On a desk computer it begins at
 * the field that is marked "cdkFocusInitial".
 */
export class DialogFocus {
  private readonly traps = inject(ConfigurableFocusTrapFactory);
  private readonly document = inject(DOCUMENT);

  private box?: HTMLElement;
  private trap?: FocusTrap;
  private focusedBefore: Element | null = null;

  take(box: HTMLElement): void {
    if (this.trap) {
      return;
    }
    this.box = box;
    this.focusedBefore = this.document.activeElement;
    this.trap = this.traps.create(box);
    if (!box.contains(this.focusedBefore)) {
      // A phone's keyboard would cover half of the dialog.
      const field = MobileGuardService.isMobile() ? null : box.querySelector<HTMLElement>('[cdkFocusInitial]');
      (field ?? box).focus({ preventScroll: true });
    }
  }

  /** A press beside the box would leave the keyboard to the page behind it. */
  keep({ relatedTarget }: FocusEvent): void {
    queueMicrotask(() => {
      if (this.trap && !relatedTarget && this.document.activeElement === this.document.body) {
        this.focusBox();
      }
    });
  }

  release(): void {
    if (!this.trap) {
      return;
    }
    this.trap.destroy();
    this.trap = undefined;
    if (this.focusedBefore instanceof HTMLElement && this.focusedBefore.isConnected) {
      this.focusedBefore.focus({ preventScroll: true });
    }
    this.focusedBefore = null;
  }

  private focusBox(): void {
    this.box?.focus({ preventScroll: true });
  }
}
