import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { SportsGroupsHelper } from '@modules/core/recommendations/sports-groups-helper.service';
import { EsportPromotedCompetitionShared } from '@modules/sports-groups-container/recommendations/esport-promoted-competition-shared.service';
import { PromotedCompetitionSelectors } from '@modules/sports-groups-container/recommendations/promoted-competition-selectors';
import { PromotedCompetitionController } from '@modules/sports-groups-container/recommendations/promoted-competition.controller';
import { RecommendedLeaguesComponent } from '@modules/sports-groups-container/recommendations/recommended-leagues.component';
import { SportsGroupsGridViewPromotedUrlHandler } from '@modules/sports-groups-container/recommendations/sports-groups-grid-view-promoted-url-handler';
import { combineLatest, of, switchMap } from 'rxjs';
import { SportsGroupsGridViewEsportPromotedUiHandler } from './sports-groups-grid-view-esport-promoted-ui-handler';

/** The promoted e-sport leagues: all of them above the games, and above the regions of a game its own. */
@Component({
  selector: 'sports-groups-grid-view-esport-promoted',
  imports: [RecommendedLeaguesComponent],
  template: `
    <recommended-leagues
      [leagues]="leagues()"
      [disciplines]="disciplines()"
      [isLoading]="isTimeFilterWorking()"
      (showAll)="uiHandler.showAllLeagues($event)"
      (open)="uiHandler.navigateToLeague($event)"
    />
  `,
  providers: [
    PromotedCompetitionController,
    PromotedCompetitionSelectors,
    SportsGroupsGridViewEsportPromotedUiHandler,
    SportsGroupsGridViewPromotedUrlHandler,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SportsGroupsGridViewEsportPromotedComponent {
  private readonly shared = inject(EsportPromotedCompetitionShared);
  private readonly selectors = inject(PromotedCompetitionSelectors);
  private readonly urlHandler = inject(SportsGroupsGridViewPromotedUrlHandler);
  protected readonly uiHandler = inject(SportsGroupsGridViewEsportPromotedUiHandler);

  private readonly disciplines$ = this.shared.disciplinesForPromotedEsportLeagues$;
  private readonly allLeagues$ = this.shared.promotedEsportLeaguesShared$.pipe(
    this.selectors.filterSportsGroupsByTime(),
  );
  private readonly leagues$ = combineLatest([
    this.urlHandler.isMainSportsGroupsLevel(),
    this.urlHandler.isDisciplineSportsGroupsLevel(),
  ]).pipe(
    switchMap(([isTop, isGame]) => {
      if (isTop) {
        return this.allLeagues$;
      }
      return isGame ? this.allLeagues$.pipe(this.selectors.getPromotedLeaguesForDiscipline(this.disciplines$)) : of([]);
    }),
    inject(SportsGroupsHelper).updateAlternativeSportsGroupsLabels(),
  );

  protected readonly leagues = toSignal(this.leagues$, { initialValue: null });
  protected readonly disciplines = toSignal(this.disciplines$, { initialValue: null });
  protected readonly isTimeFilterWorking = toSignal(this.selectors.isTimeFilterWorking(), { initialValue: false });
}
