/*
 * Shows the provider's odds element for a match and turns presses on it into betslip selections.
 * The element gets its attributes partly from this template and partly from BoostedMatchDirective,
 * which also loads the script. A press comes back as a pair of ids, and these are looked up in the
 * page's own markets before a selection is sent on. The active selections then return to the
 * element as an attribute.
 */
import { ChangeDetectionStrategy, Component, computed, CUSTOM_ELEMENTS_SCHEMA, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BetslipSelection } from '@modules/betslip/classes/betslip-selection';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { BetslipService } from '@modules/betslip/services/betslip.service';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { BoostedMatchDirective } from './boosted-match.directive';

/**
 * Compared exactly with `disciplineNameEn`. For another sport, such as volleyball, the element is
 * not rendered.
 */
const SPORTS = ['football', 'tennis', 'basketball', 'ice-hockey', 'baseball', 'table-tennis'];
/** The provider names the guests first in these leagues. */
const SWAPPED_LEAGUES = [507, 1801, 69, 504, 8608, 9213];

/** The provider's boosted odds of a match of the first-generation offer. A press on them goes to the betslip. */
@Component({
  selector: 'bet-booster-widget',
  imports: [BoostedMatchDirective],
  template: `
    @if (isReady()) {
      <betbooster-widget
        [home]="sides()[0]"
        [away]="sides()[1]"
        [date]="match()?.date"
        [attr.originleague]="league()?.name"
        [attr.sport]="disciplineNameEn()"
        [attr.matchId]="match()?.id"
        [attr.activeSelections]="activeSelections()?.join()"
        (doSelectBet)="doSelectBet($event)"
      />
    }
  `,
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetBoosterWidgetComponent {
  private readonly betslip = inject(BetslipService);
  private readonly latest = inject(MatchesService).markets;

  readonly match = input<Match>();
  readonly markets = input<readonly Market[]>([]);
  readonly homePlayerEn = input<string>();
  readonly awayPlayerEn = input<string>();
  readonly disciplineNameEn = input<string>();

  /**
   * Undefined until the first list has come, hence the `?.` before `join` in the template.
   */
  protected readonly activeSelections = toSignal(inject(BetsService).getActiveSelections());
  protected readonly isReady = computed(
    () => !!this.match() && !!this.homePlayerEn() && SPORTS.includes(this.disciplineNameEn() ?? ''),
  );
  /**
   * A match with fewer than three groups has no league here, and its sides then keep their order.
   */
  protected readonly league = computed(() => this.match()?.sportsGroups[2]);
  protected readonly sides = computed(() => {
    // A new array on each run, so `reverse`, which works in place, changes nothing that outlives
    // the computation.
    const sides = [this.homePlayerEn(), this.awayPlayerEn()];
    return SWAPPED_LEAGUES.includes(this.league()?.id ?? 0) ? sides.reverse() : sides;
  });

  /** The provider names a market and a selection, in this order. */
  protected doSelectBet(event: Event): void {
    const { detail } = event as CustomEvent<readonly [Market['id'], number | string] | null>;
    // An event without detail leaves both ids undefined; no market is found then, and nothing is
    // added.
    const [marketId, selectionId] = detail ?? [];
    const match = this.match();
    // The comparison is strict: the text `11` would not find a market whose id is the number 11.
    const isPicked = ({ id }: Market) => id === marketId;
    const listed = this.markets().find(isPicked);
    // The list knows the odds of its last other change.
    const market = listed && (this.latest.value.find(isPicked) ?? listed);
    const selection = market?.selections.find(({ id }) => id === selectionId);
    if (match && market && selection) {
      this.betslip.addSelection.next(new BetslipSelection(selection, match, market));
    }
  }
}
