import { ChangeDetectionStrategy, Component, computed, DestroyRef, effect, inject, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { MatchesListStore, provideMatchesList } from '@modules/matches-list/matches-list.store';
import { BodyClass } from '@modules/shared/directives/body-class';
import { SingleViewType } from '@modules/shared/enums/single-view-type.enum';
import { Match } from '@modules/shared/models/match';
import { queryOfPage } from '@modules/shared/services/navigation/query-of-page';
import { SingleViewTypeService } from '@modules/shared/services/page/single-view-type.service';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { StoredMatches } from '@modules/shared/services/storage/stored-matches';
import { SelectedSportsViewService } from '@modules/sidebar-sports/selected-sports-view.service';
import { SidebarSportsCheckboxDataControllerService } from '@modules/sidebar-sports/sidebar-sports-checkbox-data-controller.service';
import { from, map, Observable, of, switchMap } from 'rxjs';
import { CompactSingleMatchViewComponent } from './compact-single-match-view.component';

/** Live matches side by side: those that the address names, or those of the last visit. */
@BodyClass(['sb-live-multi-view'])
@Component({
  selector: 'multi-single-match-view',
  imports: [CompactSingleMatchViewComponent, LoadStateComponent],
  templateUrl: './multi-single-match-view.component.html',
  styleUrl: './multi-single-match-view.component.scss',
  providers: [provideMatchesList()],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MultiSingleMatchViewComponent {
  private readonly list = inject(MatchesListStore);
  private readonly stored = new StoredMatches(LocalStorageNamespace.MULTI_SINGLE_VIEW);
  private readonly selectedSportsView = inject(SelectedSportsViewService);
  private readonly ticks = inject(SidebarSportsCheckboxDataControllerService);

  private readonly ids = toSignal(this.followAddress());
  /** In the order of the live list. Nothing until both the list and the address are known. */
  protected readonly matches = computed(() => {
    const ids = this.ids();
    return ids && this.list.matches()?.filter(({ id }) => ids.includes(Number(id)));
  });

  constructor() {
    const viewType = inject(SingleViewTypeService);
    viewType.singleViewType = SingleViewType.multi;
    inject(DestroyRef).onDestroy(() => (viewType.singleViewType = SingleViewType.standard));
    this.selectedSportsView.setSelectedMatches([]);
    this.list.follow(() => ({ isLive: true, parentId: 1 }));
    effect(() => {
      const matches = this.matches();
      if (matches) {
        untracked(() => this.keep(matches));
      }
    });
  }

  /** The matches of the last visit take the place of those in the address, but only when the page opens. */
  private followAddress(): Observable<readonly number[]> {
    const router = inject(Router);
    const query$ = queryOfPage();
    const matches = this.stored.read();
    const start$ = matches ? from(router.navigate([], { queryParams: { matches }, replaceUrl: true })) : of(true);
    return start$.pipe(
      switchMap(() => query$),
      map((query) =>
        (query.get('matches') ?? '')
          .split(',')
          .map(Number)
          .filter((id) => id > 0),
      ),
    );
  }

  /** With each list anew: for how long they are kept counts from the end of the visit. */
  private keep(matches: readonly Match[]): void {
    const ids = matches.map(({ id }) => String(id));
    this.selectedSportsView.setSelectedMatches(ids);
    this.ticks.replaceMatches(SingleViewType.multi, matches);
    this.stored.keep(ids);
  }
}
