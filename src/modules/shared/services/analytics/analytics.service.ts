import { Injectable } from '@angular/core';

/** Reports what users do to the operator's statistics. */
@Injectable({ providedIn: 'root' })
export class AnalyticsService {
  /** Called once, by the frame. */
  initSubscriptions(): void {
    // Nothing is reported yet.
  }
}
