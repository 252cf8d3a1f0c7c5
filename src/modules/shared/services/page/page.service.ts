import { Injectable } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';

const RIGHT_SIDEBAR_WITHOUT_BETSLIP: readonly (string | undefined)[] = [
  'payments',
  'my-bets',
  'settings',
  'results-center',
  'virtual',
  'virtual-sports',
  'my-bonuses',
  '/daily-reports',
  'kr-points',
  'profile',
  'my-documents',
  'bonuses',
  'inbox',
  'games',
];

/** What the shown page says about itself, and what may stand beside it. */
@Injectable({ providedIn: 'root' })
export class PageService {
  /** The section of the current route; nothing on a route that names none. */
  subPage: string | undefined;
  /** Whether a match of the panoramic view covers the page. */
  isPanorama = false;

  private readonly isDepositPageView = new BehaviorSubject(false);
  private readonly isWithdrawPageView = new BehaviorSubject(false);

  /** The name of the colour in which the footer's pictures are drawn. */
  get colorSrcPath(): string {
    return this.isPanorama ? 'pink' : this.subPage === 'esport' ? 'esport' : 'yellow';
  }

  betslipVisible(): boolean {
    return !RIGHT_SIDEBAR_WITHOUT_BETSLIP.includes(this.subPage);
  }

  leftSidebarVisible(): boolean {
    return this.subPage !== 'kr-points';
  }

  /** Whether the left side shows the sports. */
  sportsgroupVisible(): boolean {
    return this.subPage !== 'settings';
  }

  isResultsCenter(): boolean {
    return this.subPage === 'results-center';
  }

  isResultsCenterOrVirtual(): boolean {
    return this.isResultsCenter() || this.subPage === 'virtual';
  }

  isDepositPage(): Observable<boolean> {
    return this.isDepositPageView.asObservable();
  }

  isWithdrawPage(): Observable<boolean> {
    return this.isWithdrawPageView.asObservable();
  }

  setUpDepositPageView(shown: boolean): void {
    this.isDepositPageView.next(shown);
  }

  setUpWithdrawPageView(shown: boolean): void {
    this.isWithdrawPageView.next(shown);
  }
}
