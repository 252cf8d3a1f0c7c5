/*
 * Turns the query of the address into a selection of league ids and shows their matches, with one
 * of two components depending on the generation of the offer. The selection signal feeds both the
 * template and an effect, which passes the ids on to the sidebar's service and leaves the page
 * when there is nothing to show. While the page exists, the service is told that it is visible.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, effect, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ParamMap, Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { CodeFailedComponent } from '@modules/core/loading/code-failed.component';
import { LateCode } from '@modules/core/loading/late-code';
import { SelectedSportsViewContainerComponent } from '@modules/matches-container/selected-sports-view/selected-sports-view-container.component';
import { distinctDeep } from '@modules/shared/helpers/stream-operators';
import { queryOfPage } from '@modules/shared/services/navigation/query-of-page';
import { PageService } from '@modules/shared/services/page/page.service';
import { SelectedSportsViewService } from '@modules/sidebar-sports/selected-sports-view.service';
import { map } from 'rxjs';
import { SelectedLeaguesComponent } from './selected-leagues.component';

/**
 * It stands outside the class, so one object serves each instance of the page. The template needs
 * the same object twice: its load() opens the deferred block, and the placeholder receives it.
 */
const listCode = new LateCode(() => import('./selected-leagues.component'));

/** The page of several leagues, which its address names. Without any it leads back to all sports. */
@Component({
  selector: 'selected-sports-view',
  imports: [CodeFailedComponent, SelectedLeaguesComponent, SelectedSportsViewContainerComponent],
  template: `
    @if (isApi2Enabled) {
      <selected-sports-view-container [selectedLeaguesIds]="selection()?.leaguesIds" />
    } @else {
      @defer (when listCode.load()) {
        <selected-leagues
          [leaguesIds]="selection()?.leaguesIds ?? []"
          [isRecommended]="selection()?.isRecommended ?? false"
        />
      } @placeholder {
        <code-failed [code]="listCode" />
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelectedSportsViewComponent {
  protected readonly listCode = listCode;
  private readonly router = inject(Router);

  protected readonly isApi2Enabled = inject(EnvironmentHelper).environment.api2Enabled;
  /**
   * readSelection builds a new object for each query. Compared by reference, two equal selections
   * would differ, and a change of some other parameter would run the effect again.
   */
  protected readonly selection = toSignal(queryOfPage().pipe(map(readSelection), distinctDeep()));

  constructor() {
    const service = inject(SelectedSportsViewService);
    const section = inject(PageService).subPage === 'esport' ? 'esport' : 'pre-matches';
    service.visible.next(true);
    inject(DestroyRef).onDestroy(() => service.visible.next(false));
    // It runs again with each new selection. An undefined selection counts as an empty one, and
    // isRecommended alone is enough to stay.
    effect(() => {
      const { leaguesIds = [], isRecommended = false } = this.selection() ?? {};
      service.setSelectedLeagues(leaguesIds);
      if (leaguesIds.length === 0 && !isRecommended) {
        // replaceUrl takes the page without leagues out of the history; otherwise the Back button
        // would return to it and be sent away again.
        void this.router.navigate(['/br', section], { queryParamsHandling: 'preserve', replaceUrl: true });
      }
    });
  }
}

function readSelection(query: ParamMap) {
  // "12,abc,,7" becomes [12, NaN, 0, 7], and the filter below leaves [12, 7], as NaN > 0 is false.
  // A missing parameter gives [''], then [0], then an empty list.
  const ids = (query.get('leagues') ?? '').split(',').map(Number);
  return {
    leaguesIds: ids.filter((id) => id > 0),
    /** Keeps the page open without leagues. */
    isRecommended: query.get('recommended') === 'true',
  };
}
