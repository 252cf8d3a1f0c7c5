/*
 * Joins the route, the store of one match and the services around the page. The id from the route
 * goes into the store as a signal, and the groups the store shows come back to be drawn step by
 * step. Once a match has arrived, an effect tells the navigation, the swiper and the player bets
 * about it. The constructor also marks the page as open in services that outlive it, and the
 * destroy callback takes that back.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  untracked,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { BetBoosterWidgetComponent } from '@modules/bet-booster-widget/bet-booster-widget.component';
import { PromotedEventsService } from '@modules/core/recommendations/promoted-events/promoted-events.service';
import { LiveService } from '@modules/main-site-container/live.service';
import { MarketsGroupComponent } from '@modules/markets-list/markets-group.component';
import { MatchLoadingComponent } from '@modules/match-details/match-loading.component';
import { MarketsBarComponent, MarketsTab } from '@modules/match-details/match-markets-view/markets-bar.component';
import { isMovedSideways } from '@modules/match-details/moved-sideways';
import { MatchSwiperInfoModalComponent } from '@modules/match-swiper-info-modal/match-swiper-info-modal.component';
import { PlayerBetsEventWidgetComponent } from '@modules/player-bets/player-bets-event-widget.component';
import { PlayerBetsService } from '@modules/player-bets/player-bets.service';
import { BodyClass } from '@modules/shared/directives/body-class';
import { ScrollIntoStickyElementDirective } from '@modules/shared/directives/scroll-into-sticky-element.directive';
import { ScenicViewContainer } from '@modules/shared/enums/scenic-view-container.enum';
import { drawInSteps } from '@modules/shared/helpers/draw-in-steps';
import { NoContentComponent } from '@modules/shared/preloader/no-content.component';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { SingleMatchViewService } from '@modules/shared/services/navigation/single-match-view.service';
import { map, Subject } from 'rxjs';
import { DepositFundsModalComponent } from './deposit-funds-modal.component';
import { ScoreboardComponent } from './scoreboard/scoreboard.component';
import { SingleMatchBroadcastComponent } from './single-match-broadcast.component';
import { provideSingleMatch, SingleMatchStore } from './single-match-store';
import { SingleMatchViewSwiperControlService } from './single-match-view-swiper-control.service';

/** The page of one first-generation match: its score, what can be watched of it, and all its markets. */
@BodyClass(['temp-new-body-bg'])
@Component({
  selector: 'single-match-view',
  imports: [
    BetBoosterWidgetComponent,
    DepositFundsModalComponent,
    MarketsBarComponent,
    MarketsGroupComponent,
    MatchLoadingComponent,
    MatchSwiperInfoModalComponent,
    NoContentComponent,
    PlayerBetsEventWidgetComponent,
    ScoreboardComponent,
    ScrollIntoStickyElementDirective,
    SingleMatchBroadcastComponent,
  ],
  templateUrl: './single-match-view.component.html',
  styleUrl: '../match-details/match-details.component.scss',
  providers: [provideSingleMatch()],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SingleMatchViewComponent {
  protected readonly store = inject(SingleMatchStore);
  private readonly pages = inject(SingleMatchViewService);
  private readonly playerBets = inject(PlayerBetsService);
  private readonly swiper = inject(SingleMatchViewSwiperControlService);
  private readonly betBooster = viewChild<ElementRef<Element>>('betBooster');

  /**
   * Still text here; the store turns it into a number. Being a signal, it also follows a change of
   * id when the router keeps the same component.
   */
  private readonly matchId = toSignal(inject(ActivatedRoute).params.pipe(map(({ id }) => id as string)));
  /**
   * The store makes a new match object for each change, a score for instance, while the id stays
   * equal. What depends on this signal therefore runs once per match and not once per update.
   */
  private readonly shownId = computed(() => this.store.match()?.id);
  /**
   * With `requireSync` the stream has to deliver a value on subscription, otherwise `toSignal`
   * throws. In return the signal is never undefined for want of a first value.
   */
  private readonly hasPlayerBets = toSignal(this.playerBets.isPlayerBetsWidgetAvailable$, { requireSync: true });
  private readonly wantsPlayerBets = toSignal(this.playerBets.isMatchPlayerBetsActive$, { requireSync: true });

  protected readonly showPlayerBets = computed(() => this.hasPlayerBets() && this.wantsPlayerBets());
  protected readonly markets = computed(() => this.store.marketsGroups().flatMap(({ markets }) => markets));
  protected readonly tabs = this.store.tabs;
  private readonly drawnSteps = drawInSteps(() => this.store.shownGroups().length);
  /**
   * If three steps are drawn and the tab has eight groups, the first three appear; a count beyond
   * the length simply gives them all.
   */
  protected readonly drawnGroups = computed(() => this.store.shownGroups().slice(0, this.drawnSteps()));
  /** The markets of another tab begin at their first one. */
  protected readonly marketsGroupTabChanged$ = new Subject<void>();

  constructor() {
    const { isSingleMatchView$ } = inject(LiveService);
    const navigation = inject(NavigationService);
    const promotedEvents = inject(PromotedEventsService);

    isSingleMatchView$.next(true);
    // Until this call the store follows an id that is undefined and requests nothing. The pinned
    // markets of the first half follow this page.
    this.store.follow(this.matchId, {
      onGone: () => void navigation.navigateToHomePage(),
      container: () => ScenicViewContainer.first,
    });
    effect(() => {
      if (this.shownId() !== undefined) {
        // `announce` reads the whole match. Tracked, that read would run the effect again at every
        // change of score or period, and also bind it to signals read inside the called services.
        untracked(() => this.announce());
      }
    });
    // These services keep their state after the page is destroyed, so the next page would
    // otherwise find player bets active, the single match view on and a promoted match selected.
    inject(DestroyRef).onDestroy(() => {
      this.playerBets.setPlayerBetsActive(false);
      isSingleMatchView$.next(false);
      promotedEvents.unselectPromotedMatches();
    });
  }

  /**
   * Called without a tab it chooses "tudo", which shows all groups. The choice is made before the
   * subject emits, so listeners already read the groups of the new tab.
   */
  protected chooseTab(tab?: MarketsTab): void {
    this.store.chooseGroup(tab?.id);
    this.marketsGroupTabChanged$.next();
  }

  /**
   * Does nothing until a match has loaded, nor when the gesture's target counts as moved sideways,
   * so that scrolling there doesn't change the match. The bet booster's element is handed on too,
   * and is undefined while it isn't drawn.
   */
  protected navNextMatch(next: boolean, gesture: Pick<Event, 'target'>): void {
    const matchId = this.shownId();
    if (matchId !== undefined && !isMovedSideways(gesture.target)) {
      this.swiper.navNextMatch(matchId, next, gesture, [this.betBooster()?.nativeElement]);
    }
  }

  private announce(): void {
    // The assertion holds because the effect calls this only when `shownId` has a value, and that
    // comes from the same match.
    const match = this.store.match()!;
    this.pages.matchChanged$.next(match);
    this.swiper.prepareSwipeData(match);
    this.playerBets.checkIsPlayerBetsWidgetAvailableForEvent(String(match.id));
  }
}
