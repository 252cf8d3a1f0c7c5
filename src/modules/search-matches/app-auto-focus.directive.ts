import { AfterViewInit, Directive, DOCUMENT, ElementRef, inject } from '@angular/core';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';

const UNSEEN = 'position: fixed; top: 0; width: 0; height: 0; padding: 0; border: 0; opacity: 0;';

/** Puts the cursor into a field as soon as the field appears. */
@Directive({ selector: '[appAutoFocus]' })
export class AppAutoFocusDirective implements AfterViewInit {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly document = inject(DOCUMENT);

  ngAfterViewInit(): void {
    if (MobileGuardService.isIOS()) {
      this.openKeyboard();
    } else {
      this.element.focus();
    }
  }

  /**
   * iOS opens the keyboard only for a field that gets the focus within the user's tap, and not for one that is still
   * being drawn. So another field opens it, and hands it over.
   */
  private openKeyboard(): void {
    const helper = this.document.createElement('input');
    helper.type = 'text';
    helper.style.cssText = UNSEEN;
    this.document.body.append(helper);
    helper.focus({ preventScroll: true });
    setTimeout(() => {
      this.element.focus();
      helper.remove();
    });
  }
}
