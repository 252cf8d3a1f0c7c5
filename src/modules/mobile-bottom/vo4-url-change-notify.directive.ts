import { Directive } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { delay, Subject } from 'rxjs';

/** By then the router has changed the address. */
const NOTICE_DELAY = 100;

/** Tells the web-components bundle after each press that the address may have changed. */
@Directive({ selector: '[vo4UrlChangeNotify]', host: { '(click)': 'presses$.next()' } })
export class Vo4UrlChangeNotifyDirective {
  protected readonly presses$ = new Subject<void>();

  constructor() {
    this.presses$
      .pipe(delay(NOTICE_DELAY), takeUntilDestroyed())
      .subscribe(() => window.dispatchEvent(new Event('da3-url-change')));
  }
}
