/*
 * Edits the loaded account and saves it, with a detour for a changed telephone number. Typing such
 * a number shows the code field; after a pause, or on submit, requestSmsCode has a code sent to
 * it, and the next submit saves the profile along with the reference to that code.
 * isSmsCodeMissing decides between the two by comparing the field with the number that last got a
 * code. A save ends in the modal, or in a logout if the e-mail address has changed. A refusal is
 * split between the fields and the general failure text.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  DOCUMENT,
  ElementRef,
  inject,
  Injector,
  input,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { EnvironmentHelper } from '@environments/environment-helper';
import { PrivacyPolicyUrlComponent } from '@modules/accept-new-terms/privacy-policy-url.component';
import { describeFailure } from '@modules/core/api-repository/describe-failure';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { FormFieldComponent } from '@modules/shared/forms/form-field.component';
import { FormSending } from '@modules/shared/forms/form-sending';
import { NOT_DONE, readRefusal } from '@modules/shared/forms/read-refusal';
import { isDefined } from '@modules/shared/helpers/value-tests';
import { ResultModalComponent } from '@modules/shared/modal/result-modal.component';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { getLanguageCodes } from '@modules/user-country/available-languages';
import { UserCountryService } from '@modules/user-country/user-country.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { debounceTime, filter, map, Subject, timer } from 'rxjs';
import { InternationalPhoneInputComponent } from '../phone/international-phone-input.component';
import { isSameTelephone } from '../phone/telephone-number';
import { LanguageSelectMobileComponent } from '../select/language-select-mobile.component';
import { LanguageSelectModalComponent } from '../select/language-select-modal.component';
import { StateSelectMobileComponent } from '../select/state-select-mobile.component';
import { StateSelectModalComponent } from '../select/state-select-modal.component';
import { consents, EditableAccount, ProfileForm, profileFields } from './profile-form';

const SAVED = 'Os dados foram salvos com êxito.';
const NO_ANSWER = 'Não sabemos se os dados foram salvos. Abra o perfil de novo para ver.';
/** A number that is still being typed belongs to somebody else. */
const TYPING_PAUSE = 1500;
const REDIRECTION_DELAY = 1000;

