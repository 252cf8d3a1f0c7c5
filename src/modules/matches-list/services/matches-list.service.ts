import { inject, Injectable } from '@angular/core';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { ChannelParameter } from '@modules/core/api/classic/websocket-messages';
import { Match } from '@modules/shared/models/match';
import { Observable, of } from 'rxjs';
import { DateBound, MatchesListOptions } from '../matches-list-options';

const ROOT_ID = 1;
const FOOTBALL_ID = 5;
const TENNIS_ID = 10;
const VOLLEYBALL_ID = 71;
/** The channel of the most important live matches. */
const LIVE = 'live';

/** What a first-generation list asks the server for, and where it hears of changes. */
@Injectable({ providedIn: 'root' })
export class MatchesListService {
  private readonly matches = inject(MatchesService);

  /** A new request at each subscription; none for a list without sports groups. */
  getDefaultDataMatches(options: MatchesListOptions): Observable<Match[]> {
    const { top, limit, isLive, sportsGroupsId, dateFrom, dateTo } = options;
    if (this.getChannels(options).length === 0) {
      return of([]);
    }
    return top
      ? this.matches.requestTopMatches(limit, isLive)
      : this.matches.requestMatches(sportsGroupsId, isLive, readBound(dateFrom), readBound(dateTo));
  }

  getChannels({ isLive, top, limit, sportsGroupsId, parentId = ROOT_ID }: MatchesListOptions): ChannelParameter[] {
    if (isLive) {
      return [limit ? LIVE : parentId];
    }
    if (sportsGroupsId && sportsGroupsId[0] !== parentId) {
      return [...sportsGroupsId];
    }
    return top ? [FOOTBALL_ID, TENNIS_ID, VOLLEYBALL_ID] : [parentId];
  }
}

function readBound(bound: DateBound = ''): string {
  return typeof bound === 'string' ? bound : bound();
}
