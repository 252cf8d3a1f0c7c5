import { LocationChangeListener, PathLocationStrategy, PlatformLocation } from '@angular/common';
import { inject, Injectable } from '@angular/core';

/** What lies over the page without an address of its own, such as an open menu. */
export interface PageCover {
  isOpen(): boolean;
  closeUppermost(): void;
}

/** Where the user stands: the page's entry, and how many steps of the page's own they are beyond it. */
interface Place {
  readonly entryNumber: number;
  readonly ownSteps: number;
}

/**
 * Numbers the entries that the app writes into the browser's history, in their order: not every browser tells whether a
 * step through it was one back or forward.
 *
 * A page can take steps of its own, for what lies over it: the way back over one closes what is uppermost, and nobody
 * else hears of it. Once nothing is open, such steps are passed over, and the next page takes the place of the last one.
 */
@Injectable({ providedIn: 'root' })
export class NumberedHistoryStrategy extends PathLocationStrategy {
  private readonly platform = inject(PlatformLocation);
  /** Where the user is. */
  private place: Place = { entryNumber: 0, ownSteps: 0 };
  private address = '';
  /** That of the page when it took its first own step: its entry keeps it, whatever the page is called since. */
  private coveredAddress?: string;

  /** Set where the browser's back button closes it. */
  cover?: PageCover;

  getEntryNumber(): number {
    return this.readPlace().entryNumber;
  }

  override pushState(state: object | null, title: string, url: string, queryParams: string): void {
    const { entryNumber, ownSteps } = this.readPlace();
    const next = { ...state, entryNumber: entryNumber + 1, ownSteps: 0 };
    const hasMoved = this.coveredAddress !== undefined && this.coveredAddress !== this.readAddress();
    if (ownSteps > 0 && !hasMoved && !this.cover?.isOpen()) {
      super.replaceState(next, title, url, queryParams);
    } else {
      super.pushState(next, title, url, queryParams);
    }
    this.findPlace();
  }

  override replaceState(state: object | null, title: string, url: string, queryParams: string): void {
    super.replaceState({ ...state, ...this.readPlace() }, title, url, queryParams);
    this.findPlace();
  }

  /** Has the page take steps of its own until there are so many. */
  takeOwnSteps(count: number): void {
    const { entryNumber, ownSteps } = this.readPlace();
    if (ownSteps === 0 && count > 0) {
      this.coveredAddress = this.readAddress();
    }
    for (let step = ownSteps + 1; step <= count; step++) {
      this.platform.pushState({ ...this.readState(), entryNumber, ownSteps: step }, '', this.readAddress());
    }
    this.findPlace();
  }

  /** Where no page stands before this one, a press that passes over its own steps would lead nowhere. */
  giveBackOwnSteps(): void {
    const { ownSteps } = this.readPlace();
    if (ownSteps > 0 && history.length === ownSteps + 1) {
      this.historyGo(-ownSteps);
    }
  }

  /** Leaves the page, whatever steps of its own it has taken. */
  override back(): void {
    this.historyGo(-1 - this.readPlace().ownSteps);
  }

  override onPopState(listener: LocationChangeListener): void {
    super.onPopState((event) => {
      if (!this.followOwnStep()) {
        listener(event);
      }
    });
  }

  private followOwnStep(): boolean {
    const { place: from, address } = this;
    const to = this.findPlace();
    if (to.entryNumber !== from.entryNumber || to.ownSteps === from.ownSteps) {
      return false;
    }
    const isBack = to.ownSteps < from.ownSteps;
    if (!this.cover?.isOpen()) {
      this.historyGo(isBack ? -1 - to.ownSteps : 1);
    } else if (isBack) {
      // The page may have changed its address since it took the step.
      this.platform.replaceState(this.readState(), '', address);
      this.address = address;
      this.cover.closeUppermost();
    }
    return true;
  }

  private findPlace(): Place {
    this.place = this.readPlace();
    this.address = this.readAddress();
    return this.place;
  }

  /** An entry that another script has written counts as the one from which the user came. */
  private readPlace(): Place {
    const { entryNumber, ownSteps = 0 } = this.readState();
    return entryNumber === undefined ? this.place : { entryNumber, ownSteps };
  }

  private readState(): Partial<Place> {
    return this.getState() ?? {};
  }

  private readAddress(): string {
    const { pathname, search, hash } = this.platform;
    return pathname + search + hash;
  }
}
