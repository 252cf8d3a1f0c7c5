import { Injectable, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Subject } from 'rxjs';
import { TvMainTab } from './tv-main-tab.enum';

/** Whose turn it is on the main screen. Whoever comes back to it goes on from there. */
@Injectable({ providedIn: 'root' })
export class TvMainViewService {
  readonly tabsOrder: readonly TvMainTab[] = [TvMainTab.Live, TvMainTab.Soon, TvMainTab.Top];
  readonly activeTabChangedSubject$ = new Subject<TvMainTab>();
  readonly activeTab = toSignal(this.activeTabChangedSubject$, { initialValue: TvMainTab.Live });
  /** The second screen of a terminal shows one round, without results. Once true, it stays so until the next start. */
  readonly fromTerminalTopDisplay = signal(false);

  setNextTab(): void {
    const { tabsOrder } = this;
    this.activeTabChangedSubject$.next(tabsOrder[(tabsOrder.indexOf(this.activeTab()) + 1) % tabsOrder.length]!);
  }
}
