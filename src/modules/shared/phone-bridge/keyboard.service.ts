import { Injectable } from '@angular/core';
import { phoneBridge } from './phone-bridge';

/** The phone's on-screen keyboard; a browser's can't be set. */
@Injectable({ providedIn: 'root' })
export class KeyboardService {
  private readonly keyboard = phoneBridge()?.keyboard;

  set automaticScrollToTopOnHiding(scrollToTop: boolean) {
    if (this.keyboard) {
      this.keyboard.automaticScrollToTopOnHiding = scrollToTop;
    }
  }
}
