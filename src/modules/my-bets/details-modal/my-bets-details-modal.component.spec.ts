/*
 * Opens the details modal with a shared bet, starts copying it and closes the dialog while the
 * offer is still pending. The copy service is replaced by a subject that never emits, so whether
 * that subject is observed tells if the modal still waits for the answer.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { MyBet } from '@modules/shared/models/my-bet';
import { provideSettings } from '@testing/betslip';
import { provideUser, TestUser } from '@testing/test-user';
import { Subject } from 'rxjs';
import { CopyBetService } from './copy-bet.service';
import { MyBetsDetailsModalComponent } from './my-bets-details-modal.component';

const RATE = { decimal: 2, fractional: '1/1', american: '100' };
const SUM = { gross: 10, net: 10, tax: 0 };

/**
 * Carries what the button for copying depends on: isPlaceBetEnabled is true and its one pick is
 * open. If either were missing, the button would not be shown and the test could not press it.
 */
function sharedBet(): MyBet {
  const item = {
    selection: { id: 's', name: 'Avaí', market: { id: 'm', name: 'Vencedor' } },
    match: { id: 'g', name: 'Avaí vs Vitória', date: '2026-10-18T12:00:00Z' },
    rate: RATE,
    status: { label: 'open' },
  };
  const sums = { stake: SUM, totalStake: SUM, payout: SUM, totalRate: RATE, possibleWinnings: { min: 20, max: 20 } };
  const bets = [{ ...sums, id: 1, betItems: [item], status: { label: 'open' } }];
  const facts = { id: 1, uuid: 'K1', type: 'single', created: '2026-10-18T12:00:00Z', currency: 'BRL' };
  return { ...sums, ...facts, bets, status: { label: 'open' }, isPlaceBetEnabled: true } as unknown as MyBet;
}

it('a shared bet stays out of the betslip when its dialog is closed before the offer answers', async () => {
  vi.spyOn(window, 'scrollTo').mockReturnValue();
  const answer$ = new Subject<number>();
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      provideRouter([]),
      provideSettings({}),
      provideUser(new TestUser()),
      { provide: CopyBetService, useValue: { copy: () => answer$ } },
    ],
  });
  const fixture = TestBed.createComponent(MyBetsDetailsModalComponent);
  fixture.componentRef.setInput('shareBetUUID', 'K1');
  // The request goes out from an effect on the input, so it has to settle before the HTTP call can
  // be expected.
  await fixture.whenStable();
  TestBed.inject(HttpTestingController)
    .expectOne(({ url }) => url.endsWith('details/K1'))
    .flush(sharedBet());
  // Throws when no button has this exact text, which lets waitFor below try again until the loaded
  // bet is rendered.
  const press = (name: string) =>
    [...(fixture.nativeElement as HTMLElement).querySelectorAll('button')]
      .find(({ textContent }) => textContent.trim() === name)!
      .click();

  await vi.waitFor(() => press('adicionar ao boletim de apostas'));
  expect(answer$.observed).toBe(true);
  press('fechar');
  // Closing has to end the subscription; otherwise a late answer would still put the picks into
  // the betslip.
  expect(answer$.observed).toBe(false);
});
