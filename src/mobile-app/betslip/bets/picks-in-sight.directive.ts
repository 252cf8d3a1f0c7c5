import { afterEveryRender, Directive, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { SelectionId } from '@modules/betslip/classes/betslip-bet';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { watchSizes } from '@modules/shared/helpers/watch-sizes';
import { PressShield } from '@modules/shared/modal/press-shield';
import { debounceTime, fromEvent, merge, tap } from 'rxjs';

/** In milliseconds: a finger that scrolls comes down again within this time. */
const REST = 1000;

/**
 * On the list of picks, which shows only a few at once. A new pick comes into sight, and so does what is wrong with any of
 * them, which keeps the betslip from being placed. The list waits for whoever scrolls it or types the stake of a pick: they
 * would lose their place, or take the stake for another pick's.
 */
@Directive({
  selector: '[picksInSight]',
  host: { '(document:pointerdown)': 'release()', '(wheel)': 'release()' },
})
export class PicksInSightDirective {
  private readonly list = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly shield = inject(PressShield);

  /** Both follow the list by themselves. */
  private readonly notices = this.list.getElementsByTagName('bet-notice');
  private readonly stakeErrors = this.list.getElementsByClassName('kr-form-error');
  private numberOfFaults = 0;
  private newPick?: SelectionId;
  private isDue = false;
  /** What has come into sight stays there while the sums below take some of the room, until the user does something. */
  private isHeld = false;
  /** What a finger is on. It may go before the finger does, and then nobody hears of its end. */
  private touched?: Node;
  /** From each touch, and from its end, until nothing more has come for a while. */
  private isTouchRecent = false;

  constructor() {
    const picked$ = inject(BetsService).betAdded$.pipe(tap(({ selection }) => this.hold(selection.id)));
    merge(picked$, watchSizes(this.list))
      .pipe(takeUntilDestroyed())
      .subscribe(() => (this.isDue ||= this.isHeld));
    merge(...['touchstart', 'touchend', 'touchcancel'].map((type) => fromEvent(this.list, type, { passive: true })))
      .pipe(
        tap(({ type, target }) => {
          this.touched = type === 'touchstart' ? (target as Node) : undefined;
          this.isTouchRecent = true;
        }),
        debounceTime(REST),
        takeUntilDestroyed(),
      )
      .subscribe(() => {
        this.isTouchRecent = false;
        this.follow();
      });
    afterEveryRender({ mixedReadWrite: () => this.follow() });
  }

  protected release(): void {
    this.newPick = undefined;
    this.isHeld = false;
  }

  private hold(pick = this.newPick): void {
    this.newPick = pick;
    this.isHeld = true;
  }

  private follow(): void {
    const former = this.numberOfFaults;
    this.numberOfFaults = this.notices.length + this.stakeErrors.length;
    if (this.numberOfFaults > former) {
      this.hold();
      this.isDue = true;
    }
    if (!this.isDue || this.isInUse()) {
      return;
    }
    this.isDue = false;
    const { scrollTop } = this.list;
    this.showNewPick();
    this.showFault();
    if (this.list.scrollTop !== scrollTop) {
      this.shield.raise(this.list);
    }
  }

  private isInUse(): boolean {
    return (
      !!this.touched?.isConnected ||
      this.isTouchRecent ||
      // Whoever chooses another pick meanwhile has typed enough.
      (this.newPick === undefined && !!this.list.querySelector('virtual-keyboard-input.is-focused'))
    );
  }

  private showNewPick(): void {
    if (this.newPick !== undefined) {
      const row = this.list.querySelector(`[data-pick="${CSS.escape(String(this.newPick))}"]`);
      row?.scrollIntoView({ block: 'nearest' });
    }
  }

  private showFault(): void {
    const faults = [...this.notices, ...this.stakeErrors];
    if (faults[0] && !faults.some((fault) => this.isInSight(fault))) {
      faults[0].closest('bet-row')?.scrollIntoView({ block: 'nearest' });
      faults[0].scrollIntoView({ block: 'nearest' });
    }
  }

  private isInSight(fault: Element): boolean {
    const { top, bottom } = fault.getBoundingClientRect();
    const list = this.list.getBoundingClientRect();
    return top >= Math.floor(list.top) && bottom <= Math.ceil(Math.min(list.bottom, innerHeight));
  }
}
