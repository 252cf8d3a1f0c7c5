import { computed, effect, inject, Injectable, DOCUMENT, signal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BehaviorSubject, fromEvent, map, Subject } from 'rxjs';

/** There is room for the page and the betslip. The style sheets know the same width. */
const TABLET = '(min-width: 700px)';

/** Whether the betslip panel is open. Beside the page it always is; on a phone it covers the page, and starts closed. */
@Injectable({ providedIn: 'root' })
export class ToggleService {
  private readonly tablet = inject(DOCUMENT).defaultView!.matchMedia(TABLET);
  private readonly isTablet = toSignal(fromEvent(this.tablet, 'change').pipe(map(() => this.tablet.matches)), {
    initialValue: this.tablet.matches,
  });

  /** Set by a page for as long as it needs the whole screen: the panel is then as on a phone, however wide it is. */
  readonly pageTakesScreen = signal(false);
  readonly standsBesidePage = computed(() => this.isTablet() && !this.pageTakesScreen());

  betslipActive = this.standsBesidePage();
  /** False until the first change, also where the panel starts open. */
  readonly betslipActive$ = new BehaviorSubject(false);
  readonly toggleChange = new Subject<boolean>();

  constructor() {
    let wasBeside = this.standsBesidePage();
    effect(() => {
      const isBeside = this.standsBesidePage();
      // Only a change counts: the effect runs late for the first time, when somebody may have opened the panel.
      if (isBeside !== wasBeside) {
        wasBeside = isBeside;
        untracked(() => this.setActive(isBeside));
      }
    });
  }

  toggle(open = !this.betslipActive): void {
    if (!this.standsBesidePage()) {
      this.setActive(open);
    }
  }

  protected setActive(isActive: boolean): void {
    this.betslipActive = isActive;
    this.toggleChange.next(isActive);
    this.betslipActive$.next(isActive);
  }
}
