import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

/** Whether a page is still loading what it shows: the page itself tells. */
@Injectable({ providedIn: 'root' })
export class IsLoadingService {
  readonly isLoading$ = new BehaviorSubject(false);
}
