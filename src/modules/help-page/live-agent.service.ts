import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

/** The live chat with the operator, for the whole app. The chat itself comes with the help page, which begins it. */
@Injectable({ providedIn: 'root' })
export class LiveAgentService {
  /** Whether there is a chat to open. */
  readonly isVisible$ = new BehaviorSubject(false);
  private open?: () => void;

  openChatWidget(): void {
    this.open?.();
  }

  /** From the chat, once it has begun. */
  registerChat(open: () => void): void {
    this.open = open;
  }
}
