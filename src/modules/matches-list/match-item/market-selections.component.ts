/*
 * Turns a market into a row of places and a list of live button data, both tied together by the
 * index of a selection in its market. The type of the market decides the places and captions,
 * while the data comes from one stream per selection. A click hands the selection that the stream
 * last told to the betslip, so it carries the odds then shown.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { BetslipService } from '@modules/betslip/services/betslip.service';
import { PrimaryMarketTypesService } from '@modules/core/api/classic/primary-market-types.service';
import { namePlaces } from '@modules/matches-container/widgets/odds-buttons/name-places';
import { RateButtonData } from '@modules/rate-button/rate-button-data';
import { RateButtonComponent } from '@modules/rate-button/rate-button.component';
import { RateButtonService } from '@modules/rate-button/rate-button.service';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { combineLatest, of, switchMap } from 'rxjs';
import { layOutOdds, placeOdds } from './lay-out-odds';

/** The live odds of one market in a row. A press on one of them puts its selection into the betslip, or takes it out. */
@Component({
  selector: 'market-selections',
  imports: [RateButtonComponent],
  templateUrl: './market-selections.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketSelectionsComponent {
  readonly match = input.required<Match>();
  readonly market = input.required<Market>();

  private readonly betslip = inject(BetslipService);
  private readonly rateButtons = inject(RateButtonService);
  private readonly types = inject(PrimaryMarketTypesService).types;

  protected readonly versus: string = 'vs';
  /**
   * NaN stands for a missing column: the lookup finds no type, and the layout goes by the market
   * itself.
   */
  private readonly type = computed(() => this.types().get(this.market().primaryColumn ?? NaN));
  protected readonly places = computed(() => this.layOut(this.market(), this.type()));

  /** Other buttons for another market. The odds of this one have streams of their own. */
  private readonly followed = computed(() => ({ match: this.match(), market: this.market() }), {
    // A new record with the same market and selection ids doesn't count as a change, so the
    // streams aren't subscribed anew with each change of odds.
    equal: (a, b) => hasSameSelections(a.market, b.market),
  });
  protected readonly rateButtonsData = toSignal(
    toObservable(this.followed).pipe(
      switchMap(({ match, market }) => {
        const data = market.selections.map((selection) =>
          this.rateButtons.getRateButtonSubject(match, market, selection),
        );
        // combineLatest of an empty list completes without a value, which would leave the buttons
        // of the market before in place.
        return data.length > 0 ? combineLatest(data) : of([]);
      }),
    ),
    { initialValue: [] },
  );
  /** With the line for which the odds stand. */
  protected readonly shownMarket = computed(() => this.rateButtonsData()[0]?.betslipSelection?.market ?? this.market());
  /** By the place of the selection in its market. */
  protected readonly names = computed(() => {
    const type = this.type();
    const captions = type ? namePlaces(this.match(), this.shownMarket(), type) : [];
    // Captions go by place, names by selection. If odds are 'none', 0, 1, selection 0 stands at
    // place 1 and gets the second caption.
    const odds = placeOdds(this.market(), type);
    return this.market().selections.map((_, index) => captions[odds.indexOf(index)]);
  });

  /**
   * Subclasses replace this to lay out the same odds differently.
   */
  protected readonly layOut = layOutOdds;

  protected onRateButtonClick(data: RateButtonData | undefined): void {
    // Until its stream has told a selection, a button has nothing to hand over and a press does
    // nothing.
    if (data?.betslipSelection) {
      this.betslip.addSelection.next(data.betslipSelection);
    }
  }
}

/**
 * The order counts too, since button data is matched to selections by index.
 */
function hasSameSelections(a: Market, b: Market): boolean {
  return (
    a.id === b.id &&
    a.selections.length === b.selections.length &&
    a.selections.every(({ id }, index) => id === b.selections[index]!.id)
  );
}
