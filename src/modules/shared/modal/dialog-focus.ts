import type { FocusTrap } from '@angular/cdk/a11y';
import { DOCUMENT, inject, Injector } from '@angular/core';
import { MobileGuardService } from '../device/mobile-guard.service';

/** Comes with the first dialog. One that opens above another has it at once, or the lower one would take the focus back. */
let traps: typeof import('@angular/cdk/a11y') | undefined;

/**
 * Holds the keyboard inside the box of an open dialog, and gives it back to where it was. On a desk computer it begins at
 * the field that is marked "cdkFocusInitial".
 */
export class DialogFocus {
  private readonly injector = inject(Injector);
  private readonly document = inject(DOCUMENT);

  private box?: HTMLElement;
  private trap?: FocusTrap;
  private focusedBefore: Element | null = null;

  take(box: HTMLElement): void {
    if (this.box) {
      return;
    }
    this.box = box;
    this.focusedBefore = this.document.activeElement;
    this.setTrap(box).catch(() => undefined);
    if (!box.contains(this.focusedBefore)) {
      // A phone's keyboard would cover half of the dialog.
      const field = MobileGuardService.isMobile() ? null : box.querySelector<HTMLElement>('[cdkFocusInitial]');
      (field ?? box).focus({ preventScroll: true });
    }
  }

  /** A press beside the box would leave the keyboard to the page behind it. */
  keep({ relatedTarget }: FocusEvent): void {
    queueMicrotask(() => {
      if (this.box && !relatedTarget && this.document.activeElement === this.document.body) {
        this.focusBox();
      }
    });
  }

  release(): void {
    if (!this.box) {
      return;
    }
    this.box = undefined;
    this.trap?.destroy();
    this.trap = undefined;
    if (this.focusedBefore instanceof HTMLElement && this.focusedBefore.isConnected) {
      this.focusedBefore.focus({ preventScroll: true });
    }
    this.focusedBefore = null;
  }

  /** Without it the keyboard can leave the box, which still works. */
  private async setTrap(box: HTMLElement): Promise<void> {
    traps ??= await import('@angular/cdk/a11y');
    if (this.box === box && !this.trap) {
      this.trap = this.injector.get(traps.ConfigurableFocusTrapFactory).create(box);
    }
  }

  private focusBox(): void {
    this.box?.focus({ preventScroll: true });
  }
}
