/*
 * Supplies odds buttons with fixed states and a set of live ones that can be changed by hand. The
 * fixed states come from stateWith, while the live ones come from the button service for an
 * invented match and market. changeOdds gives the selections new rates and then announces the
 * market through the matches service; toggleSuspension uses the same path. The helper odds writes
 * each rate in three formats.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { RateService } from '@modules/core/api/rate/rate.service';
import { RateButton4Component } from '@modules/rate-button/rate-button-4.component';
import { RateButtonData } from '@modules/rate-button/rate-button-data';
import { RateButtonComponent } from '@modules/rate-button/rate-button.component';
import { RateButtonService } from '@modules/rate-button/rate-button.service';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { Rate } from '@modules/shared/models/rate';
import { Selection } from '@modules/shared/models/selection';
import { RateFormatTransformPipe } from '@modules/shared/pipes/rate-format-transform.pipe';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { KitExampleComponent } from '../kit-example.component';

const OPEN = { isSuspended: false, isVisible: true };

@Component({
  selector: 'odds-section',
  imports: [AsyncPipe, KitExampleComponent, RateButton4Component, RateButtonComponent, RateFormatTransformPipe],
  templateUrl: './odds-section.component.html',
  styleUrl: './odds-section.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OddsSectionComponent {
  private readonly matches = inject(MatchesService);
  private readonly rateButtons = inject(RateButtonService);
  private readonly modalOutlet = inject(ModalOutletService);
  protected readonly rateType$ = inject(RateService).type;

  /**
   * Each entry names only what differs from the resting button; null stands for a button that has
   * no data.
   */
  protected readonly states: readonly { readonly name: string; readonly data: RateButtonData | null }[] = [
    { name: 'em repouso', data: stateWith({}) },
    { name: 'escolhida', data: stateWith({ isActive: true }) },
    { name: 'suspensa', data: stateWith({ isSuspended: true }) },
    { name: 'mais larga', data: stateWith({ rate: odds(1000.5) }) },
    { name: 'sem dados', data: null },
  ];
  protected readonly named = stateWith({ name: 'Esporte Clube Náutico de Araçá' });

  private readonly selections = [
    new Selection({ id: -1, isSuspended: false, name: 'Real Buriti', order: 0, rate: odds(1.92) }),
    new Selection({ id: -2, isSuspended: false, name: 'Empate', order: 1, rate: odds(3.4) }),
    new Selection({ id: -3, isSuspended: false, name: 'Náutico Araçá', order: 2, rate: odds(4.15) }),
  ];
  private readonly market = new Market({ ...OPEN, id: -1, label: 'Resultado final', selections: this.selections });
  private readonly match = new Match({
    ...OPEN,
    id: -1,
    date: '2026-05-02T16:00:00-03:00',
    participants: { home: 'Real Buriti', away: 'Náutico Araçá' },
    sportsGroups: [],
  });

  /**
   * Reads match and market while the fields are being set, so both have to be declared above it.
   */
  protected readonly live = this.market.selections.map((selection) =>
    this.rateButtons.getRateButtonSubject(this.match, this.market, selection),
  );

  protected changeOdds(step: number): void {
    for (const selection of this.selections) {
      // The floor of 1.01 keeps the profit at one hundredth or more; at 1.00 the American format
      // would divide by zero. The step is passed on so that its sign marks the rate as risen or
      // fallen.
      selection.rate = odds(Math.max(1.01, selection.rate.decimal + step), step);
    }
    this.matches.marketUpdater.next({ action: 'update', visibilityChanged: false, market: this.market });
  }

  protected toggleSuspension(): void {
    this.market.isSuspended = !this.market.isSuspended;
    // A step of 0 keeps the rates, clears the marks for risen and fallen, and still announces the
    // market with its new suspension.
    this.changeOdds(0);
  }

  protected openFormats(): void {
    void this.modalOutlet.open('rate-format-settings');
  }
}

/**
 * Works from the profit per hundred staked. For 2.15 that is 115, which gives 23/20 and +115; for
 * 1.92 it is 92, which gives 23/25 and -109. A value of 1 has no profit and must not be passed.
 */
function odds(value: number, change = 0): Rate {
  const decimal = Math.round(value * 100) / 100;
  // Rounding removes the floating-point remainder of the subtraction, since the divisor needs
  // whole numbers.
  const percent = Math.round((decimal - 1) * 100);
  const divisor = greatestCommonDivisor(percent, 100);
  return new Rate({
    decimal,
    fractional: `${percent / divisor}/${100 / divisor}`,
    american: decimal >= 2 ? `+${percent}` : `-${Math.round(10000 / percent)}`,
    isIncreased: change > 0,
    isDecreased: change < 0,
  });
}

/**
 * Euclid's method: 115 and 100 become 100 and 15, then 15 and 10, 10 and 5, and 5 and 0, so the
 * answer is 5.
 */
function greatestCommonDivisor(a: number, b: number): number {
  return b === 0 ? a : greatestCommonDivisor(b, a % b);
}

/**
 * The given fields are spread last and replace the defaults, so an empty object yields the button
 * at rest.
 */
function stateWith(fields: Partial<RateButtonData>): RateButtonData {
  return {
    isActive: false,
    isSuspended: false,
    name: 'Casa',
    rate: odds(2.15),
    rateType: 'decimal',
    selectionId: 0,
    betslipSelection: null,
    ...fields,
  };
}
