/*
 * Shows one pick and leads from it to its match or to one of the match's groups. Both ways first
 * ask findMatch, which looks the match up by its id, or gives undefined at once if the pick has
 * none. Only a live or pre match is opened; a group can also be taken from what the pick itself
 * has stored.
 */
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { OpenPlacedMatchService } from '@modules/betslip-my-bets/placed-bet/open-placed-match.service';
import { SportsGroupsApi2Service } from '@modules/core/api-repository/sports-groups-api2.service';
import { SportsGroupsService } from '@modules/core/api/classic/sports-groups.service';
import { OpenSportsGroupNavigationTypes } from '@modules/shared/enums/open-sports-group-navigation-types.enum';
import type { MyBet, MyBetItem } from '@modules/shared/models/my-bet';
import { DateFormatPipe } from '@modules/shared/pipes/date-format.pipe';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { of } from 'rxjs';

/** One pick of a placed bet, with the ways to its match and to that match's sport, region and league. */
@Component({
  selector: 'my-bets-bet-item',
  imports: [DateFormatPipe, ZvkIconComponent],
  templateUrl: './my-bets-bet-item.component.html',
  styleUrls: ['../bet-status.scss', './my-bets-bet-item.component.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyBetsBetItemComponent {
  readonly betItem = input.required<MyBetItem>();
  readonly myBet = input.required<MyBet>();
  readonly odds = input('');

  /** Old bets may have lost theirs. */
  protected readonly match = computed<Partial<MyBetItem['match']>>(() => this.betItem().match ?? {});
  private readonly matches = inject(OpenPlacedMatchService);
  /**
   * Chosen once, at creation, and only the chosen service is injected. Both are called through
   * openSportsGroupFromAnywhere, so its parameters must stay alike in the two.
   */
  private readonly sportsGroups = inject(EnvironmentHelper).environment.api2Enabled
    ? inject(SportsGroupsApi2Service)
    : inject(SportsGroupsService);
  /**
   * Needed by findMatch, which runs on a click: outside an injection context takeUntilDestroyed
   * can't find it by itself.
   */
  private readonly destroyRef = inject(DestroyRef);

  protected goToMatch(): void {
    this.findMatch().subscribe((match) => {
      if (match?.isLive || match?.isPre) {
        match.open();
      }
    });
  }

  /** Of the match's groups, the first is its sport. The offer may have forgotten the match, but hardly its groups. */
  protected goToGroup(level: number): void {
    const { live, prematch } = OpenSportsGroupNavigationTypes;
    this.findMatch().subscribe((match) => {
      // The stored groups count only if no match was found. A found match without a group at this
      // level leads nowhere.
      const groupId = match ? match.groupIds[level] : this.match().sportsGroups?.[level]?.id;
      if (groupId) {
        // For a live match, level 0 opens the live navigation, but level 1 or 2 of the same match
        // opens prematch, as does each group of a match that wasn't found.
        this.sportsGroups.openSportsGroupFromAnywhere(groupId, level === 0 && match?.isLive ? live : prematch);
      }
    });
  }

  private findMatch() {
    const { id } = this.match();
    return (id ? this.matches.find(id) : of(undefined)).pipe(takeUntilDestroyed(this.destroyRef));
  }
}
