import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { VirtualKeyboardService } from '@modules/virtual-keyboard/virtual-keyboard.service';
import { StreamScreenService } from '@modules/visualizations/stream-screen.service';
import { addBets, bet, provideSettings } from '@testing/betslip';
import { match } from '@testing/offer-records';
import { provideEdition } from '@testing/provide-edition';
import { provideUser } from '@testing/test-user';
import { WatchAndBetViewHelper } from './watch-and-bet-view-helper.service';

describe('WatchAndBetViewHelper', () => {
  let helper: WatchAndBetViewHelper;
  let bets: BetsService;
  let keyboard: VirtualKeyboardService;
  let router: Router;

  beforeEach(async () => {
    localStorage.clear();
    TestBed.configureTestingModule({
      providers: [
        provideEdition(),
        provideUser(),
        provideSettings({ betslip: { defaultCurrency: 'BRL' } }),
        provideRouter([{ path: '**', children: [] }]),
        provideHttpClient(),
        provideHttpClientTesting(),
      ],
    });
    helper = TestBed.inject(WatchAndBetViewHelper);
    bets = TestBed.inject(BetsService);
    keyboard = TestBed.inject(VirtualKeyboardService);
    router = TestBed.inject(Router);
    addBets(bet('former', 2));
    helper.initView();
  });

  const state = () => [
    helper.updateBet$.value?.selection.id,
    helper.keypadVisible$.value,
    keyboard.currentElement?.value,
  ];

  it('begins with an empty betslip, and places the odds that were pressed last with a stake of their own', () => {
    expect(state()).toEqual([undefined, false, undefined]);
    addBets(bet('first', 1.5));
    keyboard.setProposedValue('20');
    expect(state()).toEqual(['first', true, '20']);
    helper.hideKeypad();
    addBets(bet('second', 3));
    expect(state()).toEqual(['second', true, '']);
    expect(bets.getSelectionsIds()).toEqual(['second']);
    helper.clearBet();
    expect(state().slice(0, 2)).toEqual([undefined, false]);
  });

  it('keeps pick and stake while something else of the bet changes', () => {
    addBets(bet('first', 1.5));
    keyboard.setProposedValue('20');
    bets.setStakeToBet(20, 'first');
    expect(state()).toEqual(['first', true, '20']);
  });

  it('gives panel and keyboard back when it ends, and follows no bets any more', () => {
    addBets(bet('first', 1.5));
    const panel = TestBed.inject(ToggleService);
    expect([panel.pageTakesScreen(), TestBed.inject(StreamScreenService).isViewActive]).toEqual([true, true]);
    helper.exit$.next(false);
    expect([
      panel.pageTakesScreen(),
      TestBed.inject(StreamScreenService).isViewActive,
      keyboard.currentElement,
    ]).toEqual([false, false, undefined]);
    addBets(bet('second', 3));
    expect(bets.getSelectionsIds()).toEqual(['first', 'second']);
  });

  it.each([
    ['the page of the match', '/br/partida/m:7/', 'm:7', '/br/partida/m:7/'],
    ['another page, after a swipe', '/br/partida/m:7/', 'm:8', /--.*\/m:8$/],
    ['nowhere', undefined, 'm:7', /--.*\/m:7$/],
    ['nowhere, without a match', undefined, undefined, '/'],
    ['outside', 'https://a.test/m:7', 'm:7', /--.*\/m:7$/],
  ])('leads on from a screen that was opened from %s', async (_, source, matchId, address) => {
    await router.navigate(['/br/visualizar-veja-aposte', 'm:7'], { queryParams: { source } });
    helper.currentMatch = matchId ? match(matchId) : undefined;
    helper.exit$.next(true);
    await vi.waitFor(() =>
      expect(router.url).toEqual(address instanceof RegExp ? expect.stringMatching(address) : address),
    );
  });

  it('has room for one market or line in a row', () => {
    const markets = [{}, {}, {}] as never[];
    const canShow = () => [
      TestBed.inject(StreamScreenService).canShowMarket({ sliderReady: false, markets }),
      TestBed.inject(StreamScreenService).canShowMarket({ sliderReady: true, markets }),
      TestBed.inject(StreamScreenService).canShowMarket({ sliderReady: false, markets: markets.slice(2) }),
    ];
    expect(canShow()).toEqual([false, true, true]);
    helper.exit$.next(false);
    expect(canShow()).toEqual([true, true, true]);
  });
});
