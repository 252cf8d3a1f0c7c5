import { Injectable } from '@angular/core';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { BehaviorSubject, Observable } from 'rxjs';

/** The sports tree of the first-generation offer. */
@Injectable({ providedIn: 'root' })
export class SportsGroupsService {
  private readonly sportsGroupsFlattenedSubject$ = new BehaviorSubject<readonly SportsGroup[]>([]);

  /** All groups in one list, each before its children; empty until the tree has come. */
  getFlattenedData(): Observable<readonly SportsGroup[]> {
    return this.sportsGroupsFlattenedSubject$.asObservable();
  }
}
