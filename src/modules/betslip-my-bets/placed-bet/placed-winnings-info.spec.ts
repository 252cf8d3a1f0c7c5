/*
 * Renders the dialog for three kinds of request and reads its entries back as label and value
 * pairs. The amounts differ between the whole bet and its parts, so each expected figure shows
 * which record it came from.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { CombinationItem } from '@modules/shared/models/combination-item';
import { MyBet, MyBetPart } from '@modules/shared/models/my-bet';
import { provideSettings } from '@testing/betslip';
import { provideUser } from '@testing/test-user';
import { PossibleWinningsRequest } from '../panel/betslip-my-bets-requests';
import { PlacedWinningsInfoComponent } from './placed-winnings-info.component';

it('explains the winnings of a placed bet, also of several singles or combinations, which have no odds in common', () => {
  TestBed.configureTestingModule({
    providers: [provideRouter([]), provideUser(), provideSettings({ betslip: { defaultCurrency: 'BRL' } })],
  });
  const dialog = TestBed.createComponent(PlacedWinningsInfoComponent);
  // Reuses one component for all requests, so every call also checks that the figures of the one
  // before are replaced.
  const explain = (request: PossibleWinningsRequest) => {
    dialog.componentRef.setInput('request', request);
    dialog.detectChanges();
    const entries: HTMLElement[] = [...dialog.nativeElement.querySelectorAll('.facts__entry')];
    return entries.map(({ children }) => [...children].map(({ textContent }) => textContent));
  };
  const rate = { decimal: 3, fractional: '2/1', american: '200' };
  // A part stakes 5 while the whole bet stakes 12, although the bet holds just this part.
  const part = {
    stake: { gross: 5, net: 5 },
    totalRate: rate,
    possibleWinnings: { min: 15, max: 15 },
    betItems: [{}, {}],
  } as unknown as MyBetPart;
  const bet = {
    currency: 'EUR',
    type: 'single',
    bets: [part],
    totalStake: { gross: 12 },
    totalRate: rate,
    possibleWinnings: { max: 36 },
  } as MyBet;
  // One part makes it a plain single, so the odds are shown, in decimal format.
  expect(explain({ selectedMyBet: bet, myBetDetails: bet })).toEqual([
    ['aposta', '12.00 EUR'],
    ['taxa', '3'],
    ['ganhos em potencial', '36.00 EUR'],
  ]);
  // A second part makes it several singles: the odds line goes although `totalRate` is still
  // filled.
  const singles = { ...bet, bets: [part, part] };
  expect(explain({ selectedMyBet: singles, myBetDetails: singles })).toEqual([
    ['aposta', '12.00 EUR'],
    ['pagamento máximo', '36.00 EUR'],
  ]);
  // With no bet given, the sums come from both parts, 2 × 5 and 2 × 15, and the currency from the
  // settings.
  expect(explain({ combinationItem: new CombinationItem(0, 3, [part, part], 'decimal') })).toEqual([
    ['aposta', '10.00 BRL'],
    ['pagamento máximo', '30.00 BRL'],
  ]);
});
