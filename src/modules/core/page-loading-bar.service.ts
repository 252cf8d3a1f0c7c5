import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

/** Whether the bar at the top of the page runs. Callers are not counted: the latest one decides. */
@Injectable({ providedIn: 'root' })
export class PageLoadingBarService {
  readonly shouldBeActivated = new BehaviorSubject(false);

  showLoadingBar(): void {
    this.shouldBeActivated.next(true);
  }

  hideLoadingBar(): void {
    this.shouldBeActivated.next(false);
  }
}
