/*
 * Shows the sports that have results as tiles, each leading to its matches. The list is kept in a
 * signal of this component, and only the failure flag is read from the results service. Undefined
 * means that no answer has come yet, an empty list that there are no sports. Each load, be it the
 * first or a retry, goes back to undefined and then takes the answer.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { MyBetsService } from '@modules/core/api/my-bets/my-bets.service';
import { ResultSport } from '@modules/core/api/results/result-records';
import { ResultsService } from '@modules/core/api/results/results.service';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { MyBetsFiltersService } from '@modules/my-bets/services/my-bets-filters.service';
import { Helper } from '@modules/shared/helpers/helper';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { retryResults } from './retry-results';

/** The sports that have results. */
@Component({
  selector: 'results-sports-groups',
  imports: [LoadStateComponent, RouterLink, ZvkIconComponent],
  template: `
    <h1 class="page-title">Resultados</h1>
    <div class="tiles">
      @for (sport of sportsGroups(); track sport.id) {
        <a class="tile" [class.is-virtual]="sport.type === 'virtual'" [routerLink]="linkTo(sport)">
          <zvk-icon [name]="sport.type === 'virtual' ? 'virtual-sports' : sport.label" />
          {{ sport.name }}
        </a>
      }
    </div>
    <load-state
      [content]="sportsGroups()"
      [isLoading]="!sportsGroups()"
      [hasFailed]="results.hasFailed"
      emptyText="A lista está vazia"
      (retry)="load()"
    />
  `,
  styleUrl: './results-sports-groups.component.scss',
  changeDetection: ChangeDetectionStrategy.Default,
})
export class ResultsSportsGroupsComponent {
  /**
   * Read once is enough: virtual and regular sports have separate routes, and going from one to
   * the other creates a new component.
   */
  private readonly type = inject(ActivatedRoute).snapshot.data['type'] as string | undefined;
  protected readonly results = inject(ResultsService);

  private readonly sports = signal<readonly ResultSport[] | undefined>(undefined);
  /**
   * toSorted makes a sorted copy, so the list in the signal keeps its order. Undefined passes
   * through and keeps the loading state.
   */
  protected readonly sportsGroups = computed(() => this.sports()?.toSorted((a, b) => a.position - b.position));

  constructor() {
    inject(MyBetsService).additionalFiltersHidden = true;
    inject(MyBetsFiltersService).hide();
    retryResults(() => this.load());
    this.load();
  }

  protected load(): void {
    const sports$ =
      this.type === 'virtual' ? this.results.getVirtualSportsGroups() : this.results.getResultsSportsGroups();
    // Has to come before the subscription, or an answer that is there at once would be wiped out
    // again.
    this.sports.set(undefined);
    sports$.subscribe((sports) => this.sports.set(sports));
  }

  /**
   * A virtual sport with the id 7 leads to '/br/resultados/virtual/7/' and its name, one of
   * another type to '/br/resultados/7/' and its name, so that each reaches the routes of its kind.
   */
  protected linkTo({ id, name, type }: ResultSport): readonly (number | string)[] {
    return ['/br/resultados', ...(type === 'virtual' ? [type] : []), id, Helper.stringToUrl(name)];
  }
}
