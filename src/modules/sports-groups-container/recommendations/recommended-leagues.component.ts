/*
 * Takes the leagues, their sports and a loading flag from its parent, and reports the user's
 * choices through two outputs. It looks nothing up itself. The parent must pass a new array or
 * object for each change, since one altered in place goes unnoticed.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { PreloaderComponent } from '@modules/shared/preloader/preloader.component';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { DisciplinesByLeague } from '@modules/core/recommendations/disciplines-by-league';
import { Leagues } from './promoted-leagues-selectors';

/** The recommended leagues above a list of sports or regions. Without leagues there is nothing. */
@Component({
  selector: 'recommended-leagues',
  imports: [PreloaderComponent, ZvkIconComponent],
  templateUrl: './recommended-leagues.component.html',
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RecommendedLeaguesComponent {
  /** Nothing until they are known. */
  readonly leagues = input.required<Leagues | null>();
  /**
   * Null is allowed because the async pipe gives it before the first value.
   */
  readonly disciplines = input.required<DisciplinesByLeague | null>();
  readonly isLoading = input.required<boolean | null>();

  readonly title = input('recomendado');
  readonly hasShowAll = input(true);

  readonly open = output<number>();
  readonly showAll = output<Leagues>();
}
