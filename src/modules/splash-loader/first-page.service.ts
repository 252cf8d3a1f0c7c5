import { Injectable, signal } from '@angular/core';

/** What nobody needs to see the first page waits until it stands: menus, footer, notices, lists behind other tabs. */
@Injectable({ providedIn: 'root' })
export class FirstPageService {
  readonly isShown = signal(false);
}
