import { Injectable, signal } from '@angular/core';
import { MatchesGroup } from '@modules/matches-list/services/classic-match-groups';
import { Subject } from 'rxjs';

/** What list, crawl and menu of the conference view tell each other; they know nothing else of one another. */
@Injectable({ providedIn: 'root' })
export class TvConferenceViewService {
  /** The place of the sport that crosses the middle of the screen. The same one may be told again. */
  readonly activeGroupIndexChangedSubject$ = new Subject<number>();
  /** Rows have come or gone, in any list of a shop's screen. */
  readonly tvMatchesListDomChangeSubject$ = new Subject<void>();
  /** The sports of the list on screen, in its order. */
  readonly groups = signal<readonly MatchesGroup[]>([]);

  changeGroup(index: number): void {
    this.activeGroupIndexChangedSubject$.next(index);
  }
}
