/*
 * Runs the real frame with a working router, a faked HTTP backend and a brand that each test may
 * choose. The start helper configures and creates everything, and hands back the frame's element
 * only after the frame is drawn and a first page is open. The tests then act from outside, by a
 * changed record, a window message, a flushed reply or a scroll event, and look at the DOM, the
 * router or a service. Several marks land on the body, which all tests share, so it is tidied
 * after each one.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { Component, Injectable, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { RateService } from '@modules/core/api/rate/rate.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { provideRouterState } from '@store/router-state.providers';
import { provideEdition } from '@testing/provide-edition';
import { AppComponent } from './app.component';

@Injectable({ providedIn: 'root' })
class Score {
  /**
   * A plain field and no signal: setting it notifies nobody, so a new number can reach the screen
   * only by the refresh that the frame runs on each animation frame.
   */
  goals = 0;
}

@Component({ template: '<p class="score">{{ score.goals }}</p>' })
class MatchPageComponent {
  protected readonly score = inject(Score);
}

describe('AppComponent', () => {
  const { body } = document;

  const start = async (brand = 'korvanocom'): Promise<HTMLElement> => {
    TestBed.configureTestingModule({
      imports: [AppComponent],
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter([{ path: '**', component: MatchPageComponent }]),
        provideRouterState(),
        provideEdition({ config: { brand } }),
      ],
    });
    await TestBed.compileComponents();
    const frame = TestBed.createComponent(AppComponent);
    body.append(frame.nativeElement);
    // expectOne throws unless exactly one such request is waiting, so creating the component must
    // already have sent it. The empty object answers it.
    TestBed.inject(HttpTestingController)
      .expectOne(({ url }) => url.endsWith('access-restrictions-content.json'))
      .flush({});
    frame.detectChanges();
    // The parts are drawn step by step, so the frame is not whole straight after detectChanges.
    // Navigation waits for it.
    await vi.waitFor(() => expect(frame.componentInstance.isDrawn()).toBe(true));
    // The wildcard route takes any address, so MatchPageComponent opens here whatever the path
    // says.
    await TestBed.inject(Router).navigateByUrl('/br/ao vivo');
    return frame.nativeElement;
  };

  beforeEach(() => vi.spyOn(window, 'scrollTo').mockReturnValue());
  afterEach(() => {
    vi.restoreAllMocks();
    // The bridge and the body's classes are global and outlive a test: left in place, they would
    // mark the frame of the next one.
    delete window.phoneBridge;
    body.className = '';
  });

  it('shows one frame later what a service has changed in place', async () => {
    const frame = await start();
    const score = TestBed.inject(Score);
    await vi.waitFor(() => expect(frame.querySelector('.score')?.textContent).toBe('0'));

    score.goals = 1;
    // The callback asked for here may run before the refresh that belongs to the same frame. After
    // a second one, a whole frame has passed since the change.
    await new Promise((resolve) => requestAnimationFrame(resolve));
    await new Promise((resolve) => requestAnimationFrame(resolve));
    expect(frame.querySelector('.score')?.textContent).toBe('1');
  });

  it('opens the address that the surrounding page names', async () => {
    await start();
    // The message travels as a JSON string. Its action leads to externalNavigateToUrl, which
    // accepts the address only when it is a string.
    const data = JSON.stringify({ action: 'NavigateToUrl', data: { url: '/br/pagamentos' } });
    window.dispatchEvent(new MessageEvent('message', { data, origin: location.origin }));
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe('/br/pagamentos'));
  });

  it("marks the body with the connection's country", async () => {
    await start();
    const http = TestBed.inject(HttpTestingController);
    // Unlike expectOne, match takes whatever number of requests is waiting and removes them from
    // the queue, so the second call answers only what was sent after the first.
    const answer = (country_ip: string): void =>
      http
        .match(({ url }) => url.endsWith('user/info/'))
        .forEach((request) => request.flush({ status: 'not_logged', country_ip }));
    answer('GB');
    expect(body.dataset['country']).toBe('gb');
    expect(body.classList).toContain('is-uk');

    // A second country proves that the mark follows later answers: 'PL' has to replace the
    // attribute and also take 'is-uk' away again.
    TestBed.inject(AuthorizationService).refreshSession(false, true);
    answer('PL');
    expect(body.dataset['country']).toBe('pl');
    expect(body.classList).not.toContain('is-uk');
  });

  it('marks the header while the page is scrolled', async () => {
    const frame = await start();
    const header = frame.querySelector('header')!;
    const scrollTo = (offset: number): void => {
      // The frame reads window.scrollY when the event arrives, so the getter must be replaced
      // before the event is sent. An offset of 1 counts as scrolled, 0 does not.
      vi.spyOn(window, 'scrollY', 'get').mockReturnValue(offset);
      window.dispatchEvent(new Event('scroll'));
    };
    scrollTo(1);
    expect(header.classList).toContain('is-moved');
    scrollTo(0);
    expect(header.classList).not.toContain('is-moved');
  });

  it('keeps the screen of a phone on, and names its model on the body', async () => {
    const keepAwake = vi.fn();
    // Must be set before start, since the model is read while the component is being constructed.
    window.phoneBridge = { device: { model: 'Moto G 60', platform: 'Android', uuid: '1' }, screen: { keepAwake } };
    await start();
    expect(body.classList).toContain('Moto-G-60');
    expect(keepAwake).toHaveBeenCalled();
  });

  it.each([
    ['korvanocom', 'fractional'],
    ['zozozozer', 'decimal'],
  ])('starts %s with %s odds for a user who has chosen fractional ones', async (brand, format) => {
    // The service does not exist yet, so its prototype is spied on. Both brands get the same saved
    // choice. It stands for the first, while the second has 'decimal' pushed over it by the
    // constructor of AppComponentBase.
    vi.spyOn(RateService.prototype, 'getCachedRateFormat').mockReturnValue('fractional');
    await start(brand);
    expect(TestBed.inject(RateService).type.value).toBe(format);
  });
});
