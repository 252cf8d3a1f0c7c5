/*
 * Prepares what the template shows of one match: its time, players, link, socket data and first
 * market. The match input is also turned into a stream, so that switchMap leaves the streams of
 * the previous match when another one is set. The market is looked up by match id among the
 * markets of the engine, and its name decides whether it is handed to the template at all.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { MarketsDescRequester } from '@modules/matches-container/engine/markets-desc-requester.service';
import { OddsButtonsType } from '@modules/matches-container/engine/odds-buttons-type.enum';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { OddsButtonsSettings } from '@modules/matches-container/widgets/odds-buttons/odds-buttons-settings';
import { OddsButtonsComponent } from '@modules/matches-container/widgets/odds-buttons/odds-buttons.component';
import { formatDateFigures } from '@modules/shared/helpers/date-figures';
import { filterDefined } from '@modules/shared/helpers/stream-operators';
import { MatchPeriodTypeComponent } from '@modules/shared/match-labels/match-period-type.component';
import { MatchTimeComponent } from '@modules/shared/match-labels/match-time.component';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { UrlTreePipe } from '@modules/shared/pipes/url-tree.pipe';
import { switchMap } from 'rxjs';

/** A tournament: when and between whom it is played, and its first market. Without one there is nothing. */
@Component({
  selector: 'esport-tournament-match-item',
  imports: [MatchPeriodTypeComponent, MatchTimeComponent, OddsButtonsComponent, RouterLink, UrlTreePipe],
  templateUrl: './esport-tournament-match-item.component.html',
  styleUrl: './esport-tournament-match-item.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EsportTournamentMatchItemComponent {
  readonly match = input.required<MatchApi2>();

  private readonly selectors = inject(MatchesDataSelectors);
  /**
   * A required input cannot be read during construction. toObservable emits later, from an effect,
   * so the signals built on this stream are undefined at first.
   */
  private readonly match$ = toObservable(this.match);
  /**
   * Both lookups have to emit at once on subscription, or toSignal throws. In return the computed
   * values below can read them without a check for undefined.
   */
  private readonly markets = toSignal(this.selectors.getPrimaryMarketsGroupByMatch(), { requireSync: true });
  private readonly names = toSignal(inject(MarketsDescRequester).marketsDescById$, { requireSync: true });

  protected readonly oddsSettings: OddsButtonsSettings = {
    type: OddsButtonsType.market,
    isSelectionNameInside: true,
    hideVersusColumn: true,
  };
  protected readonly linkParams = { fromEsport: 'true' };

  protected readonly matchSocket = toSignal(
    this.match$.pipe(switchMap((match) => this.selectors.getMatchSocket(match))),
  );
  protected readonly matchStats = toSignal(
    this.match$.pipe(switchMap((match) => this.selectors.getMatchStatsSocket(match))),
  );
  protected readonly matchLink = toSignal(this.match$.pipe(switchMap((match) => this.selectors.getMatchLink(match))));

  /**
   * Undefined both for a match without an entry in the map and for one whose list of markets is
   * empty.
   */
  private readonly firstMarket = computed(() => this.markets().get(this.match().id)?.[0]);
  /**
   * The description's name goes first, and the label steps in only if the description or its name
   * is null or undefined. An empty name is kept by ?? and therefore hides the market, since
   * market() asks for a truthy name.
   */
  protected readonly name = computed(() => {
    const market = this.firstMarket();
    return market && (this.names().get(market.id)?.name ?? market.label);
  });
  protected readonly market = computed(() => (this.name() ? this.firstMarket() : undefined));
  /**
   * Follows firstMarket and not market, so the watching does not wait for a name. When another
   * market takes the first place, switchMap leaves the stream of the one before.
   */
  protected readonly marketSocket = toSignal(
    toObservable(this.firstMarket).pipe(
      filterDefined(),
      switchMap((market) => this.selectors.getMarketSocketWatchedState(market)),
    ),
  );

  protected readonly startHour = computed(() => formatDateFigures(this.match().date, 'HH:mm'));
  protected readonly startDay = computed(() => formatDateFigures(this.match().date, 'dd.MM'));
  /**
   * A missing or empty side is dropped together with its dash: 'A' and 'B' give 'A - B', 'A' alone
   * gives 'A', and neither gives an empty string.
   */
  protected readonly players = computed(() => {
    const { home, away } = this.match().participants;
    return [home, away].filter(Boolean).join(' - ');
  });
}
