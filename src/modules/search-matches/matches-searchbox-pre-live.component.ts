/*
 * Takes the typed text through search() into the data selectors and turns each answer into lists
 * of match ids, one for each filter. Signals derived from the last answer decide which filters
 * show, which one counts and which ids are listed. The selectors and the UI handler are provided
 * here, so a new box starts with an empty search. The listing itself is left to code that is
 * loaded separately.
 */
import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { CodeFailedComponent } from '@modules/core/loading/code-failed.component';
import { LateCode } from '@modules/core/loading/late-code';
import { RecommendationsShared } from '@modules/core/recommendations/recommendations-shared.service';
import {
  isLongEnough,
  MatchesSearchboxDataSelectors,
} from '@modules/matches-container/search/matches-searchbox-data-selectors';
import { deepEqual } from '@modules/shared/helpers/pure-utils';
import { filterNotEmpty } from '@modules/shared/helpers/stream-operators';
import { LoadFailedComponent } from '@modules/shared/load-failed/load-failed.component';
import { ParticipantsPipe } from '@modules/shared/pipes/participants.pipe';
import { NoContentComponent } from '@modules/shared/preloader/no-content.component';
import { PreloaderComponent } from '@modules/shared/preloader/preloader.component';
import { FilterChipDirective } from '@modules/shared/sb-controls/filter-chip.directive';
import { NewReleaseService } from '@modules/shared/services/navigation/new-release.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { TextKeyboardComponent } from '@modules/virtual-keyboard/texts/text-keyboard.component';
import { VirtualKeyboardFieldDirective } from '@modules/virtual-keyboard/texts/virtual-keyboard-field.directive';
import { scan } from 'rxjs';
import { AppAutoFocusDirective } from './app-auto-focus.directive';
import { MatchesSearchboxUiHandler } from './matches-searchbox-ui-handler';
import { narrowMatches, NOTHING_FOUND } from './narrow-matches';
import { leaveSearch } from './search-address';
import { SearchListContainerComponent } from './search-list-container.component';
import { SearchMatchesService } from './search-matches.service';
import { SearchType } from './search-type.enum';

/**
 * Created once with the module, so every box shares the same loading state and loaded code.
 */
const listCode = new LateCode(() => import('./search-list-container.component'));

/** Finds live and coming matches while the user types. Before that it offers what the operator recommends. */
@Component({
  selector: 'matches-searchbox-pre-live',
  imports: [
    AppAutoFocusDirective,
    CodeFailedComponent,
    FilterChipDirective,
    LoadFailedComponent,
    NoContentComponent,
    ParticipantsPipe,
    PreloaderComponent,
    SearchListContainerComponent,
    TextKeyboardComponent,
    VirtualKeyboardFieldDirective,
    ZvkIconComponent,
  ],
  templateUrl: './matches-searchbox-pre-live.component.html',
  styleUrl: './matches-searchbox-pre-live.component.scss',
  providers: [MatchesSearchboxDataSelectors, MatchesSearchboxUiHandler],
  host: { '(keydown.escape)': 'onClose()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchesSearchboxPreLiveComponent {
  protected readonly listCode = listCode;

  private readonly dataSelectors = inject(MatchesSearchboxDataSelectors);
  private readonly recommendations = inject(RecommendationsShared);
  private readonly searchMatches = inject(SearchMatchesService);
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  protected readonly uiHandler = inject(MatchesSearchboxUiHandler);
  /** Kiosks have no keys. */
  protected readonly isMachine = inject(EnvironmentHelper).config.app === 'terminal';

  /**
   * The types are also the keys under which narrowMatches files the ids.
   */
  protected readonly filters = [
    { type: SearchType.all, label: 'todos' },
    { type: SearchType.leagues, label: 'ligas' },
    { type: SearchType.teams, label: 'equipes' },
  ];

  /** What stands in the input. */
  protected readonly text = signal('');
  /** The app has started anew while somebody searched. */
  protected readonly textBefore = inject(NewReleaseService).keepOpen('search text', this.text) ?? '';
  protected readonly hasFailed = toSignal(this.dataSelectors.failed$);
  protected readonly notFoundError = toSignal(this.dataSelectors.notFoundError$);
  /** The last answer. It is narrowed with the text that stood there when it came. */
  protected readonly found = toSignal(
    this.dataSelectors.matchesAll$.pipe(
      scan((former, matches) => narrowMatches(matches, this.text(), former), NOTHING_FOUND),
    ),
  );
  /**
   * An answer without matches is still an object, so after the first answer this stays false, and
   * later searches run while the former result is kept.
   */
  protected readonly isFirstSearch = computed(() => !this.found() && !this.hasFailed() && isLongEnough(this.text()));

  /**
   * With matches on one side only, a filter would show either the same few or nothing.
   */
  protected readonly shouldShowFilters = computed(
    () => !!this.found()?.[SearchType.leagues].length && !!this.found()?.[SearchType.teams].length,
  );
  /**
   * Kept when the filters vanish, so the choice counts again once they come back.
   */
  private readonly selectedFilter = signal(SearchType.all);
  /**
   * With "ligas" chosen and an answer that has leagues but no teams, this falls back to all
   * matches.
   */
  protected readonly activeFilter = computed(() => (this.shouldShowFilters() ? this.selectedFilter() : SearchType.all));
  /**
   * Comparing by content keeps the old array when a new answer has the same ids in the same order,
   * so the list doesn't load them again.
   */
  protected readonly matchesIds = computed(() => this.found()?.[this.activeFilter()] ?? [], { equal: deepEqual });

  protected readonly promotedCompetitions = toSignal(
    this.recommendations.resolvedGeneralRecommended$.pipe(filterNotEmpty()),
  );
  protected readonly disciplinesForLeagues = toSignal(this.recommendations.disciplinesForPromotedLeagues$);

  /**
   * The fields above have subscribed to the answers by now, so the search for the restored text
   * can't be missed.
   */
  constructor() {
    if (this.textBefore) {
      this.search(this.textBefore);
    }
  }

  setFilter(filter: SearchType): void {
    this.selectedFilter.set(filter);
  }

  /**
   * The text is set first, because an answer is narrowed with the text signal at the moment it
   * arrives.
   */
  search(text: string): void {
    this.text.set(text);
    this.dataSelectors.search$.next(text);
  }

  /**
   * The address is put right first. The visibility stream then closes the layer at once, without
   * waiting for the navigation, whose own close finds nothing left to do.
   */
  onClose(): void {
    leaveSearch(this.router, this.location);
    this.searchMatches.searchMatchesVisible$.next(false);
  }
}
