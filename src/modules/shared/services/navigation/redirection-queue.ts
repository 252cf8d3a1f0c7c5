import { UPDATE_BAR } from './has-dialog';
import { ModalExtras } from './modal-outlet.service';

/** A page or dialog that waits for its turn. */
export class RedirectionQueueItem {
  constructor(
    readonly path: string,
    /** "modal" for a dialog; empty for a page. */
    readonly outlet: 'modal' | '',
    readonly params: object,
    readonly extras: ModalExtras,
  ) {}

  get isModal(): boolean {
    return this.outlet === 'modal';
  }

  /** That one is for everybody who uses the app. All others are for the user for whom they were queued. */
  get isUpdateBar(): boolean {
    return this.path === UPDATE_BAR;
  }
}

/**
 * What waits, the next one first: dialogs before pages, and each in the order in which it came. The bar comes last, since
 * whatever follows takes its place.
 */
export class RedirectionQueue {
  private items: readonly RedirectionQueueItem[] = [];

  getItem(index: number): RedirectionQueueItem | undefined {
    return this.items[index];
  }

  insertItem(item: RedirectionQueueItem, toFront = false): void {
    if (toFront) {
      this.items = [item, ...this.items];
    } else {
      const items = [...this.items, item];
      const bar = items.filter(({ isUpdateBar }) => isUpdateBar);
      const dialogs = items.filter(({ isModal, isUpdateBar }) => isModal && !isUpdateBar);
      this.items = [...dialogs, ...items.filter(({ isModal }) => !isModal), ...bar];
    }
  }

  removeItem(item: RedirectionQueueItem): void {
    this.items = this.items.filter((one) => one !== item);
  }

  removePath({ path }: RedirectionQueueItem): void {
    this.items = this.items.filter((one) => one.path !== path);
  }

  removeItemsOfUser(): void {
    this.items = this.items.filter(({ isUpdateBar }) => isUpdateBar);
  }

  /** Whether something waits under the same path, with whatever parameters. */
  hasItem({ path }: RedirectionQueueItem): boolean {
    return this.items.some((one) => one.path === path);
  }
}
