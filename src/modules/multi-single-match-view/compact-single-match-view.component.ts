/*
 * Shows one live match within a page of several. Each instance provides its own SingleMatchStore,
 * which is told in the constructor which match to follow and which the child components share
 * through injection. The template draws from that store, and removing the match goes through the
 * service that keeps the ticked matches.
 */
import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, input } from '@angular/core';
import { MarketsGroupComponent } from '@modules/markets-list/markets-group.component';
import { MatchLoadingComponent } from '@modules/match-details/match-loading.component';
import { Match } from '@modules/shared/models/match';
import { DragableHorizontalScrollDirective } from '@modules/shared/sb-controls/dragable-horizontal-scroll.directive';
import { SidebarSportsCheckboxDataControllerService } from '@modules/sidebar-sports/sidebar-sports-checkbox-data-controller.service';
import { ScoreboardComponent } from '@modules/single-match-view/scoreboard/scoreboard.component';
import { provideSingleMatch, SingleMatchStore } from '@modules/single-match-view/single-match-store';
import { CompactBroadcastComponent } from './compact-broadcast.component';
import { MatchPlaceComponent } from './match-place.component';

/** One of several live matches on a page: its score, one picture, and the markets of one tab. */
@Component({
  selector: 'compact-single-match-view',
  imports: [
    CompactBroadcastComponent,
    DragableHorizontalScrollDirective,
    MarketsGroupComponent,
    MatchLoadingComponent,
    MatchPlaceComponent,
    ScoreboardComponent,
  ],
  templateUrl: './compact-single-match-view.component.html',
  styleUrl: './compact-single-match-view.component.scss',
  providers: [provideSingleMatch()],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CompactSingleMatchViewComponent {
  readonly multiSingleMatchId = input.required<Match['id']>();

  protected readonly store = inject(SingleMatchStore);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly ticks = inject(SidebarSportsCheckboxDataControllerService);

  /**
   * Until a tab is chosen the first group is shown; with no groups yet the result is undefined.
   */
  protected readonly shownGroup = computed(() => this.store.chosenGroup() ?? this.store.marketsGroups()[0]);

  constructor() {
    // The signal itself is handed over, not its value: a required input can't be read in the
    // constructor yet, and so the store can also follow later changes of the id.
    this.store.follow(this.multiSingleMatchId);
  }

  /**
   * The focus has to move before the removal, while the next cell can still be found from this
   * one. In the last cell there is no sibling, and the focus isn't moved. The page doesn't scroll
   * in either case.
   */
  protected removeMatch(): void {
    // The keyboard goes on in the next cell, which takes the place of this one.
    this.element.nextElementSibling?.querySelector('button')?.focus({ preventScroll: true });
    this.ticks.removeMultiSingleMatch(this.multiSingleMatchId());
  }
}
