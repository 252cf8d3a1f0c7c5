import { Injectable, signal, Type } from '@angular/core';
import { Subject } from 'rxjs';
import type { ModalComponent } from './modal.component';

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

  get modals(): readonly ModalItem[] {
    return this.items();
  }

  /** Whether any dialog is on the screen. */
  isAnyVisible(): boolean {
    return this.items().some(({ data }) => data.visible);
  }

  add(item: ModalItem): void {
    this.items.update((items) => [...items, item]);
    this.modalListUpdate.next(item);
  }

  remove(frame: ModalComponent): void {
    this.items.update((items) => items.filter(({ data }) => data !== frame));
  }
}
