import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

export type RateFormat = 'decimal' | 'fractional' | 'american';

/** In which form odds are written. Whoever changes it pushes the new form into `type`. */
@Injectable({ providedIn: 'root' })
export class RateService {
  readonly type = new BehaviorSubject<RateFormat>('decimal');
}
