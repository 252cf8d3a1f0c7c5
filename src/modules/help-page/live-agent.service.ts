import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

/** The live chat with the operator. */
@Injectable({ providedIn: 'root' })
export class LiveAgentService {
  readonly isVisible$ = new BehaviorSubject(false);

  openChatWidget(): void {
    // Still to come.
  }
}
