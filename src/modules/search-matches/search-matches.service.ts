import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

/** Opens and closes the match search. Who opens it first starts the navigation that puts it into the address. */
@Injectable({ providedIn: 'root' })
export class SearchMatchesService {
  readonly searchMatchesVisible$ = new Subject<boolean>();
}
