import { inject, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { Loader } from '@modules/core/loading/loader';
import { interval, map } from 'rxjs';

/** In milliseconds: prices are trusted for so long while nobody tells of their changes. Lists ask anew every minute. */
const TRUSTED_TIME = 65_000;
const CHECK_INTERVAL = 1000;

/**
 * For who shows a list on a shop's screen: whether its odds have to look suspended, until its `Loader` has fresh ones.
 * Nobody stands there to see that the network is away.
 */
export function injectOldOdds(): Signal<boolean> {
  const offer = inject(OfferRefreshService);
  const loader = inject(Loader);
  let knownAt = performance.now();
  let wasConnected = false;
  let lostAt = -Infinity;
  const check = (): boolean => {
    const now = performance.now();
    const { isConnected, reopenedAt } = offer;
    if (wasConnected && !isConnected) {
      lostAt = now;
    }
    wasConnected ||= isConnected;
    // What has changed during a loss is told by lists alone that were asked for since: often in the moment of the return.
    if (isConnected && loader.askedAt >= Math.max(lostAt, reopenedAt)) {
      knownAt = now;
    } else if (loader.askedAt > knownAt && loader.askedAt < now) {
      knownAt = loader.askedAt;
    }
    return now - knownAt > TRUSTED_TIME;
  };
  return toSignal(interval(CHECK_INTERVAL).pipe(map(check)), { initialValue: false });
}
