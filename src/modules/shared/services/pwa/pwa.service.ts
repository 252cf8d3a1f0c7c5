import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

/** The offer to put the app on the home screen. */
@Injectable({ providedIn: 'root' })
export class PwaService {
  /** Whether the bar with the offer is to be shown. */
  readonly showPWABanner$ = new Subject<boolean>();

  addToHomeScreen(): void {
    this.showPWABanner$.next(false);
  }

  closePwaNotification(): void {
    this.showPWABanner$.next(false);
  }
}
