import { Injectable } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';

/** How many buttons the menus around the page have. */
@Injectable({ providedIn: 'root' })
export class MarkedElementsService {
  private readonly appMenuNavButtonsLength = new BehaviorSubject(0);
  readonly authorizationBarNavButtonsLength = new BehaviorSubject(0);

  setAppMenuNavButtonsLength(count: number): void {
    this.appMenuNavButtonsLength.next(count);
  }

  getAppMenuNavButtonsLength(): Observable<number> {
    return this.appMenuNavButtonsLength.asObservable();
  }
}
