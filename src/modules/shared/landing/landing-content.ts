import { inject, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { catchError, EMPTY, map, Observable } from 'rxjs';
import { entriesOf, isObject } from '../helpers/pure-utils';
import { NavigationService } from '../services/navigation/navigation.service';

/**
 * What a landing page shows: the first entry of its file, null while the editors have left that blank, and undefined
 * until it has come. A file that can't be read leads home.
 */
export function injectLandingContent<Content>(
  name: string,
  file$: Observable<unknown>,
): Signal<Content | null | undefined> {
  const navigation = inject(NavigationService);
  return toSignal(
    file$.pipe(
      map((file) => (entriesOf(file, isObject)[0] as Content | undefined) ?? null),
      catchError((error: unknown) => {
        console.error(`${name} error:`, error);
        void navigation.navigateToHomePage();
        return EMPTY;
      }),
    ),
  );
}
