import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

/** Tells the user API where push messages reach the signed-in user. */
@Injectable({ providedIn: 'root' })
export class PushNotificationsRegisterService {
  /** No edition takes push messages yet. */
  readonly isAvailable$ = new BehaviorSubject(false);

  async registerToken(): Promise<void> {
    // Nothing to register before they are available.
  }
}
