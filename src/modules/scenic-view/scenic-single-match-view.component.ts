/*
 * Ties one half of the view to the match selected for its container. The selected match's id
 * drives the store, the store gives the groups of markets, and these are offered both as groups
 * drawn step by step and as one flat list. Removing the match leaves full screen first and clears
 * the selection only on the next call.
 */
import { ChangeDetectionStrategy, Component, computed, DOCUMENT, inject, input, signal } from '@angular/core';
import { ScenicViewService } from '@modules/main-site-container/scenic-view.service';
import { MarketsGroupComponent } from '@modules/markets-list/markets-group.component';
import { MatchLoadingComponent } from '@modules/match-details/match-loading.component';
import { MarketsBarComponent } from '@modules/match-details/match-markets-view/markets-bar.component';
import { CompactBroadcastComponent } from '@modules/multi-single-match-view/compact-broadcast.component';
import { MatchPlaceComponent } from '@modules/multi-single-match-view/match-place.component';
import { SeoMatchExtraComponent } from '@modules/seo-match-extra/seo-match-extra.component';
import { ScenicViewContainer } from '@modules/shared/enums/scenic-view-container.enum';
import { drawInSteps } from '@modules/shared/helpers/draw-in-steps';
import { IconToggleComponent } from '@modules/shared/icon-toggle/icon-toggle.component';
import { ScoreboardComponent } from '@modules/single-match-view/scoreboard/scoreboard.component';
import { provideSingleMatch, SingleMatchStore } from '@modules/single-match-view/single-match-store';
import { MarketsMultiColumnsComponent } from './markets-multi-columns/markets-multi-columns.component';

/** One half of the panoramic view: a match with its picture, its score and its markets. */
@Component({
  selector: 'scenic-single-match-view',
  imports: [
    CompactBroadcastComponent,
    IconToggleComponent,
    MarketsBarComponent,
    MarketsGroupComponent,
    MarketsMultiColumnsComponent,
    MatchLoadingComponent,
    MatchPlaceComponent,
    ScoreboardComponent,
    SeoMatchExtraComponent,
  ],
  templateUrl: './scenic-single-match-view.component.html',
  styleUrl: './scenic-single-match-view.component.scss',
  providers: [provideSingleMatch()],
  host: { '[id]': 'container()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScenicSingleMatchViewComponent {
  /**
   * Also the id of the host element, by which the buttons that choose a match refer to this half.
   */
  readonly container = input.required<ScenicViewContainer>();

  protected readonly store = inject(SingleMatchStore);
  private readonly scenicView = inject(ScenicViewService);
  private readonly document = inject(DOCUMENT);

  /**
   * The first call picks the signal of this container, the second reads the match in it; both are
   * tracked, so a change of either is noticed.
   */
  protected readonly selected = computed(() => this.scenicView.selectedMatch(this.container())());
  protected readonly hasTwoColumns = signal(false);
  /**
   * Groups are flattened in their order, and a market that stands in two groups appears twice.
   */
  protected readonly shownMarkets = computed(() => this.store.shownGroups().flatMap(({ markets }) => markets));
  protected readonly tabs = this.store.tabs;
  /**
   * One step for each group, so the slice below grows by one group at a time.
   */
  private readonly drawnSteps = drawInSteps(() => this.store.shownGroups().length);
  protected readonly drawnGroups = computed(() => this.store.shownGroups().slice(0, this.drawnSteps()));

  constructor() {
    // Only the id is followed: another Match object with the same id does not count as a change.
    // Both values are handed over unread, since a required input throws when it is read in the
    // constructor.
    this.store.follow(
      computed(() => this.selected()?.id),
      { container: () => this.container() },
    );
  }

  protected removeMatch(): void {
    if (this.scenicView.isFullScreen) {
      this.scenicView.unsetScenicViewFullscreen();
    } else {
      // The keyboard goes on where the match was chosen.
      const chooser = `[aria-controls=${this.container()}][aria-pressed=true]`;
      // Looked up before the selection is cleared, because the selector finds only a pressed
      // button. The container's value stands there unquoted, so it has to be a valid CSS
      // identifier. When no button matches, the focus is left alone.
      this.document.querySelector<HTMLElement>(chooser)?.focus();
      this.scenicView.selectedMatch(this.container()).set(undefined);
    }
  }
}
