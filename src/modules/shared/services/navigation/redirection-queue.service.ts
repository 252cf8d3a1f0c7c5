import { ErrorHandler, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  Event,
  GuardsCheckEnd,
  GuardsCheckStart,
  NavigationCancel,
  NavigationCancellationCode,
  NavigationEnd,
  NavigationError,
  NavigationSkipped,
  NavigationStart,
  Router,
} from '@angular/router';
import { isAppPath, stripTrailingSlash } from '@modules/shared/helpers/address';
import { ModalService } from '@modules/shared/modal/modal.service';
import { PressShield } from '@modules/shared/modal/press-shield';
import { delay, filter, fromEvent, merge, Subject, switchMap, tap } from 'rxjs';
import { ModalExtras, ModalOutletService } from './modal-outlet.service';
import { navigationAnswer } from './navigation-answer';
import { BY_ITSELF } from './new-release.service';
import { RedirectionQueue, RedirectionQueueItem } from './redirection-queue';

/** The app rests this long after a navigation before something opens by itself. */
const PAUSE_AFTER_NAVIGATION = 250;

/** An attempt to open an item. */
interface Opening {
  /** The guards are being asked. A newer navigation now comes from one that refuses and leads elsewhere. */
  isGuarded: boolean;
  /** What keeps the item from opening is a newer navigation, and neither a guard, a missing route nor its own page. */
  isOvertaken: boolean;
  /** Where the user was before. */
  address: string;
}

/**
 * Opens the pages and dialogs that the app shows on its own initiative: one at a time, never over another dialog and
 * never during a navigation. One that can't be opened is dropped. The bar that offers an update gives way to all others.
 */
@Injectable({ providedIn: 'root' })
export class RedirectionQueueService {
  private readonly router = inject(Router);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly modalOutlet = inject(ModalOutletService);
  private readonly modals = inject(ModalService);
  private readonly shield = inject(PressShield);

  private readonly queue = new RedirectionQueue();
  /** The dialog that the queue opened last, until the user leaves it. */
  private currentItem?: RedirectionQueueItem;
  private opening?: Opening;
  /** A dialog without an address is open: that it closes is no navigation. */
  private readonly dialogShown$ = new Subject<void>();

  constructor() {
    this.router.events
      .pipe(
        tap((event) => this.trace(event)),
        filter(
          (event) =>
            event instanceof NavigationEnd ||
            event instanceof NavigationCancel ||
            event instanceof NavigationError ||
            event instanceof NavigationSkipped,
        ),
        delay(PAUSE_AFTER_NAVIGATION),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.openNext());
    merge(fromEvent(window, 'onAppResume'), this.dialogShown$.pipe(switchMap(() => this.modals.whenFree$)))
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.openNext());
  }

  /** Waits for its turn. What waits or is shown under the same path already isn't taken again. */
  addToQueue(path: string, outlet: 'modal' | '' = '', params: object = {}, extras: ModalExtras = {}): void {
    const item = new RedirectionQueueItem(stripTrailingSlash(path), outlet, params, extras);
    if (this.canOpen(item) && !this.queue.hasItem(item) && !this.isShown(item)) {
      this.queue.insertItem(item);
    }
    this.openNext();
  }

  /**
   * Opens at once, also in place of another dialog. One that the queue has opened comes back afterwards. What is shown
   * under the same path already stays as it is.
   */
  addToQueueAndForceRedirection(
    path: string,
    outlet: 'modal' | '' = '',
    params: object = {},
    extras: ModalExtras = {},
  ): void {
    const item = new RedirectionQueueItem(path, outlet, params, extras);
    if (this.canOpen(item) && !this.isShown(item)) {
      this.queue.removePath(item);
      this.queue.insertItem(item, true);
      this.openUrgent();
    }
  }

  /** The open dialog has done its work: it doesn't come back after the one that takes its place. */
  finishCurrent(): void {
    this.currentItem = undefined;
  }

  /** The user has gone, or somebody else has come: what waits is about a person who doesn't see it any more. */
  forgetUser(): void {
    this.queue.removeItemsOfUser();
    if (!this.currentItem?.isUpdateBar) {
      this.currentItem = undefined;
    }
  }

  private trace(event: Event): void {
    if (event instanceof NavigationStart) {
      this.currentItem = undefined;
    } else if (this.opening && (event instanceof GuardsCheckStart || event instanceof GuardsCheckEnd)) {
      this.opening.isGuarded = event instanceof GuardsCheckStart;
    } else if (this.opening && event instanceof NavigationCancel) {
      const isOvertaken = event.code === NavigationCancellationCode.SupersededByNewNavigation;
      // The address changes just before the page is created, which may lead on by itself.
      const isCreated = this.router.url !== this.opening.address;
      this.opening.isOvertaken = isOvertaken && !this.opening.isGuarded && !isCreated;
    }
  }

  private canOpen({ isModal, path }: RedirectionQueueItem): boolean {
    return isModal || isAppPath(path);
  }

  private isShown({ path }: RedirectionQueueItem): boolean {
    const dialog = this.router.parseUrl(this.router.url).root.children['modal'];
    return this.currentItem?.path === path || !!dialog?.segments.some((segment) => segment.path === path);
  }

  /** Nothing opens over the page that leads out of the app. */
  private getNext(): RedirectionQueueItem | undefined {
    return this.router.url.includes('in-app-browser') ? undefined : this.queue.getItem(0);
  }

  private openNext(): void {
    const isFree =
      !this.opening &&
      (!this.currentItem || this.currentItem.isUpdateBar) &&
      !this.router.currentNavigation() &&
      !this.modalOutlet.isPageCovered() &&
      this.router.url !== '/';
    const next = this.getNext();
    if (isFree && next && this.modals.isFree()) {
      void this.open(next, BY_ITSELF);
    } else if (isFree && next) {
      this.dialogShown$.next();
    }
  }

  private openUrgent(): void {
    const next = this.getNext();
    if (next) {
      if (this.currentItem) {
        this.queue.insertItem(this.currentItem, true);
      }
      void this.open(next);
    }
  }

  private async open(item: RedirectionQueueItem, info?: typeof BY_ITSELF): Promise<void> {
    if (this.opening) {
      this.opening.isOvertaken = true;
    }
    const opening: Opening = { isGuarded: false, isOvertaken: true, address: this.router.url };
    this.opening = opening;
    const navigate = () => {
      this.shield.announceSurprise();
      opening.isOvertaken = false;
      opening.address = this.router.url;
      return this.navigate(item, info);
    };
    const isOpen = await (item.isModal ? this.modalOutlet.closeFirst(navigate, item.extras) : navigate());
    if (isOpen && item.isModal) {
      this.keepOpen(item);
    }
    if (isOpen || !opening.isOvertaken) {
      this.queue.removeItem(item);
    }
    if (this.opening === opening) {
      this.opening = undefined;
    }
  }

  private keepOpen(dialog: RedirectionQueueItem): void {
    if (this.queue.hasItem(dialog)) {
      this.currentItem = dialog;
    } else {
      // The user whom it is about has gone while it loaded.
      void this.modalOutlet.close();
    }
  }

  private navigate({ path, isModal, params, extras }: RedirectionQueueItem, info?: string): Promise<boolean> {
    return isModal
      ? this.modalOutlet.open([...path.split('/'), params], { ...extras, info })
      : navigationAnswer(this.router.navigateByUrl(path, extras), this.errorHandler);
  }
}
