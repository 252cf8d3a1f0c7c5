/*
 * Checks what the betslip component does by itself, without anything rendered being read: it
 * validates live changes at a limited pace while open, and closes once no picks are left. Updates
 * come from a subject that the tests fire by hand, and validation is replaced by a spy that only
 * counts.
 */
import { TestBed } from '@angular/core/testing';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { BetslipSelectionsApi2Service } from '@modules/betslip/services/picks/betslip-selections-api2.service';
import { PlacementNoticesService } from '@modules/betslip/services/placement/placement-notices.service';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { ValidationService } from '@modules/betslip/services/placement/validation.service';
import { addBets, bet, provideSettings } from '@testing/betslip';
import { Subject } from 'rxjs';
import { BetslipComponent } from './betslip.component';

describe('BetslipComponent', () => {
  let changes$: Subject<void>;
  let toggle: ToggleService;
  let validate: ReturnType<typeof vi.spyOn>;

  beforeEach(async () => {
    localStorage.clear();
    changes$ = new Subject();
    TestBed.configureTestingModule({
      imports: [BetslipComponent],
      providers: [
        provideSettings({}),
        { provide: BetslipSelectionsApi2Service, useValue: { getSelectionsUpdateSignal: () => changes$ } },
      ],
    });
    // Awaited on the real clock. The fake one has to be in place before the component is created,
    // so that its timers can be moved.
    await TestBed.compileComponents();
    vi.useFakeTimers();
    toggle = TestBed.inject(ToggleService);
    TestBed.createComponent(BetslipComponent);
    validate = vi.spyOn(TestBed.inject(ValidationService), 'validate').mockReturnValue();
  });
  afterEach(() => vi.useRealTimers());

  it('has live changes validated once in three seconds, and none while it is closed', () => {
    // Two changes at the same moment, then a second for the first validation to happen.
    const change = () => {
      changes$.next();
      changes$.next();
      vi.advanceTimersByTime(1000);
    };
    change();
    expect(validate).not.toHaveBeenCalled();
    // Lets a wait that the changes above may have started run out before the betslip opens.
    vi.advanceTimersByTime(3000);

    toggle.toggle(true);
    change();
    expect(validate).toHaveBeenCalledTimes(1);
    // The second change of the pair must not be made up for later: the count stays at 1, and only
    // a new change after the three seconds raises it to 2.
    vi.advanceTimersByTime(3000);
    expect(validate).toHaveBeenCalledTimes(1);
    change();
    expect(validate).toHaveBeenCalledTimes(2);
  });

  it('closes with its last pick, unless the ticket of a placed one is being read', () => {
    addBets(bet('a', 2), bet('b', 2));
    toggle.toggle(true);
    const bets = TestBed.inject(BetsService);
    bets.deleteBetId('a');
    expect(toggle.betslipActive).toBe(true);
    const notices = TestBed.inject(PlacementNoticesService);
    notices.isTicketShown = true;
    bets.deleteBetId('b');
    expect(toggle.betslipActive).toBe(true);

    notices.isTicketShown = false;
    // Closing is tied to losing the last pick, so another one is needed to delete now that no
    // ticket is shown.
    addBets(bet('c', 2));
    bets.deleteBetId('c');
    expect(toggle.betslipActive).toBe(false);
  });
});
