import { NavigationStart, Router } from '@angular/router';
import { filter, fromEvent, merge, take, timer } from 'rxjs';

/** By then the page has come, or won't. */
const LIMIT = 10_000;
const OWN_MOVES = ['wheel', 'touchstart', 'pointerdown', 'keydown'];

/**
 * Shows a part of the page as a browser does. The part may come after the page, and move while more comes above it:
 * the page follows it until the user takes over.
 */
export function showPart(document: Document, router: Router, name: string): void {
  const show = (): void => {
    const part = document.getElementById(name) ?? document.getElementsByName(name)[0];
    // The header covers the top of the page.
    part?.style.setProperty('scroll-margin-top', 'calc(var(--kv-header) + var(--kv-safe-top))');
    part?.scrollIntoView();
  };
  show();
  const growth = new ResizeObserver(show);
  growth.observe(document.body);
  const leaves$ = router.events.pipe(filter((event) => event instanceof NavigationStart));
  merge(leaves$, timer(LIMIT), ...OWN_MOVES.map((move) => fromEvent(document, move, { passive: true })))
    .pipe(take(1))
    .subscribe(() => growth.disconnect());
}
