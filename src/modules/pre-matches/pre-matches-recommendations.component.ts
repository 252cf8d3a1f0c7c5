import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FoldedGroups } from '@modules/matches-container/folded-groups';
import { LeagueToggleComponent } from '@modules/matches-container/widgets/league-toggle/league-toggle.component';
import { RecommendationsShared } from '@modules/sports-groups-container/recommendations/recommendations-shared.service';
import { RecommendedCompetition } from '@modules/sports-groups-container/recommendations/recommended-competition';
import { map } from 'rxjs';
import { RecommendedMatchesComponent } from './recommended-matches.component';

/** The leagues and matches that the operator recommends, in groups that fold. */
@Component({
  selector: 'pre-matches-recommendations',
  imports: [LeagueToggleComponent, RecommendedMatchesComponent],
  templateUrl: './pre-matches-recommendations.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PreMatchesRecommendationsComponent {
  private readonly recommendations = inject(RecommendationsShared);

  protected readonly groups = toSignal(
    this.recommendations.resolvedAllRecommendedSubcategories$.pipe(
      this.recommendations.reduceToMaxSelectedMatches(),
      map((groups) => groups.flatMap(createGroup)),
    ),
  );
  protected readonly hiddenSubcategories = new FoldedGroups<string>();
}

function createGroup(competitions: readonly RecommendedCompetition[]) {
  const [first] = competitions;
  return first
    ? [
        {
          subcategory: first.subcategory,
          name: first.subcategory || 'recomendado',
          icon: first.match?.discipline.label || 'recommended',
          competitions,
        },
      ]
    : [];
}
