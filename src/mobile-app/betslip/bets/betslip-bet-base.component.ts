/*
 * Holds what a row needs to show one bet and passes the user's presses on to the services. The bet
 * comes in as a required input, which can't be read yet in the constructor, so what derives from
 * its match is worked out in ngDoCheck. The link's query parameters follow the esport stream
 * instead. Subclasses inherit all this and may override the actions.
 */
import { Directive, DoCheck, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Params } from '@angular/router';
import { BetslipBet, SelectionId } from '@modules/betslip/classes/betslip-bet';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { Stats } from '@modules/shared/models/stats';
import { SingleMatchViewService } from '@modules/shared/services/navigation/single-match-view.service';
import { LinkActiveService } from '@modules/shared/services/page/link-active.service';

/** One pick of the betslip. `bet-row` draws what all kinds of rows have in common. */
@Directive()
export abstract class BetslipBetBaseComponent implements DoCheck {
  protected readonly bets = inject(BetsService);
  private readonly matchView = inject(SingleMatchViewService);
  private readonly toggle = inject(ToggleService);

  readonly bet = input.required<BetslipBet>();

  additionalInfoVisible = false;
  linkToMatch = '';
  queryParams: Params = {};
  isEsport = false;
  stats?: Stats;
  private match?: BetslipBet['match'];

  constructor() {
    // takeUntilDestroyed without an argument works only in an injection context, which the
    // constructor is.
    inject(LinkActiveService)
      .isEsportLinkActive$.pipe(takeUntilDestroyed())
      .subscribe((isEsport) => {
        this.isEsport = isEsport;
        this.queryParams = isEsport ? { fromEsport: 'true' } : {};
      });
  }

  /** A live change of the match replaces its record. */
  ngDoCheck(): void {
    // This runs at every check, so the match is compared by reference to avoid rebuilding link and
    // stats each time. The first check finds no former match and fills them in.
    const { match } = this.bet();
    if (match !== this.match) {
      this.match = match;
      this.linkToMatch = this.getLinkToMatch(match);
      // Stats gets a shallow copy, and an empty object if the match has no stats.
      this.stats = new Stats({ ...match.stats });
      this.stats.getPeriodDependedData(match.sportsGroups[0]?.label ?? '');
    }
  }

  toggleAdditionalInfo(): void {
    // Without info the press does nothing.
    if (this.bet().match.stats?.info) {
      this.additionalInfoVisible = !this.additionalInfoVisible;
    }
  }

  toggleActive(selectionId: SelectionId): void {
    this.bets.toggleActive(selectionId);
  }

  deleteBetId(selectionId: SelectionId): void {
    this.bets.deleteBetId(selectionId);
  }

  toggleBetslip(): void {
    this.toggle.toggle();
  }

  private getLinkToMatch(match: BetslipBet['match']): string {
    // Without a sports group there is no link; the empty string stands for that.
    if (match.sportsGroups.length === 0) {
      return '';
    }
    const { ids, names } = this.matchView.getOpenMatchDetails(match);
    return this.matchView.getLinkToMatch(match.isLive, ids, names, match.participants);
  }
}
