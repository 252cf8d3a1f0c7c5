import { Injectable } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';

/** The widgets of the start page that the splash screen waits for. */
export const SPLASH_WIDGETS = [
  'Betslip',
  'LivePromoSingle',
  'PrematchPromoSingle',
  'PrematchPromoList',
  'TopFiveLive',
  'SoonPre',
  'TopFive',
  'SidebarSportsLive',
  'SidebarSportsPrematches',
] as const;

export type SplashWidget = (typeof SPLASH_WIDGETS)[number];
/** "TopFiveIsInDOM": the widget stands in the page. "TopFiveReady": its first content is in place. */
type SplashFlag = `${SplashWidget}${'IsInDOM' | 'Ready'}`;

type SplashFlags = { readonly [Flag in SplashFlag as `set${Flag}`]: (value: boolean) => void } & {
  readonly [Flag in SplashFlag as `get${Flag}`]: () => Observable<boolean>;
};

const SplashFlags = class {
  constructor() {
    for (const flag of SPLASH_WIDGETS.flatMap((widget) => [`${widget}IsInDOM`, `${widget}Ready`])) {
      const state$ = new BehaviorSubject(false);
      Object.assign(this, {
        [`set${flag}`]: (value: boolean) => state$.next(value),
        [`get${flag}`]: () => state$.asObservable(),
      });
    }
  }
} as new () => SplashFlags;

/**
 * Where the widgets of the start page report to. Every flag has two operations, named by set or get and the flag:
 * `setTopFiveReady` and `getTopFiveReady`.
 */
@Injectable({ providedIn: 'root' })
export class SplashLoaderService extends SplashFlags {}
