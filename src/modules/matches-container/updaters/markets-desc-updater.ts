import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MarketsGlobalRequester } from '@modules/core/api-repository/markets-global-requester.service';
import { mergeMap } from 'rxjs';
import { MarketsUpdater } from './markets-updater';

/** Has the names of the markets loaded that the socket adds to a screen, or moves to another line. */
@Injectable()
export class MarketsDescUpdater {
  private readonly destroyRef = inject(DestroyRef);
  private readonly markets = inject(MarketsUpdater);
  private readonly requester = inject(MarketsGlobalRequester);

  init(): void {
    this.markets.missingMarketDesc$
      .pipe(
        mergeMap((id) => this.requester.keepRenewing(id)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe();
  }
}
