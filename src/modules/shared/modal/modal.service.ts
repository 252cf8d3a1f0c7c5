import { Injectable, signal, Type, untracked } from '@angular/core';
import {
  distinctUntilChanged,
  EMPTY,
  filter,
  interval,
  map,
  of,
  startWith,
  Subject,
  switchMap,
  take,
  timer,
} from 'rxjs';
import type { ModalComponent } from './modal.component';

/** In milliseconds. */
const FREE_CHECK_INTERVAL = 250;
/** In milliseconds: a second tap on a button comes within this time, on whatever has taken its place. */
export const SECOND_TAP_TIME = 1000;

/** One dialog frame that is alive. */
export interface ModalItem {
  readonly component: Type<ModalComponent>;
  readonly data: ModalComponent;
}

/** Knows every dialog frame that is alive, so that the modal container can take frames into itself. */
@Injectable({ providedIn: 'root' })
export class ModalService {
  private readonly items = signal<readonly ModalItem[]>([]);
  private readonly topmost = signal<(() => unknown) | undefined>(undefined);

  /** Set for as long as something stands there that a back press closes first. False when it stands behind a dialog. */
  get closeTopmost(): (() => unknown) | undefined {
    return this.topmost();
  }
  set closeTopmost(close: (() => unknown) | undefined) {
    this.topmost.set(close);
  }

  readonly modalListUpdate = new Subject<ModalItem>();
  /** Set while a bet is being placed: the notice of that comes in a moment later. */
  readonly isOutcomeAwaited = signal(false);
  private readonly isFree$ = interval(FREE_CHECK_INTERVAL).pipe(
    startWith(0),
    map(() => this.isFree()),
    distinctUntilChanged(),
  );
  /** Emits once, as soon as no dialog is open. */
  readonly whenFree$ = this.isFree$.pipe(filter(Boolean), take(1));
  private closedAt = -Infinity;
  /**
   * Emits once, when a dialog may open by itself: at once, or a moment after the last one has closed,
   * or a second tap there would answer a question that nobody has read.
   */
  readonly whenCalm$ = this.isFree$.pipe(
    switchMap((isFree, index) => {
      const rest = index === 0 ? this.closedAt + SECOND_TAP_TIME - performance.now() : SECOND_TAP_TIME;
      return !isFree ? EMPTY : rest > 0 ? timer(rest) : of(0);
    }),
    take(1),
  );

  get modals(): readonly ModalItem[] {
    return this.items();
  }

  /** Whether any dialog is on the screen. */
  isAnyVisible(): boolean {
    return this.items().some(({ data }) => data.visible);
  }

  isFree(): boolean {
    return untracked(() => !this.isOutcomeAwaited() && !this.isAnyVisible());
  }

  /** As `whenCalm$` tells it. */
  isCalm(): boolean {
    return this.isFree() && performance.now() >= this.closedAt + SECOND_TAP_TIME;
  }

  onClosed(): void {
    this.closedAt = performance.now();
  }

  add(item: ModalItem): void {
    this.items.update((items) => [...items, item]);
    this.modalListUpdate.next(item);
  }

  remove(frame: ModalComponent): void {
    this.items.update((items) => items.filter(({ data }) => data !== frame));
  }
}
