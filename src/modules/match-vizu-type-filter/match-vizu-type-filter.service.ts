import { inject, Injectable } from '@angular/core';
import { Params } from '@angular/router';
import { MatchVizuType } from '@modules/shared/enums/match-vizu-type.enum';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchVisuStreamHelper } from '@modules/visualizations/match-visu-stream-helper.service';
import { ReplaySubject } from 'rxjs';

/** Narrows live matches to those that can be watched. The choice stands in the address. */
@Injectable({ providedIn: 'root' })
export class MatchVizuTypeFilterService {
  private readonly helper = inject(MatchVisuStreamHelper);

  readonly queryParamNames: Readonly<Record<string, MatchVizuType>> = {
    matchTvFilter: MatchVizuType.tv,
    matchTwitchFilter: MatchVizuType.twitch,
    matchVizuFilter: MatchVizuType.vizu,
  };
  /** Which filter buttons are on. */
  readonly activeFilters: Record<MatchVizuType, boolean> = { vizu: false, twitch: false, tv: false };
  readonly shouldBeVisible$ = new ReplaySubject<boolean>(1);

  private readonly tests: Readonly<Record<MatchVizuType, (match: MatchApi2) => boolean>> = {
    vizu: (match) => this.helper.hasMatchAnyVisu(match),
    twitch: (match) => this.helper.hasMatchTwitch(match),
    tv: (match) => this.helper.hasTvStream(match) || this.helper.hasMatchYouTube(match),
  };

  /** Matches that can be watched in one of the ways that the address asks for; all when it asks for none. */
  filterMatches([queryParams, matches]: readonly [Params, readonly MatchApi2[]]): readonly MatchApi2[] {
    const tests = Object.entries(this.queryParamNames)
      .filter(([name]) => queryParams[name])
      .map(([, type]) => this.tests[type]);
    return tests.length > 0 ? matches.filter((match) => tests.some((test) => test(match))) : matches;
  }
}
