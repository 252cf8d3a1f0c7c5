import { afterEveryRender, Directive, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { SelectionId } from '@modules/betslip/classes/betslip-bet';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { watchSizes } from '@modules/shared/helpers/watch-sizes';
import { PressShield } from '@modules/shared/modal/press-shield';
import { debounceTime, fromEvent, merge, Observable, tap } from 'rxjs';

/** In milliseconds: a finger that scrolls comes down again within this time. */
const REST = 1000;

/**
 * On the list of picks, which shows only a few at once. A new pick comes into sight, and so does what is wrong with any of
 * them, which keeps the betslip from being placed. The list waits for whoever types the stake of a pick, which they would
 * take for another pick's, and for whoever has scrolled it to where they read, until they press something outside of it.
 */
@Directive({
  selector: '[picksInSight]',
  host: { '(document:pointerdown)': 'release($event)', '(wheel)': 'release($event)' },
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
  /** When a finger or a wheel has last moved on the list, which rows that come and go can scroll, too. */
  private movedAt = -Infinity;
  /** The user has scrolled to where they read. */
  private isRead = false;
  private hasNewNotices = false;

  constructor() {
    const picked$ = inject(BetsService).betAdded$.pipe(tap(({ selection }) => this.hold(selection.id)));
    merge(picked$, watchSizes(this.list))
      .pipe(takeUntilDestroyed())
      .subscribe(() => (this.isDue ||= this.isHeld));
    this.hear('touchmove', 'wheel')
      .pipe(takeUntilDestroyed())
      .subscribe(() => (this.movedAt = performance.now()));
    this.hear('scroll')
      .pipe(takeUntilDestroyed())
      .subscribe(() => (this.isRead ||= performance.now() - this.movedAt < REST));
    this.hear('touchstart', 'touchend', 'touchcancel')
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

  /** Those of the betslip stand above all picks. What is wrong with one of these is worth more, and stays in sight. */
  showNotices(): void {
    this.hasNewNotices = this.isRead;
    if (!this.isRead && this.numberOfFaults === 0) {
      this.movedAt = -Infinity;
      this.list.scrollTo({ top: 0, behavior: 'smooth' });
    }
  }

  protected release({ target }: Event): void {
    this.newPick = undefined;
    this.isHeld = false;
    if (this.isRead && !this.list.contains(target as Node)) {
      this.isRead = false;
      // A list that was flicked runs on for a while.
      this.movedAt = -Infinity;
      if (this.hasNewNotices) {
        this.showNotices();
      }
      this.follow();
    }
  }

  private hear(...types: readonly string[]): Observable<Event> {
    return merge(...types.map((type) => fromEvent(this.list, type, { passive: true })));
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
      this.movedAt = -Infinity;
      this.shield.raise(this.list);
    }
  }

  private isInUse(): boolean {
    return (
      !!this.touched?.isConnected ||
      this.isTouchRecent ||
      // Whoever chooses another pick meanwhile has read and typed enough.
      (this.newPick === undefined && (this.isRead || !!this.list.querySelector('virtual-keyboard-input.is-focused')))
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
