/*
 * Checks the form through its rendered fields and the requests it makes: what the fields begin
 * with, what a save sends, and what stays after a refusal or a reload. The form tests call start,
 * which puts an answer into the real service, prepares it and has the component read it before the
 * first rendering. A save normally takes two requests to the same address: the limits are read
 * again, and the POST follows that answer. The last test needs no component and checks the
 * intervals of a licence.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { RgLicenseType } from '@modules/shared/models/user-info';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { provideEdition } from '@testing/provide-edition';
import { TestUser } from '@testing/test-user';
import { ParallelLimitsResponse } from '../limits-answers';
import { ResponsibleGamingToolsService } from '../responsible-gaming-tools.service';
import { intervalsFor } from './reality-check';
import { TableLimitsFormComponent } from './table-limits-form.component';

describe('the limits for each period', () => {
  function start(answer: object) {
    const user = Object.assign(new TestUser(), { forgetUserInfo: vi.fn() });
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideEdition(),
        { provide: AuthorizationService, useValue: user },
      ],
    });
    const tools = TestBed.inject(ResponsibleGamingToolsService);
    // The answer is spread last, so a test replaces types or limits as a whole and doesn't add to
    // them.
    const response = { has_parallel_limits: true, currency: 'BRL', types: ['deposit'], limits: [], ...answer };
    tools.parallelLimitsResponse = response as unknown as ParallelLimitsResponse;
    tools.prepareParallelLimits(tools.parallelLimitsResponse);
    const fixture = TestBed.createComponent(TableLimitsFormComponent);
    // The component doesn't load by itself: its fields exist only once reload has copied what the
    // service prepared.
    fixture.componentInstance.reload();
    fixture.detectChanges();
    const element: HTMLElement = fixture.nativeElement;
    const press = (selector: string) => {
      element.querySelector<HTMLElement>(selector)?.click();
      fixture.detectChanges();
    };
    const field = (name: string) => element.querySelector<HTMLInputElement>(`[data-e2e=${name}]`);
    const http = TestBed.inject(HttpTestingController);
    const sentAtOnce = () => http.expectOne({ method: 'POST', url: tools.urls.setLimits });
    // Answers the reading before a save with the response the form began with, then picks up the
    // POST. expectOne fails unless exactly one request matches, so a doubled save would show here.
    const sent = () => {
      http.expectOne({ method: 'GET', url: tools.urls.setLimits }).flush(response);
      fixture.detectChanges();
      return sentAtOnce();
    };
    return { fixture, element, press, field, sent, sentAtOnce };
  }

  const limit = (period: string, value: string, more: object = {}) => ({ type: 'deposit', period, value, ...more });

  it('begin with what will hold, what holds or what is suggested, and only filled ones are sent', () => {
    const { fixture, press, field, sent } = start({
      types: ['deposit', 'reality_check_interval'],
      limits: [
        limit('D', '80.00', { future_value: '0.00' }),
        limit('W', '300.00', { future_value: '500.00' }),
        limit('M', '0.00'),
        { ...limit('D', '30'), type: 'reality_check_interval' },
      ],
      defaults: { deposit_M: '900' },
    });
    press('.btn--main');
    // The day's coming '0.00' is text and so truthy: it wins over 80.00, then counts as no limit
    // and leaves the field empty. The week shows the coming 500.00. The month holds nothing and
    // shows the suggested 900.
    expect(['deposit_D', 'deposit_W', 'deposit_M'].map((name) => field(name)?.value)).toEqual(['', '500.00', '900']);
    press('.btn--main');
    const request = sent();
    // The empty deposit_D is left out. The untouched week, month and reality check go along,
    // because after a fresh reading all filled fields are sent.
    expect(request.request.body).toBe('deposit_W=500.00&deposit_M=900&reality_check_interval_D=30');
    expect(field('deposit_W')?.disabled).toBe(true);

    request.flush({ errors: { deposit_W: ['Um', 'Dois'] } }, { status: 400, statusText: '' });
    fixture.detectChanges();
    expect(field('deposit_W')?.disabled).toBe(false);
    // Of several messages for a field the form shows the last.
    expect(field('deposit_W')?.nextElementSibling?.textContent).toBe('Dois');
    press('[data-e2e=responsible_cancel_button]');
    press('.btn--main');
    // Cancelling takes the message away but leaves the fields as they are.
    expect([field('deposit_W')?.value, field('deposit_W')?.nextElementSibling]).toEqual(['500.00', null]);
  });

  it('show what is sent while it is typed', () => {
    const { press, field, sent } = start({ limits: [limit('D', '0.00')] });
    press('.btn--main');
    const input = field('deposit_D')!;
    input.value = '2.000,50';
    input.dispatchEvent(new Event('input'));
    expect(input.value).toBe('2000.50');
    press('.btn--main');
    expect(sent().request.body).toBe('deposit_D=2000.50');
  });

  it('save what was typed at the press, also when it is pressed twice and an earlier reading ends only then', () => {
    const { fixture, element, press, field, sent } = start({ limits: [limit('D', '300.00')] });
    press('.btn--main');
    const input = field('deposit_D')!;
    input.value = '100';
    input.dispatchEvent(new Event('input'));
    const submit = () => element.querySelector('form')?.dispatchEvent(new Event('submit'));
    submit();
    submit();
    // The save is still waiting for its reading, so this reload must neither empty nor enable the
    // form: 100 differs from the 300.00 it began with and is carried over.
    fixture.componentInstance.reload();
    fixture.detectChanges();
    expect(field('deposit_D')?.disabled).toBe(true);
    expect(sent().request.body).toBe('deposit_D=100');
  });

  it('are those alone that are new to the operator when the page is left before the others are read', () => {
    const { press, field, sentAtOnce } = start({
      limits: [limit('D', '80.00'), limit('W', '300.00'), limit('M', '0.00')],
      defaults: { deposit_M: '900' },
    });
    press('.btn--main');
    const input = field('deposit_D')!;
    input.value = '60';
    input.dispatchEvent(new Event('input'));
    press('.btn--main');
    // Comes while the reading is unanswered, and the POST has to go out without it. That is why
    // the test uses sentAtOnce, which answers no GET.
    document.dispatchEvent(new Event('visibilitychange'));
    // The day's 60 differs from the 80.00 that holds, and the month's 900 is only a suggestion
    // while nothing holds, so both are new. The week's 300.00 holds already and is left out,
    // though a save after a reading would send it too.
    expect(sentAtOnce().request.body).toBe('deposit_D=60&deposit_M=900');
  });

  it.each([
    [undefined, []],
    [RgLicenseType.UKGC, [30, 60]],
    [RgLicenseType.MGA, [0, 30, 60, 120, 180, 240]],
  ])('with the licence "%s" the reality check comes after %j minutes', (license, minutes) =>
    expect(intervalsFor(license)).toEqual(minutes),
  );
});
