import { HttpErrorResponse } from '@angular/common/http';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { VisualizationType } from '@modules/shared/enums/visualization-type.enum';
import { Match } from '@modules/shared/models/match';
import { GetInfoStatus } from '@modules/shared/models/user-info';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { RedirectionQueueService } from '@modules/shared/services/navigation/redirection-queue.service';
import { provideEdition } from '@testing/provide-edition';
import { provideUser, TestUser } from '@testing/test-user';
import { Observable, of, throwError } from 'rxjs';
import { SingleMatchPictures } from './single-match-pictures';

const { none, statscore, tvStream, video } = VisualizationType;
const TV = { tvStreamExist: true, tvStreamCountries: ['BR'] };
const VIDEO = { streamUrl: 'https://player.test/1' };
const STATISTICS = { livescoreproId: 'lsp-1' };
const VISITOR = { status: GetInfoStatus.notLogged };

describe('what can be watched of a first-generation match', () => {
  const navigateToLogin = vi.fn();
  const addToQueue = vi.fn();
  let stream$: Observable<unknown>;
  let user: TestUser;

  beforeEach(() => {
    vi.resetAllMocks();
    stream$ = of({ streamUrl: 'tv.m3u8', provider: 'br' });
    user = new TestUser();
    TestBed.configureTestingModule({
      providers: [
        provideUser(user),
        provideEdition({ config: { brand: 'korvanocom' } }),
        { provide: MatchesService, useValue: { getMatchStream: () => stream$ } },
        { provide: NavigationService, useValue: { navigateToLogin } },
        { provide: RedirectionQueueService, useValue: { addToQueue } },
      ],
    });
  });

  let lastId = 0;
  function open(fields: Partial<Match>): SingleMatchPictures {
    const match = signal(new Match({ id: ++lastId, isLive: true, isPre: fields.isLive === false, ...fields }));
    const pictures = TestBed.runInInjectionContext(() => new SingleMatchPictures(match));
    TestBed.tick();
    return pictures;
  }

  it.each<[string, object, Partial<Match>, VisualizationType]>([
    ['TV for a user in its country', { country_ip: 'BR' }, { ...TV, ...VIDEO, ...STATISTICS }, tvStream],
    ['no TV elsewhere', { country_ip: 'PT' }, { ...TV, ...VIDEO }, video],
    ['no TV for visitors', { ...VISITOR, country_ip: 'BR' }, { ...TV, ...STATISTICS }, statscore],
    ['no video for visitors from the UK', { ...VISITOR, country_ip: 'GB' }, { ...VIDEO, ...STATISTICS }, statscore],
    ['video for verified users from there', { country: 'GB', verified: true }, VIDEO, video],
    ['no address that a frame must not open', VISITOR, { streamUrl: 'javascript:1' }, none],
    ['what is drawn of a coming match', VISITOR, { isLive: false, ...TV, scoreframeId: '1' }, statscore],
    ['TV while nothing is drawn of it', { country_ip: 'BR' }, { isLive: false, ...TV, ...STATISTICS }, tvStream],
    ['nothing', { country_ip: 'BR' }, {}, none],
  ])('begins with %s', (_, info, fields, type) => {
    user.become(info);
    expect(open(fields).selected()).toBe(type);
  });

  it('waits until it is known who is there', () => {
    const pictures = open({ ...TV, ...STATISTICS });
    expect(pictures.selected()).toBe(none);
    user.become({ country_ip: 'BR' });
    TestBed.tick();
    expect([pictures.selected(), pictures.stream()?.streamUrl]).toEqual([tvStream, 'tv.m3u8']);
  });

  it('ends with the session what only users may watch, and comes back for whoever signs in to see it', () => {
    user.become({ country_ip: 'BR' });
    const pictures = open({ ...TV, ...STATISTICS });
    user.leave();
    TestBed.tick();
    expect([pictures.selected(), pictures.stream()]).toEqual([statscore, undefined]);
    pictures.toggle(statscore);
    pictures.toggle(tvStream);
    TestBed.tick();
    expect([pictures.selected(), navigateToLogin.mock.calls.length]).toEqual([none, 1]);
    user.become();
    TestBed.tick();
    expect(pictures.selected()).toBe(tvStream);
  });

  it('shares the choice between screens as far as their matches have it, until another match opens', () => {
    user.become({ country_ip: 'BR' });
    const [first, second] = [open({ ...TV, ...STATISTICS }), open(STATISTICS)];
    first.toggle(statscore);
    expect([first.selected(), second.selected()]).toEqual([statscore, statscore]);
    first.toggle(statscore);
    expect([first.selected(), second.selected()]).toEqual([none, none]);
    expect(open({ isLive: false, scoreframeId: '1' }).selected()).toBe(none);
    expect(open(STATISTICS).selected()).toBe(statscore);
  });

  it('names what is missing: money, or documents', () => {
    user.become({ country_ip: 'BR' });
    stream$ = throwError(() => new HttpErrorResponse({ status: 400, error: { status: 400, title: 'Empty wallet' } }));
    expect(open(TV).needsDeposit()).toBe(true);
    stream$ = throwError(() => new HttpErrorResponse({ status: 404 }));
    expect(open(TV).needsDeposit()).toBe(false);

    user.become({ country: 'GB', country_ip: 'GB' });
    const pictures = open({ ...VIDEO, tvStreamExist: true, tvStreamCountries: ['GB'] });
    pictures.toggle(none);
    pictures.toggle(video);
    expect([pictures.selected(), addToQueue.mock.calls]).toEqual([tvStream, [['restricted-streams', 'modal']]]);
  });

  it('tells a screen made for the stream why there is none, as soon as that is certain', () => {
    const refuse = (title: string) =>
      (stream$ = throwError(() => new HttpErrorResponse({ status: 400, error: { status: 400, title } })));
    const pictures = open(TV);
    expect(pictures.missingStream()).toBeUndefined();
    user.become(VISITOR);
    expect([pictures.missingStream(), open(VIDEO).missingStream()]).toEqual(['signIn', 'refused']);
    user.become({ country_ip: 'PT' });
    expect(open(TV).missingStream()).toBe('refused');
    user.become({ country_ip: 'BR' });
    expect(open(TV).missingStream()).toBeUndefined();
    refuse('Empty wallet');
    expect(open(TV).missingStream()).toBe('deposit');
    refuse('Not found');
    expect(open(TV).missingStream()).toBe('refused');
  });
});
