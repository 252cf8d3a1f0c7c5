/*
 * Runs the bridge against a fake host that the tests publish as "window.vo4". They push records
 * into the streams of the fake, then read either the bets of the app or the calls that came back
 * to the host. The bridge puts off part of its work with a zero delay, so fake timers have to run
 * before such results can be seen. The last test covers a host page that has no betslip to offer.
 */
import { TestBed } from '@angular/core/testing';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { BetslipService } from '@modules/betslip/services/betslip.service';
import { AppInteropStream } from '@modules/shared/external-communication/interop-sb34-stream';
import type {
  Vo4ActiveSelection,
  Vo4Betslip,
  Vo4MarketUpdate,
  Vo4MatchStatsUpdate,
  Vo4MatchUpdate,
  Vo4SelectionUpdate,
  Vo4ToggledSelection,
} from '@modules/shared/external-communication/vo4-host.model';
import { Vo4BetslipBridgeService } from './vo4-betslip-bridge.service';

/** The betslip of the page around the app, with one stream for all records of a kind. */
class FakeHost implements Vo4Betslip {
  readonly controllerIO = vi.fn();
  readonly removeBetFromDa3 = vi.fn();
  readonly selectionsActiveInDa3 = vi.fn();
  readonly createToggleSelection$$ = new AppInteropStream<Vo4ToggledSelection>();
  readonly getActiveSelectionsArray$$ = new AppInteropStream<readonly Vo4ActiveSelection[]>();
  readonly matches = new AppInteropStream<Vo4MatchUpdate>();
  readonly markets = new AppInteropStream<Vo4MarketUpdate | null | undefined>();
  readonly selections = new AppInteropStream<Vo4SelectionUpdate>();
  readonly stats = new AppInteropStream<Vo4MatchStatsUpdate>();

  /**
   * Each mock gives the same stream whatever id it is asked for. A record therefore reaches the
   * bridge by any open stream of its kind, and only the id inside the record decides which bet it
   * changes.
   */
  matchUpdateUntilMatchStateChanged$$ = vi.fn(() => this.matches);
  marketUpdateUntilMarketStateChanged$$ = vi.fn(() => this.markets);
  selectionUpdateUntilStateOrRateChanged$$ = vi.fn(() => this.selections);
  matchStatsUpdateUntilScoreOrInfoChanged$$ = vi.fn(() => this.stats);

  /**
   * Match 7 and market 70 are the same for every toggled selection, so the bets differ in the
   * selection id alone: toggling 700 gives the key "7#70#700".
   */
  toggle(selectionId: number): void {
    const state = { isSuspended: false, isVisible: true };
    this.createToggleSelection$$.addData({
      selection: { id: selectionId, name: 'Avaí', order: 1, rate: { decimal: 2.5, american: '+150' } },
      match: {
        id: 7,
        discipline: { id: 1, name: 'Futebol' },
        region: { name: 'Brasil' },
        league: { name: 'Série A' },
        state: { ...state, isLive: true, isPre: false },
        homePlayer: 'Avaí',
        awayPlayer: 'Vitória',
        date: '2026-05-01T18:00:00Z',
      },
      market: { id: 70, name: 'Resultado', state },
    });
  }
}

