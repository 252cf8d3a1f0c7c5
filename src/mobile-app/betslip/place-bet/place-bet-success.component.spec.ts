/*
 * Checks which dialogs are visible once a placed bet has been answered, using fake timers and a
 * small host that renders the processing notice beside the ticket as long as the service's flag
 * asks for it. An answer after 200 ms must leave the ticket alone, one after 400 ms the notice
 * followed by the ticket.
 */
import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { PlacedBet } from '@modules/betslip/models/place-bet';
import { PlaceBetService } from '@modules/betslip/services/placement/place-bet.service';
import { ProcessingModalComponent } from '@modules/shared/preloader/processing-modal.component';
import { provideSettings } from '@testing/betslip';
import { provideUser } from '@testing/test-user';
import { Subject } from 'rxjs';
import { PlaceBetSuccessComponent } from './place-bet-success.component';

@Component({
  imports: [PlaceBetSuccessComponent, ProcessingModalComponent],
  template: `
    @if (placement.showProcessingModal) {
      <processing-modal title="notice" />
    }
    <place-bet-success [isAnimated]="true" />
  `,
})
class PanelComponent {
  protected readonly placement = inject(PlaceBetService);
}

it.each([
  { answerAfter: 200, shown: ['ticket'] },
  { answerAfter: 400, shown: ['notice', 'ticket'] },
])('stands alone unless the notice was there first, with an answer after $answerAfter ms', ({ answerAfter, shown }) => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  TestBed.configureTestingModule({
    providers: [provideUser(), provideSettings({}), provideHttpClient(), provideHttpClientTesting()],
  });
  const tickets = new Subject<PlacedBet>();
  const placement = TestBed.inject(PlaceBetService);
  // Replaced before the panel is created, because the ticket component subscribes to the result of
  // getBetPlaced in its constructor.
  vi.spyOn(placement, 'getBetPlaced').mockReturnValue(tickets);
  placement.toggleProcessingModal(true);
  const fixture = TestBed.createComponent(PanelComponent);
  // Timers run first and rendering follows, so what a timer has changed is on the page before the
  // next step. The host is marked by hand, as time alone doesn't mark it.
  const pass = (time: number) => {
    vi.advanceTimersByTime(time);
    fixture.changeDetectorRef.markForCheck();
    fixture.detectChanges();
  };

  // The notice is rendered before the clock moves, so that answerAfter counts from its start.
  pass(0);
  pass(answerAfter);
  tickets.next({ possibleWinnings: {}, totalStake: {}, bets: [] } as unknown as PlacedBet);
  pass(0);
  pass(150);
  const frames = [...document.querySelectorAll('.sb-modal.is-visible')];
  expect(frames.map(({ textContent }) => (textContent.includes('notice') ? 'notice' : 'ticket'))).toEqual(shown);
});
