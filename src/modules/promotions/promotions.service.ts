import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class PromotionsService {
  /** Which list of promotions is open; null on all other pages. */
  readonly promotionSubPage$ = new BehaviorSubject<'open' | 'closed' | null>(null);
}
