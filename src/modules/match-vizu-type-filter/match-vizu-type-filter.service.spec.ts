/*
 * Checks which matches survive filterMatches for a given query and sign-in state. Each row sends a
 * user answer into a shared subject, then asks a newly injected service and compares the ids that
 * remain, order included.
 */
import { TestBed } from '@angular/core/testing';
import { GetInfoStatus, UserInfo } from '@modules/shared/models/user-info';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { match } from '@testing/offer-records';
import { BehaviorSubject } from 'rxjs';
import { MatchVizuTypeFilterService } from './match-vizu-type-filter.service';

/**
 * The stream is open to the country that the tests give the user, so only the sign-in can rule it
 * out.
 */
const stream = (stream_provider: string) => ({ streams: { enabled: true, countries: ['BR'], stream_provider } });
/**
 * One match for each reason to be kept, and a plain one that any filter drops. The last isn't
 * live, yet the Vizu filter is expected to keep it.
 */
const matches = [
  match('m:plain'),
  match('m:tv', stream('br')),
  match('m:youtube', stream('youtube')),
  match('m:twitch', { integrations: { abios_enabled: true } }),
  match('m:vizu', { integrations: { livescorepro_id: '5' } }),
  match('m:frame', { integrations: { scoreframe_id: '6' }, state: { is_live: false } }),
];

describe('MatchVizuTypeFilterService', () => {
  const infoResponseSubject$ = new BehaviorSubject<UserInfo | null>(null);

  // Signing out loses m:tv but not m:youtube. A parameter set to "false" still narrows the list,
  // and two parameters keep matches that fit either.
  it.each<[Record<string, string>, GetInfoStatus, string[]]>([
    [{}, GetInfoStatus.logged, matches.map(({ id }) => id)],
    [{ matchTvFilter: 'true' }, GetInfoStatus.logged, ['m:tv', 'm:youtube']],
    [{ matchTvFilter: 'true' }, GetInfoStatus.notLogged, ['m:youtube']],
    [{ matchTwitchFilter: 'false' }, GetInfoStatus.logged, ['m:twitch']],
    [{ matchTwitchFilter: 'true', matchVizuFilter: 'true' }, GetInfoStatus.logged, ['m:twitch', 'm:vizu', 'm:frame']],
  ])('keeps the matches that %o asks for, %s', (query, status, expected) => {
    // Sent before the service is created, so it finds this row's user and not the one before.
    infoResponseSubject$.next({ status, country_ip: 'BR' });
    TestBed.configureTestingModule({
      providers: [{ provide: AuthorizationService, useValue: { infoResponseSubject$ } }],
    });
    const kept = TestBed.inject(MatchVizuTypeFilterService).filterMatches([query, matches]);
    expect(kept.map(({ id }) => id)).toEqual(expected);
  });
});
