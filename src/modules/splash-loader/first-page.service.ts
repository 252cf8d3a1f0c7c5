import { Injectable, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BehaviorSubject } from 'rxjs';

/** What nobody needs to see the first page waits until it stands: menus, footer, notices, lists behind other tabs. */
@Injectable({ providedIn: 'root' })
export class FirstPageService {
  /** Whether the start screen still hides what the app draws. */
  readonly isCovered = signal(true);
  readonly isShown$ = new BehaviorSubject(false);
  readonly isShown = toSignal(this.isShown$, { requireSync: true });
}
