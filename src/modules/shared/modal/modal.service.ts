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
/** In milliseconds: a second tap on the button that has closed a dialog comes within this time. */
const REST_AFTER_CLOSING = 1000;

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
  /**
   * Emits once, when a dialog may open by itself: at once if no other one is open, else a moment after that has closed,
   * or a second tap there would answer a question that nobody has read.
   */
  readonly whenCalm$ = this.isFree$.pipe(
    switchMap((isFree, index) => (!isFree ? EMPTY : index === 0 ? of(0) : timer(REST_AFTER_CLOSING))),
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

  add(item: ModalItem): void {
    this.items.update((items) => [...items, item]);
    this.modalListUpdate.next(item);
  }

  remove(frame: ModalComponent): void {
    this.items.update((items) => items.filter(({ data }) => data !== frame));
  }
}
