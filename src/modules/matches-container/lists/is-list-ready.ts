import { inject, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Loader } from '@modules/core/loading/loader';
import { combineLatest, delay, filter, map, merge } from 'rxjs';
import { MatchesDataProvider } from '../engine/matches-data-provider';

/** How long loaded matches wait for the columns, without which a row can't show its odds. */
const COLUMNS_WAIT = 1000;

/** For a field of a list: whether its engine holds what is to be shown, and all that the first drawing needs. */
export function isListReady(): Signal<boolean> {
  const provider = inject(MatchesDataProvider);
  const isDataLoaded$ = provider.isDataLoaded();
  const hasColumns$ = merge(
    provider.getPrimaryColumnsConfig(),
    isDataLoaded$.pipe(filter(Boolean), delay(COLUMNS_WAIT)),
  );
  return toSignal(
    combineLatest([isDataLoaded$, inject(Loader).isOutdated$, hasColumns$]).pipe(
      map(([isDataLoaded, isOutdated]) => isDataLoaded && !isOutdated),
    ),
    { initialValue: false },
  );
}
