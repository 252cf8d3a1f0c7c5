/*
 * Runs the gate component inside a small host and checks which text a visitor gets from the
 * content service's answer, the remote record and the region. The helper start wires stub
 * services, creates the page and hands back the levers that change the state later. Assertions
 * poll through vi.waitFor, because the notices come in a deferred block whose code loads
 * asynchronously.
 */
import { Component, ErrorHandler, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { RemoteConfigService } from '@modules/core/remote-config/remote-config.service';
import { VisibilityService } from '@modules/core/visibility/visibility.service';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { BehaviorSubject, NEVER, Observable, of, startWith, Subject, throwError } from 'rxjs';
import { GeoBlockingService } from './access-restrictions/geo-blocking.service';
import { MobileAppAccessRestrictionsComponent } from './mobile-app-access-restrictions.component';

/**
 * View b is selected and carries the content, while a has none. Overriding selectedView therefore
 * gives both odd cases: 'a' exists but is empty, 'c' doesn't exist.
 */
const notice = (content: string) => ({ selectedView: 'b', views: [{ name: 'a' }, { name: 'b', content }] });
const closing = notice('Voltamos logo.');

@Component({
  imports: [MobileAppAccessRestrictionsComponent],
  template: '<mobile-app-access-restrictions>O app</mobile-app-access-restrictions>',
})
class HostComponent {}

describe('the gates around the app', () => {
  function start(answer: Observable<unknown>, { record = '{}', isAwayFromHome = false } = {}) {
    // The record is JSON text in a signal, so that a test can replace it after the page has been
    // created.
    const remote = signal(record);
    const geo = {
      blockApp$: new BehaviorSubject(isAwayFromHome),
      available$: of(false),
      geolocationAvailable$: of(true),
    };
    // Repeated requests get the same observable, so one Subject can answer them all.
    const cms = { getMobileAppAccessRestrictionsContent: () => answer };
    const activity = new BehaviorSubject(true);
    const handleError = vi.fn();
    TestBed.configureTestingModule({
      providers: [
        { provide: CmsService, useValue: cms },
        { provide: RemoteConfigService, useValue: { fetchedAndActivated$: of(true), getValue: remote } },
        { provide: VisibilityService, useValue: { activityChange: () => activity } },
        { provide: GeoBlockingService, useValue: geo },
        { provide: ErrorHandler, useValue: { handleError } },
      ],
    });
    // Creating the host also constructs the gate, which subscribes in its constructor. An answer
    // sent through a plain Subject before this point would be lost.
    const page = TestBed.createComponent(HostComponent);
    const shows = () => {
      page.detectChanges();
      const text = (page.nativeElement as HTMLElement).textContent.trim();
      // Only the start of the text is compared. The last alternative matches an empty page alone;
      // any other text, such as the failure message for code that didn't load, gives undefined and
      // can't pass for ''.
      return /^(O app|Voltamos|We're changing|O aplicativo não está disponível|$)/.exec(text)?.[0];
    };
    const comeBack = () => [false, true].forEach((isActive) => activity.next(isActive));
    return { page, shows, comeBack, remote, handleError };
  }

  it.each([
    ['nothing before the content service has answered', NEVER, {}, ''],
    ['the app when nothing closes it', of({}), {}, 'O app'],
    ['the app for a blank file', of(''), {}, 'O app'],
    ['the app when the selected notice is missing', of({ ...closing, selectedView: 'c' }), {}, 'O app'],
    ['the app when the selected notice is empty', of({ ...closing, selectedView: 'a' }), {}, 'O app'],
    ['the region notice', of({}), { isAwayFromHome: true }, 'O aplicativo não está disponível'],
    ["the editors' notice before that of the region", of(closing), { isAwayFromHome: true }, 'Voltamos'],
    ["the closed app's notice before any other", of(closing), { record: '{"enabled":1}' }, "We're changing"],
  ])('show %s', async (_, answer, state, text) => {
    const { shows, handleError } = start(answer, state);
    await vi.waitFor(() => expect(shows()).toBe(text));
    // Neither the wait for an answer nor the open app may mark the body; every notice must.
    expect(document.body.classList.contains('access-restriction-mode')).toBe(!['', 'O app'].includes(text));
    expect(handleError).not.toHaveBeenCalled();
  });

  it.each([
    ['down', throwError(() => new Error('502'))],
    ['broken', of({ views: 'none' })],
    ['silent', NEVER],
  ])('open when the content service is %s', async (_, answer) => {
    // The fake clock has to be in place before start, or a timer set on subscription would run in
    // real time.
    vi.useFakeTimers();
    const { shows, handleError } = start(answer);
    vi.advanceTimersByTime(5000);
    // Real time returns before the polling, since waitFor pushes a fake clock forward with every
    // check.
    vi.useRealTimers();
    await vi.waitFor(() => expect(shows()).toBe('O app'));
    expect(handleError).toHaveBeenCalledOnce();
  });

  it("keep the editors' notice while their service may still publish a change", async () => {
    vi.useFakeTimers();
    // The stream answers once and never completes, so a time limit that waited for completion
    // would wrongly open the app within this minute.
    const { shows } = start(NEVER.pipe(startWith(closing)));
    vi.advanceTimersByTime(60_000);
    vi.useRealTimers();
    await vi.waitFor(() => expect(shows()).toBe('Voltamos'));
  });

  it("decide anew when the user comes back, and keep a closed app's notice until all are open", async () => {
    const answers = new Subject<unknown>();
    const { shows, comeBack, remote } = start(answers);
    answers.next({});
    await vi.waitFor(() => expect(shows()).toBe('O app'));

    remote.set('{"enabled":true}');
    comeBack();
    answers.next(closing);
    await vi.waitFor(() => expect(shows()).toBe("We're changing"));

    // The record no longer closes the app, but no new answer has come from the content service.
    // The notice must hold, because enter() leaves appClosed only for unblocked.
    remote.set('{"enabled":false}');
    comeBack();
    await vi.waitFor(() => expect(shows()).toBe("We're changing"));

    answers.next({});
    await vi.waitFor(() => expect(shows()).toBe('O app'));
  });

  it("take what could run out of the editors' notice", async () => {
    // Angular's sanitizer warns on the console when it strips something, which is expected here.
    vi.spyOn(console, 'warn').mockReturnValue();
    const { page, shows } = start(of(notice('<b onclick="x()">Voltamos</b>')));
    await vi.waitFor(() => expect(shows()).toBe('Voltamos'));
    // The element itself survives and only its handler goes, so the editors' formatting still
    // works.
    expect((page.nativeElement as HTMLElement).querySelector('b')?.outerHTML).toBe('<b>Voltamos</b>');
  });
});
