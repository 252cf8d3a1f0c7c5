import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RecommendedCompetition } from '@modules/core/recommendations/recommended-competition';
import { PrematchesListContainerComponent } from '@modules/matches-container/prematches-list/prematches-list-container.component';
import { SelectedSportsViewContainerComponent } from '@modules/matches-container/selected-sports-view/selected-sports-view-container.component';
import { intersectionVisible } from '@modules/shared/helpers/stream-operators';
import { takeWhile } from 'rxjs';

/** In pixels: how far below the screen lists begin to load. */
const LOOKAHEAD = 400;
const HEADINGS_HEIGHT = 88;
const ROW_HEIGHT = 79;

/**
 * The coming matches of a recommended league, or the one recommended match. Each such list loads and follows the offer
 * by itself, so it begins when the user comes near; until then the place has about its height.
 */
@Component({
  selector: 'recommended-matches',
  imports: [PrematchesListContainerComponent, SelectedSportsViewContainerComponent],
  template: `
    @if (isNear()) {
      @if (competition().match; as match) {
        <selected-sports-view-container
          [selectedLeaguesIds]="[match.league.id]"
          [selectedMatchesIds]="[match.id]"
          [showDisciplineHeader]="false"
          [showLeagueHeader]="false"
        />
      } @else {
        <prematches-list-container [selectedLeagueId]="competition().league?.id" />
      }
    }
  `,
  styles: ':host { display: block; }',
  host: { '[style.min-height.px]': 'isNear() ? null : height()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RecommendedMatchesComponent {
  readonly competition = input.required<RecommendedCompetition>();

  protected readonly isNear = toSignal(
    intersectionVisible(inject<ElementRef<Element>>(ElementRef).nativeElement, {
      rootMargin: `${LOOKAHEAD}px 0px`,
    }).pipe(takeWhile((isNear) => !isNear, true)),
  );
  protected readonly height = computed(
    () => HEADINGS_HEIGHT + ROW_HEIGHT * (this.competition().league?.count?.prematch ?? 1),
  );
}
