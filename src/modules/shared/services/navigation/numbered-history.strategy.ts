import { PathLocationStrategy } from '@angular/common';
import { Injectable } from '@angular/core';

/**
 * Numbers the entries that the app writes into the browser's history, in their order: not every browser tells whether a
 * step through it was one back or forward.
 */
@Injectable({ providedIn: 'root' })
export class NumberedHistoryStrategy extends PathLocationStrategy {
  private lastNumber = 0;

  /** That of the current entry. One that another script has written counts as the entry from which the user came. */
  getEntryNumber(): number {
    const state = this.getState() as { readonly entryNumber?: number } | null;
    this.lastNumber = state?.entryNumber ?? this.lastNumber;
    return this.lastNumber;
  }

  override pushState(state: object | null, title: string, url: string, queryParams: string): void {
    super.pushState({ ...state, entryNumber: this.getEntryNumber() + 1 }, title, url, queryParams);
  }

  override replaceState(state: object | null, title: string, url: string, queryParams: string): void {
    super.replaceState({ ...state, entryNumber: this.getEntryNumber() }, title, url, queryParams);
  }
}
