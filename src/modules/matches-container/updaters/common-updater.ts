import { Injectable } from '@angular/core';
import { NEVER, Observable } from 'rxjs';

/** Tells the updaters of one list when to follow the sockets. */
@Injectable()
export class CommonUpdater {
  /** The app is active, now or again. */
  doStart(): Observable<void> {
    return NEVER;
  }

  /** The app is in the background, or the list is gone. */
  doStop(): Observable<void> {
    return NEVER;
  }
}
