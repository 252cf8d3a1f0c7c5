import { computed, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map, Observable } from 'rxjs';
import { isListReady } from './is-list-ready';

/**
 * For a field of a list: what `list$` gives, once it can be drawn and belongs to the wanted league or region. While that
 * one loads, the engine keeps the matches of the former.
 */
export function listOf<List>(
  wantedId: Signal<number | null | undefined>,
  updater: { readonly loadedLeagueId?: number },
  list$: Observable<List>,
): Signal<List | undefined> {
  const isReady = isListReady();
  const loaded = toSignal(list$.pipe(map((list) => ({ list, id: updater.loadedLeagueId }))));
  return computed(() => (isReady() && loaded()?.id === wantedId() ? loaded()?.list : undefined));
}
