import { DOCUMENT, inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { FullPackageApi2 } from '@modules/core/api-providers/full-package-api2';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { RecommendationsRepository } from '@modules/core/api-repository/recommendations-repository.service';
import { SportsGroupsRepository } from '@modules/core/api-repository/sports-groups-repository.service';
import { CLASSIC_OFFER } from '@modules/core/api/classic-offer';
import { EarlyRequests } from '@modules/shared/helpers/early-requests';
import { isHomePage } from '@modules/shared/helpers/is-home-page';
import { Observable, take } from 'rxjs';
import { sportMatchesCode } from '../sport-matches-code';

/** Of all sports together. */
const MATCHES_LIMIT = 100;

/** The live matches of the home page. A visit that begins there asks for them before the page exists. */
@Injectable({ providedIn: 'root' })
export class TopLivePackage {
  private readonly matches = inject(MatchesRepository);
  private readonly classic = inject(CLASSIC_OFFER);
  private readonly sportsGroups = inject(SportsGroupsRepository);
  private readonly recommendations = inject(RecommendationsRepository);
  private readonly environment = inject(EnvironmentHelper).environment;
  private readonly location = inject(DOCUMENT).location;

  private readonly early = new EarlyRequests<'package', FullPackageApi2>();

  askEarly(): void {
    if (!isHomePage(this.location)) {
      return;
    }
    // Whoever needs the answers hears of failures.
    const ignoreFailure = { error: () => undefined };
    if (this.classic) {
      // The lists of the first generation are no part of the first script.
      sportMatchesCode.load();
      this.classic.matches.requestTopLiveEarly(this.environment.topLiveEventsLimit);
    } else {
      this.early.send('package', this.request());
      this.sportsGroups.primaryColumnConfigsForAllDisciplines$.subscribe(ignoreFailure);
    }
    // What is promoted comes first: known later, it would move the matches under the user's finger.
    this.recommendations.getRecommendationsBySubcategory().pipe(take(1)).subscribe(ignoreFailure);
  }

  /** A fresh package at each call; the early one serves once. */
  get(): Observable<FullPackageApi2> {
    return this.early.get('package', this.request());
  }

  private request(): Observable<FullPackageApi2> {
    return this.matches.getTopLiveMatchesPackage(MATCHES_LIMIT);
  }
}
