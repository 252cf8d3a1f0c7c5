/*
 * Shows one league, whose id comes from the address and goes two ways. As a signal it feeds the
 * lists and the widget in the template; as a stream it has the service check whether there are
 * bets on players. The service's answer comes back through `isPlayerBetsWidgetAvailable$` and
 * decides whether the widget is drawn. `api2Enabled` picks the list of matches and whether the
 * extra block below it shows.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { CodeFailedComponent } from '@modules/core/loading/code-failed.component';
import { LateCode } from '@modules/core/loading/late-code';
import { PrematchesListContainerComponent } from '@modules/matches-container/prematches-list/prematches-list-container.component';
import { MatchesListComponent } from '@modules/matches-list/matches-list.component';
import { PlayerBetsLeagueWidgetComponent } from '@modules/player-bets/player-bets-league-widget.component';
import { PlayerBetsService } from '@modules/player-bets/player-bets.service';
import { SeoSportsGroupExtraComponent } from '@modules/seo-sports-group-extra/seo-sports-group-extra.component';
import { map, switchMap } from 'rxjs';

/**
 * Made once for the module, so that all instances of the page share one loader for the list's
 * code.
 */
const listCode = new LateCode(() => import('@modules/matches-list/matches-list.component'));

/** The page of one league: its coming matches, and the bets on its players where there are some. */
@Component({
  selector: 'pre-matches-list',
  imports: [
    CodeFailedComponent,
    MatchesListComponent,
    PlayerBetsLeagueWidgetComponent,
    PrematchesListContainerComponent,
    SeoSportsGroupExtraComponent,
  ],
  template: `
    @if (isApi2Enabled) {
      <prematches-list-container [selectedLeagueId]="sportsGroupsId()" />
    } @else {
      @defer (when listCode.load()) {
        <matches-list sortBy="dateNotGrouped" groupByLeagues [sportsGroupsId]="[sportsGroupsId()]" />
      } @placeholder {
        <code-failed [code]="listCode" />
      }
    }
    @if (isPlayerBetsWidgetAvailable()) {
      <player-bets-league-widget [leagueId]="sportsGroupsId()" />
    }
    @if (!isApi2Enabled) {
      <seo-sports-group-extra />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PreMatchesListComponent {
  /**
   * Templates see only members of the class, hence this reference to the constant.
   */
  protected readonly listCode = listCode;
  private readonly playerBets = inject(PlayerBetsService);
  /**
   * An id that is missing or does not begin with a number becomes NaN; "45" becomes 45.
   */
  private readonly leagueId$ = inject(ActivatedRoute).params.pipe(map(({ id }) => parseInt(id, 10)));

  protected readonly isApi2Enabled = inject(EnvironmentHelper).environment.api2Enabled;
  /**
   * The route's params emit on subscription, which `requireSync` relies on: the signal has a
   * number from the start, never undefined.
   */
  protected readonly sportsGroupsId = toSignal(this.leagueId$, { requireSync: true });
  /**
   * Undefined until the service gives a value, which hides the widget just as false does.
   */
  protected readonly isPlayerBetsWidgetAvailable = toSignal(this.playerBets.isPlayerBetsWidgetAvailable$);

  constructor() {
    // The router can keep this component while the id changes, so each new id starts a check and
    // `switchMap` drops the one before. `takeUntilDestroyed` without an argument needs the
    // injection context of the constructor.
    this.leagueId$
      .pipe(
        switchMap((id) => this.playerBets.checkIsPlayerBetsWidgetAvailableForLeague(id)),
        takeUntilDestroyed(),
      )
      .subscribe();
  }
}
