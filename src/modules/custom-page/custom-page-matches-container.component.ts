import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FavouritesPageContainerComponent } from '@modules/favourites/favourites-page-container.component';
import { pluck } from '@modules/shared/helpers/pure-utils';
import { distinctDeep } from '@modules/shared/helpers/stream-operators';
import { PromotedCompetitionController } from '@modules/sports-groups-container/recommendations/promoted-competition.controller';
import { map } from 'rxjs';
import { CustomPageApi2Selectors } from './custom-page-api2-selectors';

/** The coming matches of the leagues of the editor's page. Without any there is nothing. */
@Component({
  selector: 'custom-page-matches-container',
  imports: [FavouritesPageContainerComponent],
  template: `
    @if (leaguesIds()?.length) {
      <favourites-page-container isInGivenOrder [selectedLeaguesIds]="leaguesIds()!" />
    }
  `,
  providers: [PromotedCompetitionController, CustomPageApi2Selectors],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustomPageMatchesContainerComponent {
  protected readonly leaguesIds = toSignal(
    inject(CustomPageApi2Selectors)
      .getLeaguesWithTimeFilter()
      .pipe(
        map((leagues) => pluck(leagues, 'id')),
        distinctDeep(),
      ),
  );
}
