import { Injectable } from '@angular/core';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { BehaviorSubject } from 'rxjs';

/** The match of the open match page, for the rest of the app. */
@Injectable({ providedIn: 'root' })
export class MatchDetailsStorage {
  /** null while no match page is open. */
  readonly match$ = new BehaviorSubject<MatchApi2 | null>(null);
}
