import { inject, Injectable } from '@angular/core';
import { FullscreenService } from '@modules/shared/device/fullscreen.service';
import { BehaviorSubject, Observable, Subject, take, tap } from 'rxjs';

/** Whether the panoramic view is on. */
@Injectable({ providedIn: 'root' })
export class ScenicService {
  private readonly fullscreen = inject(FullscreenService);
  private readonly isScenicView = new BehaviorSubject(false);

  readonly isScenicView$ = this.isScenicView.asObservable();
  /** Whether the panel stands open in which another match is chosen. */
  readonly isChangeMatchVisible$ = new BehaviorSubject(false);
  /** The view's close button. */
  readonly exit$ = new Subject<true>();

  /** The device's full screen follows only when somebody subscribes to the answer. */
  toggle(value?: boolean): Observable<boolean> {
    if (value !== undefined) {
      this.isScenicView.next(value);
    }
    return this.isScenicView.pipe(
      take(1),
      tap((isOn) => {
        this.fullscreen
          .toggleFullscreen(isOn)
          .catch((error: unknown) => console.warn('the browser refused to change full screen', error));
      }),
    );
  }
}
