import { Injectable } from '@angular/core';
import { BehaviorSubject, Observable, of } from 'rxjs';

export type Orientation = 'portrait' | 'landscape';

/** Browsers that can't lock the orientation have no `lock`, and old ones not even the interface. */
type LockableOrientation = Partial<ScreenOrientation> & { lock?(orientation: Orientation): Promise<void> };

/** Which way up the screen is held, and may be. */
@Injectable({ providedIn: 'root' })
export class OrientationService {
  /** The orientation that was locked last. */
  readonly orientation$ = new BehaviorSubject<Orientation>('portrait');
  readonly isLockAvailable$: Observable<boolean> = of(typeof this.screenOrientation?.lock === 'function');

  get isPortrait(): boolean {
    return !!this.screenOrientation?.type?.includes('portrait');
  }

  /** Fails when the device refuses the lock or has none. */
  lockPortrait(): Promise<void> {
    return this.lock('portrait');
  }

  /** Fails when the device refuses the lock or has none. */
  lockLandscape(): Promise<void> {
    return this.lock('landscape');
  }

  private get screenOrientation(): LockableOrientation | undefined {
    return screen.orientation;
  }

  private async lock(orientation: Orientation): Promise<void> {
    if (!this.screenOrientation?.lock) {
      throw new Error('The orientation of this screen cannot be locked.');
    }
    await this.screenOrientation.lock(orientation);
    this.orientation$.next(orientation);
  }
}