/** Changes what the user may change. A new telephone number needs the code that is sent to it. */
@Component({
  selector: 'profile-form',
  imports: [
    FormFieldComponent,
    InternationalPhoneInputComponent,
    LanguageSelectMobileComponent,
    LanguageSelectModalComponent,
    PrivacyPolicyUrlComponent,
    ReactiveFormsModule,
    ResultModalComponent,
    StateSelectMobileComponent,
    StateSelectModalComponent,
    ZvkIconComponent,
  ],
  templateUrl: './profile-form.component.html',
  styleUrls: ['../settings-form.scss', './profile-form.component.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileFormComponent {
  /**
   * A new account builds a new form, and what was typed into the old one is gone. The owner should
   * set it once.
   */
  readonly account = input.required<EditableAccount>();

  private readonly authorization = inject(AuthorizationService);
  private readonly helper = inject(EnvironmentHelper);
  private readonly snackbar = inject(SnackbarService);
  private readonly document = inject(DOCUMENT);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly destroyRef = inject(DestroyRef);
  private readonly result = viewChild.required(ResultModalComponent);
  /** In which the site is published. */
  private readonly siteLanguages = toSignal(
    inject(UserCountryService).userCountry().pipe(map(getLanguageCodes), filter(isDefined)),
    { initialValue: this.helper.config.langs },
  );

  protected readonly fields = profileFields;
  protected readonly consents = consents;
  protected readonly sending = new FormSending();
  protected readonly form = computed(() => {
    const { profile, details } = this.account();
    return new ProfileForm(profile, !!details.verificated);
  });
  protected readonly languages = computed(() =>
    (this.account().profile.languages ?? []).map(({ id, name }) => ({ value: id, display: name })),
  );
  /** What no field can say. */
  protected readonly failure = signal('');
  /**
   * Open while a number needs a code. It also steers the submit, since isSmsCodeMissing is false
   * while the field is hidden.
   */
  protected readonly smsCodeInputVisible = signal(false);

  /** The stored number, and the last one that a code was sent to. */
  private readonly originPhoneNumber = linkedSignal(() => this.account().profile.personal?.telephone ?? '');
  /**
   * Set only when the server has taken the request, so a failed attempt can be repeated. It starts
   * empty: no number has got a code yet.
   */
  private currentPhoneNumber = '';
  /**
   * The server's reference for the last code that was sent; it goes along with the profile when
   * that is saved.
   */
  private editClientRef?: string;
  private readonly phoneChange$ = new Subject<void>();

  constructor() {
    // Each change restarts the pause, so only the number that has stood for 1500 ms is considered.
    this.phoneChange$.pipe(debounceTime(TYPING_PAUSE), takeUntilDestroyed()).subscribe(() => this.requestSmsCode());
  }

  /**
   * Compares with the stored number by isSameTelephone, not by text: "11 90000 0001" is no change
   * from "+55 11 90000-0001". An empty field needs no code either.
   */
  protected onPhoneInputChange(telephone: string): void {
    const isNew = telephone !== '' && !isSameTelephone(telephone, this.originPhoneNumber());
    this.showSmsCodeInput(isNew && this.account().isSmsVerificationEnabled);
    // Emitted also when no code is needed; requestSmsCode decides that itself once the pause is
    // over.
    this.phoneChange$.next();
  }

  protected onSubmit(): void {
    // The first submit of a new number only sends the code and moves to its field, without waiting
    // for the pause. Nothing is saved before a later submit.
    if (this.isSmsCodeMissing()) {
      this.requestSmsCode();
      this.element.querySelector<HTMLElement>('#sms_code')?.focus();
      return;
    }
    const form = this.form();
    this.failure.set('');
    this.sending
      .send(form, () => this.authorization.editProfile(form.toProfile(this.editClientRef)))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: ({ email_changed }) => this.onSaved(!!email_changed),
        error: (error: unknown) => {
          // If no answer came, the data may have been saved, so the text must not claim a failure.
          this.showFailure(error, NO_ANSWER);
          // The mark of a refused field is in the DOM only after the next rendering. The injector
          // is passed because this callback runs outside an injection context.
          afterNextRender(() => this.focusRefusedField(), { injector: this.injector });
        },
      });
  }

  /** The site in another language is another app; the phone app stays. */
  protected onModalSuccessClose(): void {
    const language = this.form().getField('language');
    // The account still holds the language as it was loaded, even after the save. With "br" loaded
    // and "br" chosen nothing happens; another language counts only if the site is published in
    // it.
    const isOther = language !== this.account().profile.language && this.siteLanguages().includes(language);
    if (isOther && !MobileGuardService.isMobileApp()) {
      const { web, mobile } = this.helper.environment.baseUrl;
      const site = this.helper.config.app === 'web' ? web : mobile;
      // Leaving the page within this second cancels the move to the other site.
      timer(REDIRECTION_DELAY)
        .pipe(takeUntilDestroyed(this.destroyRef))
        .subscribe(() => (this.document.location.href = `${site}${language}/`));
    }
  }

  private isSmsCodeMissing(): boolean {
    // True if the field for the code is open and the number in it isn't the one that last got a
    // code. Going back to that number therefore asks for no second code.
    return this.smsCodeInputVisible() && !isSameTelephone(this.form().getField('telephone'), this.currentPhoneNumber);
  }

  private requestSmsCode(): void {
    // Asked again because the pause and the submit both lead here: when the pause ends, the submit
    // may already have had the code sent, or the stored number may be back in the field.
    if (!this.isSmsCodeMissing()) {
      return;
    }
    // Held for the answer: if the field changes while the request is running, the code still
    // counts for the number that it was sent to.
    const telephone = this.form().getField('telephone');
    this.failure.set('');
    // A code typed for an earlier number is of no use for this one.
    this.forgetSmsCode();
    this.sending
      .send(this.form(), () => this.authorization.sendSmsVerificationCode(telephone))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: ({ clientRef }) => {
          this.currentPhoneNumber = telephone;
          this.editClientRef = clientRef;
        },
        error: (error: unknown) => this.showFailure(error),
      });
  }

  private showSmsCodeInput(isVisible: boolean): void {
    this.smsCodeInputVisible.set(isVisible);
    if (!isVisible) {
      this.forgetSmsCode();
    }
  }

  private forgetSmsCode(): void {
    this.form().controls.fields.controls['sms_code']?.reset();
  }

  private onSaved(isEmailChanged: boolean): void {
    // From now on the saved number is the stored one, so typing it again asks for no code. It
    // holds until a new account comes in.
    this.originPhoneNumber.set(this.form().getField('telephone'));
    this.showSmsCodeInput(false);
    if (isEmailChanged) {
      // With the session the page goes, and with it every dialog of its own.
      this.snackbar.show({ notTranslatedContent: `${SAVED} Entre de novo com seu novo e-mail.` });
      this.authorization.changeMailLogout();
    } else {
      this.result().success(SAVED);
    }
  }

  /**
   * The third text applies when no answer came. Its default says that nothing was done, which
   * suits the sending of a code; saving passes NO_ANSWER instead.
   */
  private showFailure(error: unknown, unanswered = NOT_DONE): void {
    const { errors = {} } = readRefusal(error);
    // A refused number has to be corrected before any code makes sense, so the field for the code
    // closes and loses its content.
    if (errors['telephone']) {
      this.showSmsCodeInput(false);
    } else if (errors['sms_code']) {
      // Opens the field even if no code was asked for, so that the server's text about it has a
      // place to stand.
      this.smsCodeInputVisible.set(true);
    }
    const texts = Object.entries(errors);
    const { controls } = this.form().controls.fields;
    // Keeps the texts for names without a control, as no field would show them. With errors for
    // city and birth_date and a form that has only city, just the one for birth_date remains. A
    // list of texts is flattened like a single one.
    const homeless = texts.filter(([name]) => !(name in controls)).flatMap(([, text]) => text);
    // If each error has its field, the general text stays empty. The description of the failure as
    // a whole is used only when the server names no field.
    this.failure.set(texts.length > 0 ? homeless.join(' ') : describeFailure(error, NOT_DONE, unanswered));
  }

  private focusRefusedField(): void {
    // Takes the first marked field in the order of the page. Without one, as after a general
    // failure, the focus stays where it is.
    this.element.querySelector<HTMLElement>('.has-error :is(.input, .select)')?.focus();
  }
}
