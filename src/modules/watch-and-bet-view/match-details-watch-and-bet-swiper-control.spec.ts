import { TestBed } from '@angular/core/testing';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { match } from '@testing/offer-records';
import { provideEdition } from '@testing/provide-edition';
import { provideUser, TestUser } from '@testing/test-user';
import { defer, of, throwError } from 'rxjs';
import { MatchDetailsWatchAndBetSwiperControl } from './match-details-watch-and-bet-swiper-control';
import { WatchAndBetViewHelper } from './watch-and-bet-view-helper.service';
import { WatchAndBetViewUiHandler } from './watch-and-bet-view-ui-handler';

it('finds the next stream also when the live matches come late, or before it is known who watches', () => {
  const user = new TestUser();
  const streams = { enabled: true, countries: ['BR'], stream_provider: 'br' };
  const live = [match('bc:2', { date: '2026-05-01T19:00:00Z', streams }), match('bc:1', { streams }), match('bc:3')];
  let isFirst = true;
  const getMatchesLive = () =>
    defer(() => {
      const answer$ = isFirst ? throwError(() => new Error('offline')) : of(live);
      isFirst = false;
      return answer$;
    });
  TestBed.configureTestingModule({
    providers: [
      MatchDetailsWatchAndBetSwiperControl,
      provideUser(user),
      provideEdition(),
      { provide: MatchesRepository, useValue: { getMatchesLive } },
      { provide: WatchAndBetViewHelper, useValue: { displayUIErrorMessage: vi.fn() } },
      { provide: WatchAndBetViewUiHandler, useValue: { hideScrollIcon: vi.fn() } },
    ],
  });
  const swiper = TestBed.inject(MatchDetailsWatchAndBetSwiperControl);
  const next = () => swiper.findAnotherMatchWithStream('bc:1', true)?.id;
  swiper.init();
  expect(next()).toBeUndefined();
  window.dispatchEvent(new Event('online'));
  user.become({ country_ip: 'BR' });
  expect(next()).toBe('bc:2');
  user.leave();
  expect(next()).toBeUndefined();
});
