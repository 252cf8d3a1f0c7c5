import { filter, fromEvent, map, merge, Observable, of } from 'rxjs';

/** The browser's offer to install the app. It can be shown once. */
export interface InstallPrompt extends Event {
  readonly userChoice: Promise<{ readonly outcome: 'accepted' | 'dismissed' }>;
  prompt(): Promise<unknown>;
}

const ANNOUNCEMENT = 'beforeinstallprompt';

let early: InstallPrompt | undefined;

// Browsers may announce it before the app has started.
window.addEventListener(ANNOUNCEMENT, (event) => (early = withhold(event)), { once: true });

/** Each offer, in place of the browser's own banner. */
export function installPrompts(): Observable<InstallPrompt> {
  const missed = early;
  early = undefined;
  return merge(of(missed), fromEvent(window, ANNOUNCEMENT).pipe(map(withhold))).pipe(
    filter((prompt) => prompt !== undefined),
  );
}

function withhold(event: Event): InstallPrompt {
  event.preventDefault();
  return event as InstallPrompt;
}
