import {
  booleanAttribute,
  ChangeDetectionStrategy,
  ChangeDetectorRef,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Params, RouterLink } from '@angular/router';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { MatchRowScoreComponent } from '@modules/matches-container/match-row/match-row-score.component';
import { SingleMatchViewParentType } from '@modules/shared/enums/single-match-view-parent-type.enum';
import { formatDateFigures } from '@modules/shared/helpers/date-figures';
import { NearScreen } from '@modules/shared/helpers/near-screen';
import { standStill } from '@modules/shared/helpers/stand-still';
import { followDrawing } from '@modules/shared/helpers/undrawn-rows';
import { MatchPeriodTypeComponent } from '@modules/shared/match-labels/match-period-type.component';
import { MatchTimeComponent } from '@modules/shared/match-labels/match-time.component';
import { Match } from '@modules/shared/models/match';
import { UrlTreePipe } from '@modules/shared/pipes/url-tree.pipe';
import { SingleMatchViewService } from '@modules/shared/services/navigation/single-match-view.service';
import { PageService } from '@modules/shared/services/page/page.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { UserQueries } from '@modules/shared/user/user-queries';
import { Subscription } from 'rxjs';
import { MarketSelectionsComponent } from './market-selections.component';

/**
 * One match of a first-generation list. While it is near the screen it follows its clock, its score and its odds; far
 * from it, it has no odds.
 */
@Component({
  selector: 'match-item',
  imports: [
    MarketSelectionsComponent,
    MatchPeriodTypeComponent,
    MatchRowScoreComponent,
    MatchTimeComponent,
    RouterLink,
    UrlTreePipe,
    ZvkIconComponent,
  ],
  templateUrl: './match-item.component.html',
  styleUrl: '../../matches-container/match-row/match-row.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchItemComponent {
  readonly matchData = input.required<Match>();
  /** The chosen primary columns. The row shows the market of the first one. */
  readonly marketsIds = input<readonly number[]>([]);
  /** The row stands in a list of live matches. */
  readonly live = input(false, { transform: booleanAttribute });
  readonly showLeague = input(false);
  /** For a list without headings: the league follows its sport. */
  readonly standsAlone = input(false, { transform: booleanAttribute });
  /** Leads elsewhere than to the match page. */
  readonly customLink = input<string>();
  /** For a list that stays open beside what its rows lead to: the back button then leaves both at once. */
  readonly replacesPage = input(false);
  readonly queryParams = input<Params>();
  /** The row leads to the match within the live section. */
  readonly conferenceView = input(false);

  private readonly matches = inject(MatchesService);
  private readonly singleMatchView = inject(SingleMatchViewService);
  private readonly userCountry = toSignal(inject(UserQueries).getUserCountryIP());
  /** Who goes on from the e-sport section stays in it. */
  private readonly isEsportPage = inject(PageService).subPage === 'esport';
  protected readonly linkParams = computed(() =>
    this.isEsportPage ? { ...this.queryParams(), fromEsport: 'true' } : this.queryParams(),
  );

  protected readonly isNear = signal(false);
  private readonly told = signal<Match | undefined>(undefined);
  private following?: Subscription;

  /** As it stands now. */
  protected readonly match = computed(() => this.told() ?? this.matchData());
  protected readonly sportsGroups = computed(() => this.match().sportsGroups);
  protected readonly stats = computed(() => this.match().stats);
  protected readonly score = computed(() => {
    const { home: scoreHome = '', away: scoreAway = '' } = this.stats()?.score ?? {};
    return { scoreHome, scoreAway };
  });
  protected readonly market = computed(() => {
    const [column] = this.marketsIds();
    return this.match().primaryMarkets?.find(
      ({ primaryColumn, isVisible, selections }) => primaryColumn === column && isVisible && selections.length > 0,
    );
  });
  protected readonly startHour = computed(() => formatDateFigures(this.match().date, 'HH:mm'));
  protected readonly startDay = computed(() => formatDateFigures(this.match().date, 'dd.MM'));
  /** Who can watch the match needs no drawing of it. */
  protected readonly mark = computed(() => {
    const { tvStreamExist, tvStreamCountries, livescoreproId, scoreframeId } = this.match();
    const country = this.userCountry();
    if (tvStreamExist && country && tvStreamCountries?.includes(country)) {
      return 'tv';
    }
    return (this.live() ? livescoreproId : scoreframeId) ? 'vizu' : undefined;
  });
  protected readonly linkToMatch = computed(() => {
    // A match that begins looks different in its list, which hands over a new record then.
    const match = this.matchData();
    const { ids, names } = this.singleMatchView.getOpenMatchDetails(match);
    const parentType = this.conferenceView() ? SingleMatchViewParentType.liveConference : undefined;
    return this.singleMatchView.getLinkToMatch(!!match.isLive, ids, names, match.participants, undefined, parentType);
  });

  constructor() {
    standStill();
    const row = inject<ElementRef<Element>>(ElementRef).nativeElement;
    const stop = inject(NearScreen).watch(row, ({ isIntersecting }) => this.setNear(isIntersecting));
    inject(DestroyRef).onDestroy(() => {
      stop();
      this.following?.unsubscribe();
    });
    // After a leap the rows hear only one after the other that they are near.
    const view = inject(ChangeDetectorRef);
    followDrawing(() => {
      this.follow();
      view.detectChanges();
    });
  }

  private setNear(isNear: boolean): void {
    if (isNear) {
      this.follow();
    } else {
      this.following?.unsubscribe();
    }
    this.isNear.set(isNear);
  }

  private follow(): void {
    this.following?.unsubscribe();
    this.following = this.matches.getMatchSubject(this.matchData().id).subscribe((match) => this.told.set(match));
  }
}
