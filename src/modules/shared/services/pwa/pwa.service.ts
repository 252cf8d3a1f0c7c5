import { Injectable } from '@angular/core';
import { BehaviorSubject, Subject } from 'rxjs';

/** The offer to put the app on the home screen. */
@Injectable({ providedIn: 'root' })
export class PwaService {
  /** Whether the browser offers to install the app. */
  readonly pwaAvailable$ = new BehaviorSubject(false);
  /** Whether the bar with the offer is to be shown. */
  readonly showPWABanner$ = new Subject<boolean>();

  addToHomeScreen(): void {
    this.showPWABanner$.next(false);
  }

  closePwaNotification(): void {
    this.showPWABanner$.next(false);
  }
}
