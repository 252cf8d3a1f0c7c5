/*
 * Checks what the dialog shows for one single bet, for two of them and for a combination. The
 * totals are written straight into the stake services, and the betslip's subject opens the dialog,
 * as the component expects. The rows are read from the rendered page, so that template and pipes
 * are tested along with the figures.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { addBets, bet, provideSettings } from '@testing/betslip';
import { provideUser } from '@testing/test-user';
import { BetType } from '../enums/bet-type.enum';
import { BetslipService } from '../services/betslip.service';
import { TypeCombiService } from '../services/stakes/type-combi.service';
import { TypeSingleService } from '../services/stakes/type-single.service';
import { TypeService } from '../services/stakes/type.service';
import { BetslipMobileCalculationsInfoModalComponent } from './betslip-mobile-calculations-info-modal.component';

describe('the dialog about possible winnings', () => {
  let dialog: ComponentFixture<BetslipMobileCalculationsInfoModalComponent>;
  // Detects changes first, since new figures reach the page only then. Each entry becomes the
  // texts of its children, the name before the value.
  const rows = () => {
    dialog.detectChanges();
    const entries: HTMLElement[] = [...dialog.nativeElement.querySelectorAll('.facts__entry')];
    return entries.map(({ children }) => [...children].map(({ textContent }) => textContent));
  };

  beforeEach(() => {
    // Has to come before the services are created, so that they find nothing of an earlier test.
    localStorage.clear();
    TestBed.configureTestingModule({
      providers: [provideRouter([]), provideUser(), provideSettings({ betslip: { defaultCurrency: 'BRL' } })],
    });
    dialog = TestBed.createComponent(BetslipMobileCalculationsInfoModalComponent);
    // Creates the view, whose modal is read as soon as the subject emits.
    dialog.detectChanges();
  });

  it('explains the betslip by its type, with odds where one figure tells them', () => {
    const open = () => TestBed.inject(BetslipService).toggleMobileCalculationsInfoModalSubject.next(true);
    Object.assign(TestBed.inject(TypeSingleService), { totalStake: 10, possMaxWinnings: 15 });
    Object.assign(TestBed.inject(TypeCombiService), { totalStake: 20, possWinning: 60 });
    addBets(bet('a', 1.5));
    open();
    expect(rows()).toEqual([
      ['aposta', '10.00 BRL'],
      ['odds', '1.50'],
      ['ganhos em potencial', '15.00 BRL'],
    ]);
    const type = TestBed.inject(TypeService);
    addBets(bet('b', 2));
    type.activeType = BetType.Single;
    // Written again, as the new bet and the change of type may have recomputed the totals.
    Object.assign(TestBed.inject(TypeSingleService), { totalStake: 10, possMaxWinnings: 15 });
    open();
    expect(rows().map(([name]) => name)).toEqual(['aposta', 'ganhos em potencial']);
    type.activeType = BetType.Combi;
    Object.assign(TestBed.inject(TypeCombiService), { totalStake: 20, possWinning: 60 });
    open();
    // The odds come from the bets, 1.5 × 2, and not from the totals written above.
    expect(rows()).toEqual([
      ['aposta', '20.00 BRL'],
      ['odds', '3.00'],
      ['ganhos em potencial', '60.00 BRL'],
    ]);
  });
});
