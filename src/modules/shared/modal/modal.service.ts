import { Injectable, signal, Type, untracked } from '@angular/core';
import { filter, interval, map, startWith, Subject, take } from 'rxjs';
import type { ModalComponent } from './modal.component';

/** In milliseconds. */
const FREE_CHECK_INTERVAL = 250;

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

  /**
   * Closes what a back press closes first, such as the keypad. It gives false when a dialog stands above that. Unset
   * while there is nothing of the kind.
   */
  get closeTopmost(): (() => unknown) | undefined {
    return this.topmost();
  }
  set closeTopmost(close: (() => unknown) | undefined) {
    this.topmost.set(close);
  }

  readonly modalListUpdate = new Subject<ModalItem>();
  /** Set while a bet is being placed. The dialog about the placement comes in a moment later. */
  readonly isOutcomeAwaited = signal(false);
  /** Emits once, as soon as no dialog is open. */
  readonly whenFree$ = interval(FREE_CHECK_INTERVAL).pipe(
    startWith(0),
    map(() => this.isFree()),
    filter(Boolean),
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
