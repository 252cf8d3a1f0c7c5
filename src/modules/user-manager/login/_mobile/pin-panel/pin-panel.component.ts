/*
 * Collects four digits from the screen or the keyboard and uses them as soon as the last one is
 * in. Whether they open a stored record or seal a new one is settled once, when the panel is
 * created. PinService holds the record, the count of wrong PINs and the wait flag, so these
 * outlast a single panel. An opened record yields the login and password for an ordinary sign-in,
 * after which the dialog either offers a quicker method or closes.
 */
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, OnDestroy, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { readRefusal } from '@modules/shared/forms/read-refusal';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { EMPTY, finalize, from, Observable, switchMap, tap } from 'rxjs';
import { AuthMethod } from '../auth-method.enum';
import { LoginMobileService } from '../login-mobile.service';
import { TranslationItemLabels } from '../translation-item-labels.enum';
import { UiService } from '../ui.service';
import { PinService } from './pin.service';

const POSITIONS = [0, 1, 2, 3];
/** So long a digit can be read after it was entered. */
const COVER_DELAY = 500;
const MAX_WRONG_PINS = 3;

/** Takes four digits: with a record on the device they sign in, without one they become the new PIN. */
@Component({
  selector: 'pin-panel',
  imports: [ZvkIconComponent],
  templateUrl: './pin-panel.component.html',
  styleUrl: './pin-panel.component.scss',
  host: { '(document:keydown)': 'onKey($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PinPanelComponent implements OnDestroy {
  private readonly loginMobile = inject(LoginMobileService);
  private readonly pinService = inject(PinService);
  private readonly ui = inject(UiService);
  private readonly destroyRef = inject(DestroyRef);

  private readonly hash = this.pinService.getCachedHash();
  private readonly pin = signal('');
  /** For each position whether its digit is hidden by now. */
  private readonly covered = signal<readonly boolean[]>([]);

  protected readonly keys = ['1', '2', '3', '4', '5', '6', '7', '8', '9', '0'];
  protected readonly hasRecord = this.hash !== '';
  protected readonly login = this.loginMobile.getUsername();
  /**
   * With the PIN 13 and only position 0 covered, the four entries are a covered one without its
   * digit, a readable 3 and two empty ones.
   */
  protected readonly code = computed(() =>
    POSITIONS.map((position) => {
      const digit = this.pin()[position] ?? '';
      const isCovered = digit !== '' && !!this.covered()[position];
      return { digit: isCovered ? '' : digit, isCovered };
    }),
  );
  /**
   * Tells how many digits are in without naming them: two entered digits give "2 de 4 dígitos".
   */
  protected readonly spokenCode = computed(() => `${this.pin().length} de ${POSITIONS.length} dígitos`);

  constructor() {
    this.ui.setModalTitle(
      this.hasRecord ? TranslationItemLabels.MODAL_TITLE : TranslationItemLabels.FACILITATION_MODAL_TITLE,
    );
    this.ui.setModalCSSClass('');
  }

  ngOnDestroy(): void {
    this.ui.setError(TranslationItemLabels.EMPTY);
  }

  protected onEnterPin(digit: string): void {
    this.ui.setError(TranslationItemLabels.EMPTY);
    const position = this.pin().length;
    // A full PIN stays in place during its attempt, so this also blocks further digits until it is
    // cleared.
    if (position === POSITIONS.length) {
      return;
    }
    this.pin.update((pin) => pin + digit);
    // The length is read when the timer fires. If the digit at position 1 was removed meanwhile,
    // the length is 1, and 1 < 1 leaves the position uncovered.
    setTimeout(() => this.cover(position, position < this.pin().length), COVER_DELAY);
    if (this.pin().length === POSITIONS.length) {
      this.useWholePin(this.pin());
    }
  }

  protected onRemoveLastDigit(): void {
    // The PIN that is being tried stays as it is until the answer comes.
    if (!this.pinService.wait$.value) {
      this.pin.update((pin) => pin.slice(0, -1));
      // From 13 the PIN becomes 1, and position 1 is uncovered so that the next digit there can be
      // read at first.
      this.cover(this.pin().length, false);
    }
  }

  protected onKey(event: KeyboardEvent): void {
    // Leaves browser shortcuts such as Ctrl+1 alone, as the listener hears the whole document.
    if (event.ctrlKey || event.altKey || event.metaKey) {
      return;
    }
    if (/^\d$/.test(event.key)) {
      this.onEnterPin(event.key);
    } else if (event.key === 'Backspace') {
      this.onRemoveLastDigit();
    }
  }

  private cover(position: number, isCovered: boolean): void {
    // Rebuilds all four entries, so an empty list works too: covering position 1 gives false,
    // true, false, false.
    this.covered.update((covered) => POSITIONS.map((each) => (each === position ? isCovered : !!covered[each])));
  }

  private useWholePin(pin: string): void {
    this.pinService.wait$.next(true);
    const use$ = this.hasRecord ? this.signIn(pin) : this.setUp(pin);
    // Leaving the panel ends the stream, and finalize still lowers the flag. A PIN whose sealing
    // finishes after that is not stored.
    use$
      .pipe(
        finalize(() => this.pinService.wait$.next(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({ error: (error: unknown) => this.showFailure(error) });
  }

  private setUp(pin: string): Observable<unknown> {
    return from(this.pinService.encrypt(this.login, this.loginMobile.getPassword(), pin)).pipe(
      tap((hash) => {
        this.pinService.cacheHash(hash);
        this.loginMobile.closeModal$.next();
      }),
    );
  }

  private signIn(pin: string): Observable<unknown> {
    return from(this.pinService.decrypt(this.hash, pin)).pipe(
      switchMap(([login, password]) => {
        // An empty login or password means that the PIN did not open the record. EMPTY completes
        // without an error, so showFailure does not replace the wrong PIN text.
        if (!login || !password) {
          this.countWrongPin();
          return EMPTY;
        }
        // Opening the record has proved the PIN, so the count is reset before the server is asked
        // and a failed request does not add to it.
        this.pinService.forgetWrongPins();
        return this.loginMobile
          .logIn(login, password)
          .pipe(tap((isSignedIn) => isSignedIn && this.goOn(login, password)));
      }),
    );
  }

  private goOn(login: string, password: string): void {
    // A quicker method would be set up with these, so they are kept before the offer is made.
    this.loginMobile.setCredentials(login, password);
    if (!this.loginMobile.changeAuthMethod(AuthMethod.PIN)) {
      this.loginMobile.closeModal$.next();
    }
  }

  private countWrongPin(): void {
    this.clear();
    this.ui.setError(TranslationItemLabels.WRONG_PIN_ERROR);
    // The service counts, so closing and reopening the dialog gives no new attempts. At the third
    // wrong PIN the record is deleted and the password form takes over.
    if (this.pinService.countWrongPin() >= MAX_WRONG_PINS) {
      this.pinService.cleanUpHash();
      this.loginMobile.setCredentials('', '');
      this.loginMobile.setCurrentAuthPanel(AuthMethod.FORM);
    }
  }

  /** The PIN was right, or nobody knows: it may be entered again. */
  private showFailure(error: unknown): void {
    this.clear();
    const { error_message: text } = readRefusal(error);
    if (text) {
      this.ui.setError(text, false);
    } else {
      this.ui.setError(TranslationItemLabels.COMMON_ERROR);
    }
  }

  private clear(): void {
    // Both go together: a position left covered would hide the first digit of the next try at
    // once.
    this.pin.set('');
    this.covered.set([]);
  }
}
