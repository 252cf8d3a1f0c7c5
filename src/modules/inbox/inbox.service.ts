import { Injectable } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';

/** The operator's messages to the signed-in user. */
@Injectable({ providedIn: 'root' })
export class InboxService {
  private readonly inboxUnreadMessages$ = new BehaviorSubject(0);

  getInboxUnreadMessages(): Observable<number> {
    return this.inboxUnreadMessages$.asObservable();
  }
}
