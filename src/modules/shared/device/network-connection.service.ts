import { Injectable } from '@angular/core';
import { fromEvent, map, merge, Observable } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class NetworkConnectionService {
  /** Tells of each change; `navigator.onLine` knows how it stands now. */
  readonly isConnected$: Observable<boolean> = merge(
    fromEvent(window, 'online').pipe(map(() => true)),
    fromEvent(window, 'offline').pipe(map(() => false)),
  );
}
