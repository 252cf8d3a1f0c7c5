import { Injectable } from '@angular/core';
import { Observable, Subject } from 'rxjs';

/** Which view the live section shows: pages announce their own, and the frame follows. So far only a match's page does. */
@Injectable({ providedIn: 'root' })
export class LiveService {
  readonly isLiveCalendar$ = new Subject<boolean>();
  readonly isConferenceView$ = new Subject<boolean>();
  readonly isSingleMatchView$ = new Subject<boolean>();

  setIsLiveCalendar(isShown: boolean): void {
    this.isLiveCalendar$.next(isShown);
  }

  isLiveCalendar(): Observable<boolean> {
    return this.isLiveCalendar$.asObservable();
  }

  setIsConferenceView(isShown: boolean): void {
    this.isConferenceView$.next(isShown);
  }

  isConferenceView(): Observable<boolean> {
    return this.isConferenceView$.asObservable();
  }
}
