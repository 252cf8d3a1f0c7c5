import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

/** Which view the live section shows: pages announce their own, and the frame follows. */
@Injectable({ providedIn: 'root' })
export class LiveService {
  readonly isSingleMatchView$ = new Subject<boolean>();
}
