/*
 * Switches the esport section between its tabs, where the address overrules the clicked tab. The
 * settled page segments tell whether the user is below the section: then the router outlet is
 * shown, otherwise the tab kept in a signal. A click stores the tab and, if the address would
 * overrule it, also navigates back to the section.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router, RouterOutlet } from '@angular/router';
import { selectSettled } from '@modules/shared/services/navigation/select-settled';
import { selectPageSegments } from '@store/router.selector';
import { map } from 'rxjs';
import { EsportMatchesListConfig } from './esport-matches-list-config';
import { EsportMatchesListV2Component } from './esport-matches-list-v2.component';
import { EsportTournamentsListV2Component } from './esport-tournaments-list-v2.component';

type Tab = 'agora' | 'torneios' | 'tudo';

/** The address of the section itself: "br" and "e-sport". */
const SECTION_LENGTH = 2;

/** What can be bet on in e-sport: the next matches, the tournaments, and the way from the games down to each match. */
@Component({
  selector: 'esport-soon-v2',
  imports: [EsportMatchesListV2Component, EsportTournamentsListV2Component, RouterOutlet],
  template: `
    <div class="tab-bar">
      @for (name of tabs(); track name) {
        @let isActive = name === tab();
        <button
          type="button"
          class="tab-bar__item"
          [class.is-active]="isActive"
          [attr.aria-pressed]="isActive"
          (click)="open(name)"
        >
          {{ name }}
        </button>
      }
    </div>
    @switch (tab()) {
      @case ('agora') {
        <esport-matches-list-v2 class="sb-esport sb-esport--live" [esportConfig]="listConfig" />
      }
      @case ('torneios') {
        <esport-tournaments-list-v2 class="sb-esport sb-esport--live" />
      }
      @case ('tudo') {
        <router-outlet />
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EsportSoonV2Component {
  readonly showTournamentButtons = input(true);

  private readonly router = inject(Router);
  /** Whether the address names a game, a region, a league or a match. */
  private readonly isBelowSection = toSignal(
    selectSettled(selectPageSegments).pipe(map((segments) => segments.length > SECTION_LENGTH)),
  );
  private readonly chosenTab = signal<Tab>('agora');

  /**
   * Kept in a field so that the list gets the same object at every change detection.
   */
  protected readonly listConfig: EsportMatchesListConfig = { showDisciplines: true, showLeaguesHeader: true };
  protected readonly tabs = computed<readonly Tab[]>(() =>
    this.showTournamentButtons() ? ['agora', 'torneios', 'tudo'] : ['agora', 'tudo'],
  );
  /**
   * At /br/e-sport there are 2 segments, 2 > 2 is false and the chosen tab counts. One more
   * segment makes 3 and forces 'tudo', while chosenTab keeps its value for the way back. Before
   * the first segments arrive the chosen tab counts as well.
   */
  protected readonly tab = computed(() => (this.isBelowSection() ? 'tudo' : this.chosenTab()));

  protected open(tab: Tab): void {
    // Set before navigating, so the right tab is in place as soon as the address stops forcing
    // 'tudo'.
    this.chosenTab.set(tab);
    // At the section itself the signal is enough. A click on 'tudo' below it leaves the address
    // alone, because that tab is already showing.
    if (tab !== 'tudo' && this.isBelowSection()) {
      void this.router.navigate(['/br/e-sport']);
    }
  }
}
