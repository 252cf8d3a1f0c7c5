import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

/** Which big pieces the page shows: each tells so itself when it opens and closes, and the frame adapts. */
@Injectable({ providedIn: 'root' })
export class ComponentsInViewService {
  readonly isMatchDetails$ = new BehaviorSubject(false);
  readonly isPaymentsZvk$ = new BehaviorSubject(false);
}
