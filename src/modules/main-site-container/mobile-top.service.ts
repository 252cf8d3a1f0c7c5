import { Injectable } from '@angular/core';
import { BehaviorSubject, Subject } from 'rxjs';

/** Which of the header's menus is open. Only the header opens and closes them; the menus ask it to. */
@Injectable({ providedIn: 'root' })
export class MobileTopService {
  readonly menuVisible$ = new BehaviorSubject(false);
  readonly profileMenuVisible$ = new BehaviorSubject(false);
  /** An entry of a menu was used: the header closes both. */
  readonly closeMenu$ = new Subject<void>();
}
