import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { ResultsService } from '@modules/core/api/results/results.service';
import { filter } from 'rxjs';

/** For the constructor of a page: what could not load is asked for again as soon as the network is back. */
export function retryResults(ask: () => void): void {
  const results = inject(ResultsService);
  inject(OfferRefreshService)
    .refresh$.pipe(
      filter(() => results.hasFailed),
      takeUntilDestroyed(),
    )
    .subscribe(ask);
}
