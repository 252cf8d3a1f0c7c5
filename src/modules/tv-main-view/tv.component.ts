/*
 * Keeps the components of all three tabs alive and hides those that are not active, so that a turn
 * only changes what is visible. The wrapper around them is told whether the active tab is loaded.
 * Beside the tabs, the component follows a list of its own if `minutesToShift` stands in the
 * address, and leaves for `/en/3` once that list holds a match that can be animated.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { MatchesListStore, provideMatchesList } from '@modules/matches-list/matches-list.store';
import { findAnimatedMatches, readSports } from '@modules/tv-shared/animated-matches';
import { everyMinute } from '@modules/tv-shared/every-minute';
import { TvInformationBarComponent } from '@modules/tv-shared/information-bar/tv-information-bar.component';
import { TvScreenComponent } from '@modules/tv-shared/tv-screen.component';
import { TvLiveNowComponent } from './tv-live-now.component';
import { TvMainTab } from './tv-main-tab.enum';
import { TvMainViewHeaderComponent } from './tv-main-view-header.component';
import { TvMainViewService } from './tv-main-view.service';
import { TvSoonComponent } from './tv-soon.component';
import { TvTopFiveComponent } from './tv-top-five.component';
import { TvWrapperComponent } from './tv-wrapper.component';

/**
 * The main screen of a shop: live matches, coming ones and the most important ones by turns. With `minutesToShift` in
 * its address it stands in for the animations, until there is a match to show as one.
 */
@Component({
  selector: 'tv',
  imports: [
    TvInformationBarComponent,
    TvLiveNowComponent,
    TvMainViewHeaderComponent,
    TvScreenComponent,
    TvSoonComponent,
    TvTopFiveComponent,
    TvWrapperComponent,
  ],
  template: `
    <tv-screen>
      <div tvHeader class="header-progress-bar" tv-main-view-header></div>
      <section class="main-screen">
        <tv-wrapper class="tv-slide-wrapper" [isLoaded]="[liveNow, soon, topFive][service.activeTab()]!.isLoaded()">
          <tv-live-now #liveNow class="tv-live-now" [hidden]="service.activeTab() !== TvMainTab.Live" />
          <soon #soon [hidden]="service.activeTab() !== TvMainTab.Soon" />
          <tv-top-five #topFive [hidden]="service.activeTab() !== TvMainTab.Top" />
        </tv-wrapper>
      </section>
      @if (!service.fromTerminalTopDisplay()) {
        <footer><tv-information-bar class="tv-information-bar" /></footer>
      }
    </tv-screen>
  `,
  providers: [provideMatchesList()],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TvComponent {
  protected readonly TvMainTab = TvMainTab;
  protected readonly service = inject(TvMainViewService);

  private readonly router = inject(Router);
  private readonly store = inject(MatchesListStore);
  /**
   * `requireSync` holds because the route emits its current query on subscription, so the signal
   * has a value from the start.
   */
  private readonly query = toSignal(inject(ActivatedRoute).queryParamMap, { requireSync: true });
  /**
   * Before the first answer the store has no matches; the empty list then keeps the effect below
   * from navigating.
   */
  private readonly animated = computed(() => findAnimatedMatches(this.store.matches() ?? []));

  constructor() {
    // Any text in `minutesToShift` counts, even `0`, for it is read as the string '0', which is
    // truthy.
    this.store.follow(() =>
      this.query().get('minutesToShift') ? { isLive: true, sportsGroupsId: readSports(this.query()) } : undefined,
    );
    everyMinute(() => this.store.reload());
    // With each list anew, for the way there may have failed.
    effect(() => {
      // The filter builds a new array whenever the store's matches change, so the effect runs
      // again even if the same matches are in it.
      if (this.animated().length > 0) {
        // `untracked` keeps signals read while navigating from becoming dependencies of the
        // effect. The query goes along, so `sport` still stands in the next address.
        untracked(() => void this.router.navigate(['/en/3'], { queryParamsHandling: 'preserve' }));
      }
    });
  }
}