describe('Vo4BetslipBridgeService', () => {
  let host: FakeHost;

  // The order matters: timers are faked before the bridge can start a delay, and the host stands
  // in the window before the event that makes the bridge look for it.
  beforeEach(() => {
    vi.useFakeTimers();
    host = new FakeHost();
    window.vo4 = { betslip: host };
    TestBed.inject(Vo4BetslipBridgeService);
    window.dispatchEvent(new Event('vo4IsReady'));
  });
  afterEach(() => {
    vi.useRealTimers();
    delete window.vo4;
  });

  it('takes selections in and out with the page around the app', () => {
    const bets = TestBed.inject(BetsService);
    host.toggle(700);
    host.toggle(701);
    expect(host.controllerIO).toHaveBeenCalledOnce();
    expect(bets.getAllBets()[0]).toMatchObject({
      fromVo4: true,
      isSuspendedOrNotVisible: false,
      selection: { id: 700, rate: { decimal: 2.5 } },
      match: { id: 7, isLive: true, sportsGroups: [{ id: 1 }, { name: 'Brasil' }, { name: 'Série A' }] },
    });
    // Both toggles are reported after their delay, when the list already holds two bets. The
    // second report has the same length as the first and is dropped, which is why the count below
    // is still 1.
    vi.runOnlyPendingTimers();
    expect(host.selectionsActiveInDa3).toHaveBeenLastCalledWith({ '7#70#700': true, '7#70#701': true });

    // A second toggle of 700 takes it out, and 702 comes in before the timers run. The list had
    // two bets and has two again, so the host hears of the removal but gets no new list.
    host.toggle(700);
    host.toggle(702);
    vi.runOnlyPendingTimers();
    expect(host.removeBetFromDa3).toHaveBeenCalledExactlyOnceWith(7, 70, 700);
    expect(host.selectionsActiveInDa3).toHaveBeenCalledTimes(1);
  });

  it('changes the bets in place while their selections are active', () => {
    host.toggle(700);
    host.toggle(701);
    // With 700 as the one active selection, one stream of each kind is open. It still serves
    // records for 701, because the fake shares its streams.
    host.getActiveSelectionsArray$$.addData([{ matchId: 7, marketId: 70, selectionId: 700 }]);
    vi.runOnlyPendingTimers();
    const [first, second] = TestBed.inject(BetslipService).getBets();

    // An empty market record has to be skipped without ending the stream: the next record must
    // still arrive.
    host.markets.addData(null);
    host.markets.addData({ id: 70, state: { isVisible: true, isSuspended: true } });
    // Both bets are on market 70, but the record is changed in the first bet that has it, so the
    // second one stays as it was.
    expect([first!.isSuspendedOrNotVisible, second!.isSuspendedOrNotVisible]).toEqual([true, false]);
    host.markets.addData({ id: 70, state: { isVisible: true, isSuspended: false } });
    expect(first!.isSuspendedOrNotVisible).toBe(false);
    host.matches.addData({ id: 7, state: { isVisible: false, isSuspended: false } });
    expect(first!.isSuspendedOrNotVisible).toBe(true);

    // The new rate is laid over the old one: decimal goes from 2.5 to 3, while american keeps
    // "+150" because the record doesn't mention it. The id 999 belongs to no bet and changes
    // nothing.
    host.selections.addData({ id: 701, state: { isSuspended: true }, rate: { decimal: 3 } });
    host.selections.addData({ id: 999, state: { isSuspended: true }, rate: {} });
    expect(second!.selection).toMatchObject({ isSuspended: true, rate: { decimal: 3, american: '+150' } });
    host.stats.addData({ matchId: 7, score: { home: 1, away: 0 }, info: '2º tempo' });
    expect(first!.match.stats).toMatchObject({ score: { home: 1, away: 0 }, info: '2º tempo' });

    // An empty list closes the open streams once its delay has run, so the record after it no
    // longer reaches the bet and 701 stays suspended.
    host.getActiveSelectionsArray$$.addData([]);
    vi.runOnlyPendingTimers();
    host.selections.addData({ id: 701, state: { isSuspended: false }, rate: {} });
    expect(second!.selection.isSuspended).toBe(true);
  });
});

// The host object is already there, without a betslip, when the service is made. A betslip that
// turns up later with another ready event is not taken up.
it('stays idle beside a page without a betslip', () => {
  window.vo4 = { navigateTo$$: new AppInteropStream<string>() };
  TestBed.inject(Vo4BetslipBridgeService);
  const host = new FakeHost();
  window.vo4 = { betslip: host };
  window.dispatchEvent(new Event('vo4IsReady'));
  expect(host.controllerIO).not.toHaveBeenCalled();
  delete window.vo4;
});
