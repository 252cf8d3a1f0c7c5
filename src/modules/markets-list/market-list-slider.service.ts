import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

/** By it pages ask all sliders to stand on the line of their row again. */
@Injectable({ providedIn: 'root' })
export class MarketListSliderService {
  readonly shouldBeTriggered$ = new Subject<void>();
}
