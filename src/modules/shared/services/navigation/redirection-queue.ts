import { ModalExtras } from './modal-outlet.service';

/** Dialogs about the app itself, whoever uses it. All others are for the user for whom they were queued. */
const DIALOGS_FOR_EVERYBODY = ['app-update-modal'];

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

  get isForEverybody(): boolean {
    return DIALOGS_FOR_EVERYBODY.includes(this.path);
  }
}

/** What waits, the next one first: dialogs before pages, and each in the order in which it came. */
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
      this.items = [...items.filter(({ isModal }) => isModal), ...items.filter(({ isModal }) => !isModal)];
    }
  }

  removeItem(item: RedirectionQueueItem): void {
    this.items = this.items.filter((one) => one !== item);
  }

  removePath({ path }: RedirectionQueueItem): void {
    this.items = this.items.filter((one) => one.path !== path);
  }

  removeItemsOfUser(): void {
    this.items = this.items.filter(({ isForEverybody }) => isForEverybody);
  }

  /** Whether something waits under the same path, with whatever parameters. */
  hasItem({ path }: RedirectionQueueItem): boolean {
    return this.items.some((one) => one.path === path);
  }
}
