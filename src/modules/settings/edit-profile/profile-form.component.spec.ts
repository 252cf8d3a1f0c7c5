/*
 * Runs the profile form in the DOM against a user service whose answers each test chooses. Fake
 * timers control the pause after which a code is sent to a new telephone number. The tests follow
 * that number from typing to saving, then cover consents and fields that can't be edited, a
 * changed e-mail address, and the places where the server's refusals appear.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';
import { UserCountryService } from '@modules/user-country/user-country.service';
import { Profile } from '@modules/user-manager/models/profile';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { provideUser, TestUser } from '@testing/test-user';
import { EMPTY, Observable, of, throwError } from 'rxjs';
import { ProfileFormComponent } from './profile-form.component';

/**
 * The consents mix numbers and a boolean on purpose; the form has to send them all as numbers.
 */
const profile: Profile = {
  language: 'br',
  personal: { city: 'São Paulo', telephone: '+55 11 90000-0001' },
  gdpr_personal_data_processing: 1,
  gdpr_email_contact: true,
  gdpr_sms_contact: 0,
};

describe('the form of the profile', () => {
  const editProfile = vi.fn((_: Profile): Observable<object> => of({}));
  const sendSmsVerificationCode = vi.fn((_: string): Observable<object> => of({ clientRef: 'sms-1' }));
  let fixture: ComponentFixture<ProfileFormComponent>;
  const find = <T extends HTMLElement>(selector: string) => fixture.nativeElement.querySelector(selector) as T;
  // Enters the texts one after another, each replacing the one before, as successive states of the
  // field while someone types.
  const type = (selector: string, ...texts: readonly string[]) => {
    for (const text of texts) {
      find<HTMLInputElement>(selector).value = text;
      find(selector).dispatchEvent(new Event('input'));
      fixture.detectChanges();
    }
  };
  const submit = () => {
    find('form').dispatchEvent(new Event('submit'));
    fixture.detectChanges();
  };
  // The profile of the latest save, or undefined if nothing has been saved.
  const sent = () => editProfile.mock.lastCall?.[0];

  function start(details = { verificated: true }): void {
    TestBed.configureTestingModule({
      providers: [
        provideUser(Object.assign(new TestUser().become(), { editProfile, sendSmsVerificationCode })),
        { provide: NavigationService, useValue: {} },
        { provide: UserCountryService, useValue: { userCountry: () => EMPTY } },
      ],
    });
    fixture = TestBed.createComponent(ProfileFormComponent);
    fixture.componentRef.setInput('account', { profile, details, isSmsVerificationEnabled: true });
    fixture.detectChanges();
  }

  // The clock has to be fake before the component is created, since its debounce starts timers
  // that the tests move on by hand.
  beforeEach(() => {
    vi.useFakeTimers();
    vi.clearAllMocks();
  });
  afterEach(() => vi.useRealTimers());

  it('sends one code to a new number, once it stands there whole', () => {
    start();
    // Each entry starts the pause of 1500 ms anew, so 1499 ms after the last one nothing has been
    // sent, and one more millisecond sends a single code to the whole number.
    type('#telephone', '3', '31', '3190000', '31 90000-0000');
    vi.advanceTimersByTime(1499);
    expect(sendSmsVerificationCode).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1);
    expect(sendSmsVerificationCode.mock.calls).toEqual([['+553190000-0000']]);

    // The stored number in another spelling. It counts as unchanged, so the code field goes and
    // the elapsed pause sends nothing.
    type('#telephone', '11 90000 0001');
    vi.advanceTimersByTime(2000);
    expect(find('#sms_code')).toBeNull();
    // The number that already got a code, without its hyphen. The field comes back, but no second
    // code is needed, and the save carries the reference "sms-1" of the first.
    type('#telephone', '31900000000');
    type('#sms_code', '246810');
    submit();
    expect(sendSmsVerificationCode).toHaveBeenCalledOnce();
    expect(sent()?.personal).toEqual({
      city: 'São Paulo',
      telephone: '+5531900000000',
      sms_code: '246810',
      edit_client_ref: 'sms-1',
    });
  });

  it('asks for the missing code before it saves, and again after a failure', () => {
    start();
    type('#telephone', '+55 31 90000-0000');
    // The country code and the spaces are gone from the field.
    expect(find<HTMLInputElement>('#telephone').value).toBe('3190000-0000');
    sendSmsVerificationCode.mockReturnValueOnce(throwError(() => new Error('offline')));
    // The clock stands still, so it is the submit that asks for the code, not the pause.
    submit();
    expect(find('.kr-form-error').textContent).toBe('Não foi possível concluir. Tente novamente.');
    // The failed attempt doesn't count as sent, so this submit asks for the code once more. Only
    // the third one, with a code on its way, saves.
    submit();
    expect([sendSmsVerificationCode.mock.calls.length, editProfile.mock.calls.length]).toEqual([2, 0]);
    submit();
    expect(editProfile).toHaveBeenCalledOnce();
  });

  it('leaves the stored number and its own fields as they are, and all consents out without the first', () => {
    start({ verificated: false });
    expect(find<HTMLInputElement>('#city').disabled).toBe(true);
    // The profile has no such values, and the form offers no fields for them.
    expect(['#address_1', '#state', '#national_id_number'].map(find)).toEqual([null, null, null]);
    submit();
    expect(sent()).toMatchObject({
      gdpr_personal_data_processing: 1,
      gdpr_email_contact: 1,
      personal: profile.personal,
    });

    // Taking back the first consent must leave none of the others in force, whatever their boxes
    // show.
    const ticks = fixture.nativeElement.querySelectorAll('[type=checkbox]') as NodeListOf<HTMLInputElement>;
    ticks[0]?.click();
    fixture.detectChanges();
    // The first box is empty and can be ticked again; each of the other four is ticked or
    // disabled.
    expect(Array.from(ticks, ({ checked, disabled }) => checked || disabled)).toEqual([false, true, true, true, true]);
    submit();
    expect(Object.entries(sent() ?? {}).filter(([name, value]) => name.startsWith('gdpr') && value)).toEqual([]);
  });

  it('ends the session of an old e-mail address at once, and tells so outside the page', () => {
    const changeMailLogout = vi.fn();
    start();
    // Replaced on the service that the component has already injected, so its later calls reach
    // the spy.
    Object.assign(TestBed.inject(AuthorizationService), { changeMailLogout });
    const notices: (string | undefined)[] = [];
    const snackbar = TestBed.inject(SnackbarService);
    snackbar.getMessage().subscribe(({ notTranslatedContent }) => notices.push(notTranslatedContent));
    // A save without email_changed comes first, to show that neither the logout nor the notice
    // belongs to an ordinary success.
    submit();
    expect([changeMailLogout.mock.calls.length, notices]).toEqual([0, []]);
    editProfile.mockReturnValueOnce(of({ email_changed: true }));
    submit();
    expect([changeMailLogout.mock.calls.length, notices]).toEqual([
      1,
      ['Os dados foram salvos com êxito. Entre de novo com seu novo e-mail.'],
    ]);
  });

  // Texts for a field of the form stand at that field. This profile has no field birth_date, so
  // its text has to appear in the general place, and an empty answer gives the general text. Each
  // text may be shown just once.
  it.each<[unknown, readonly string[]]>([
    [{ errors: { city: ['Curta.', 'Sem letras.'] } }, ['Curta.', 'Sem letras.']],
    [{ errors: { city: 'Curta.', birth_date: ['Falta a data.'] } }, ['Curta.', 'Falta a data.']],
    [{ errors: { sms_code: 'Não confere.' } }, ['Não confere.']],
    [{ error_message: 'Conta bloqueada.' }, ['Conta bloqueada.']],
    [null, ['Não foi possível concluir. Tente novamente.']],
  ])('shows all that the server says: %j', (error, texts) => {
    start();
    editProfile.mockReturnValueOnce(throwError(() => new HttpErrorResponse({ status: 400, error })));
    submit();
    const shown = fixture.nativeElement.querySelectorAll('.kr-form-error') as NodeListOf<HTMLElement>;
    expect(Array.from(shown, ({ textContent }) => textContent)).toEqual(texts);
  });
});
