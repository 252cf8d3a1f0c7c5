import { inject, Injectable, signal } from '@angular/core';
import { MobileGuardService } from '@modules/core/device/mobile-guard.service';
import { BehaviorSubject, Subject } from 'rxjs';

/** Whether the betslip panel is open. It stands beside the lists where there is room, and starts closed on a phone. */
@Injectable({ providedIn: 'root' })
export class ToggleService {
  betslipActive = !inject(MobileGuardService).isMobile;

  /** False until the first change, also where the panel starts open. */
  readonly betslipActive$ = new BehaviorSubject(false);
  readonly toggleChange = new Subject<boolean>();
  /** Set by a page for as long as it needs the whole screen: the panel is then as on a phone, however wide it is. */
  readonly pageTakesScreen = signal(false);

  toggle(open = !this.betslipActive): void {
    this.betslipActive = open;
    this.toggleChange.next(open);
    this.betslipActive$.next(open);
  }
}
