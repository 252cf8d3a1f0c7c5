import { DOCUMENT, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { keptOnDevice } from '@modules/shared/services/storage/browser-storage';
import { BehaviorSubject, filter, fromEvent, interval } from 'rxjs';
import { GEO_BLOCKING_CONFIG } from './geo-blocking-config';
import { isInsideArea } from './is-inside-area';

/** The device's mark that the last request for the position succeeded. */
const STORAGE_KEY = 'geolocationAvailable';
const RETRY_DELAY = 5000;
const POSITION_OPTIONS: PositionOptions = { maximumAge: 0, timeout: 30000, enableHighAccuracy: true };

/** The gate that closes outside the areas where the app may be used. */
@Injectable({ providedIn: 'root' })
export class GeoBlockingService {
  private readonly config = inject(GEO_BLOCKING_CONFIG);
  private readonly document = inject(DOCUMENT);
  private retry?: ReturnType<typeof setTimeout>;

  readonly blockApp$ = new BehaviorSubject(true);
  /** Whether the last position that was found is allowed. */
  readonly available$ = new BehaviorSubject(true);
  /** Whether the last request for the position succeeded. */
  readonly geolocationAvailable$ = new BehaviorSubject(false);

  constructor() {
    if (!this.doYouNeedToCheckTheLocation()) {
      this.blockApp$.next(false);
      return;
    }
    fromEvent(this.document, 'touchmove', { passive: false })
      .pipe(
        filter(() => this.blockApp$.value),
        takeUntilDestroyed(),
      )
      .subscribe((event) => event.preventDefault());
    interval(this.config.checkLocationInterval)
      .pipe(
        filter(() => this.geolocationAvailable$.value),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.checkCurrentPosition());
    // A user who has never allowed it is first told what the position is for.
    if (keptOnDevice.get(STORAGE_KEY) === 'true') {
      this.checkCurrentPosition();
    }
  }

  checkCurrentPosition(): void {
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => this.handlePosition(coords),
      (error) => this.handleFailure(error),
      POSITION_OPTIONS,
    );
  }

  private doYouNeedToCheckTheLocation(): boolean {
    return this.config.allow.length > 0;
  }

  private handlePosition({ longitude, latitude }: GeolocationCoordinates): void {
    const isAllowed = isInsideArea([longitude, latitude], this.config.allow);
    clearTimeout(this.retry);
    this.geolocationAvailable$.next(true);
    this.blockApp$.next(!isAllowed);
    this.available$.next(isAllowed);
    keptOnDevice.set(STORAGE_KEY, 'true');
  }

  private handleFailure(error: GeolocationPositionError): void {
    console.error(error);
    clearTimeout(this.retry);
    this.retry = setTimeout(() => this.checkCurrentPosition(), RETRY_DELAY);
    this.blockApp$.next(!this.config.allowIfDeny);
    this.geolocationAvailable$.next(false);
    keptOnDevice.set(STORAGE_KEY, 'false');
  }
}
