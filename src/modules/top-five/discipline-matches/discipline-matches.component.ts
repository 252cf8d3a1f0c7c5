import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DOCUMENT,
  effect,
  inject,
  input,
  linkedSignal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FoldedGroups } from '@modules/matches-container/lists/folded-groups';
import { LeagueMatchesComponent } from '@modules/matches-container/lists/league-matches.component';
import { Matches, MatchesGroups } from '@modules/matches-container/selectors/match-groups';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { DisciplinesTabsComponent } from '@modules/matches-container/widgets/disciplines-tabs/disciplines-tabs.component';
import { drawInSteps } from '@modules/shared/helpers/draw-in-steps';
import { SportsGroupApi2 } from '@modules/shared/models/sports-group-api2';
import { NoContentComponent } from '@modules/shared/preloader/no-content.component';
import { FirstPageService } from '@modules/splash-loader/first-page.service';

/** Of the bars above and below the list, in pixels. */
const BARS_HEIGHT = 300;
/** With its share of its league's heading. */
const MATCH_HEIGHT = 94;
/** How long the user's sport stays open after its last match has ended: the list asks for new ones. */
const NEW_MATCHES_WAIT = 3000;

/**
 * A list that shows one sport at a time, chosen by tabs, and remembers the market of each.
 * What is put into the element stands in place of the matches while the sport has none, and of the words for no sport.
 */
@Component({
  selector: 'discipline-matches',
  imports: [DisciplinesTabsComponent, LeagueMatchesComponent, NoContentComponent],
  templateUrl: './discipline-matches.component.html',
  styleUrl: './discipline-matches.component.scss',
  host: { class: 'has-disciplines-aside' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DisciplineMatchesComponent {
  readonly disciplines = input<readonly SportsGroupApi2[]>();
  /** All matches of the active discipline. */
  readonly matches = input<Matches>();
  /** Those that are listed, by league. */
  readonly leagues = input<MatchesGroups>();
  /** Nothing is drawn before the list is shown for the first time. */
  readonly isShown = input(true);

  private readonly selectors = inject(MatchesDataSelectors);

  protected readonly activeDiscipline$ = this.selectors.activeDiscipline$;
  protected readonly activeDiscipline = toSignal(this.activeDiscipline$);
  protected readonly foldedLeagues = new FoldedGroups();

  private readonly hasBeenShown = linkedSignal<boolean, boolean>({
    source: this.isShown,
    computation: (isShown, previous) => isShown || !!previous?.value,
  });
  /** The active discipline, unless it has no matches. As a list, it makes the template draw each discipline anew. */
  protected readonly listed = computed(() =>
    this.hasBeenShown() ? (this.matches() ?? []).slice(0, 1).map(({ discipline }) => discipline) : [],
  );

  private readonly isFirstPageShown = inject(FirstPageService).isShown;
  private readonly firstMatches = Math.ceil((inject(DOCUMENT).defaultView!.innerHeight - BARS_HEIGHT) / MATCH_HEIGHT);
  /** Those that the window shows. */
  private readonly firstLeagues = computed(() => {
    const leagues = (this.listed().length > 0 && this.leagues()) || [];
    return leagues.filter((_, index) => leagues.slice(0, index).flat().length < this.firstMatches);
  });
  private readonly drawnLeagues = drawInSteps(() => (this.isFirstPageShown() ? 0 : this.firstLeagues().length));
  readonly isDrawn = computed(() => this.isFirstPageShown() || this.drawnLeagues() >= this.firstLeagues().length);
  /** Behind the start screen one more each time. What lies below the window waits until the first page stands. */
  protected readonly shownLeagues = computed(() =>
    this.isFirstPageShown() ? this.leagues() : this.firstLeagues().slice(0, this.drawnLeagues()),
  );

  constructor() {
    effect((onCleanup) => {
      const disciplines = this.disciplines();
      const active = this.activeDiscipline();
      if (!disciplines || disciplines.some(({ id }) => id === active?.id)) {
        return;
      }
      const openFirst = () => this.activeDiscipline$.next(disciplines[0] ?? null);
      if (active) {
        const timer = setTimeout(openFirst, NEW_MATCHES_WAIT);
        onCleanup(() => clearTimeout(timer));
      } else {
        openFirst();
      }
    });
  }
}
