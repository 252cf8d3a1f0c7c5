import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideEdition } from '@testing/provide-edition';
import { provideUser } from '@testing/test-user';
import { ResponsibleGamingToolsService } from '../responsible-gaming-tools.service';
import { RadiosLimitsFormComponent } from './radios-limits-form.component';
import { isSingleBetAboveDay } from './single-bet-check';

describe('the limits of a plain account', () => {
  it.each([
    ['D', 100, 'D', '50', true],
    ['D', '50.00', 'D', '50', false],
    ['D', 100, 'W', '50', false],
    ['W', 100, 'D', '50', false],
    ['D', 100, 'D', '', false],
    ['D', 100, 'D', '0.00', false],
  ])('single bets a %s of %s beside bets a %s of %s are too much: %s', (single, limit, period, wager, isTooMuch) => {
    const values = { single_bet_limit_period: single, single_bet_limit: limit, wager_limit_period: period };
    expect(isSingleBetAboveDay({ ...values, wager_limit: wager })).toBe(isTooMuch);
  });

  function start(brand: 'korvanocom' | 'zizovoriv', answer: object) {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideUser(),
        provideEdition({ config: { brand } }),
      ],
    });
    const tools = TestBed.inject(ResponsibleGamingToolsService);
    tools.nonParallelLimitsResponse = answer;
    const fixture = TestBed.createComponent(RadiosLimitsFormComponent);
    fixture.componentInstance.initRadiosLimits();
    fixture.detectChanges();
    const element: HTMLElement = fixture.nativeElement;
    const submit = (answerNow = answer) => {
      element.querySelector('form')?.dispatchEvent(new Event('submit'));
      // An earlier reading may end only now.
      fixture.componentInstance.initRadiosLimits();
      const http = TestBed.inject(HttpTestingController);
      http.expectOne({ method: 'GET', url: tools.urls.setLimits }).flush(answerNow);
      return http.match({ method: 'POST', url: tools.urls.setLimits })[0]!;
    };
    const openTab = () => {
      fixture.detectChanges();
      return element.querySelector('.tab-bar .is-active')?.textContent.trim();
    };
    return { element, submit, openTab };
  }

  it('all go out with the period and the amount that the server knows, and a refused one is shown', () => {
    const { element, submit, openTab } = start('korvanocom', {
      wager_limit: '500.00',
      wager_limit_period: 'W',
      deposit_limit: null,
      game_session_time_limit: '120',
    });
    const request = submit();
    expect(request.request.body).toBe(
      'wager_limit_period=W&wager_limit=500.00&deposit_limit_period=D&deposit_limit=&game_session_time_limit=on&game_session_time_limit=120',
    );
    expect(openTab()).toBe('Aposta');
    const errors = { deposit_limit: ['Não é um número.', 'Outro'] };
    request.flush({ error: ['Confira.'], errors }, { status: 400, statusText: '' });
    expect(openTab()).toBe('Depósito');
    const texts = [...element.querySelectorAll('.kr-form-error')].map(({ textContent }) => textContent.trim());
    expect(texts).toEqual(['Não é um número.', 'Confira.']);
  });

  it('are given up by an empty field, also the time for playing', () => {
    const { element, submit, openTab } = start('korvanocom', { game_session_time_limit: '120' });
    element.querySelector<HTMLElement>('.tab-bar button')?.click();
    openTab();
    const field = element.querySelector<HTMLInputElement>('input[inputmode]')!;
    field.value = '';
    field.dispatchEvent(new Event('input'));
    expect(submit().request.body).toBe('game_session_time_limit=on&game_session_time_limit=');
  });

  it('follow what was changed elsewhere, amount and period as one, except for those that were changed here', () => {
    const { element, submit } = start('korvanocom', {
      wager_limit: '500.00',
      wager_limit_period: 'D',
      deposit_limit: '300.00',
      deposit_limit_period: 'D',
    });
    const field = element.querySelector<HTMLInputElement>('#wager_limit')!;
    field.value = '450';
    field.dispatchEvent(new Event('input'));
    const lowered = { wager_limit: '200.00', deposit_limit: '100.00' };
    const request = submit({ ...lowered, wager_limit_period: 'W', deposit_limit_period: 'W' });
    expect(request.request.body).toBe(
      'wager_limit_period=D&wager_limit=450&deposit_limit_period=W&deposit_limit=100.00',
    );
  });

  it('go out as they will be where a change waits, or it would be taken back', () => {
    const { submit } = start('korvanocom', {
      wager_limit: '500.00',
      wager_limit_period: 'D',
      wager_limit_future: '700.00',
      wager_limit_period_future: 'W',
      lost_limit: '250.00',
      lost_limit_period: 'M',
      lost_limit_future: '0.00',
      lost_limit_valid_from_future: '2026-05-14 12:00:00',
      deposit_limit: '300.00',
      deposit_limit_future: '0.00',
      game_session_time_limit: '120',
      game_session_time_limit_future: '180',
    });
    expect(submit().request.body).toBe(
      'wager_limit_period=W&wager_limit=700.00&lost_limit_period=M&lost_limit=0.00&deposit_limit_period=D&deposit_limit=300.00&game_session_time_limit=on&game_session_time_limit=180',
    );
  });

  it('are whole amounts for one brand, and nothing is no limit there', () => {
    const limits = { wager_limit: '250.75', wager_limit_period: 'M', lost_limit: '0.00' };
    const { submit } = start('zizovoriv', limits);
    expect(submit().request.body).toContain('wager_limit=251&lost_limit_period=D&lost_limit=');
  });
});
