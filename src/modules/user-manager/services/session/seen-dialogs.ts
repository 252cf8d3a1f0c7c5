import { UserQueries } from '@modules/shared/user/user-queries';
import { BehaviorSubject, Observable } from 'rxjs';

const NO_MESSAGE = -1;

/** What the user has seen or put off of the dialogs about the account, and what holds the next one back. */
export abstract class SeenDialogs extends UserQueries {
  /** Written by the reminder alone. */
  selfExclusionReminderDisplayed = false;
  /** Another way to sign in is being set up: no account dialog interrupts that. */
  setUpAlternateAuthMethod = false;
  /** The inbox message that opens with the next answer about the user; -1 for none. */
  inboxPopedMsgId = NO_MESSAGE;
  /** The question for the location has come since the last sign-out. */
  modalShowed = false;
  isGdprModalDisabled = false;
  isGdprModalDisabledSamePage = false;
  readonly isNewTermsModalDisabled$ = new BehaviorSubject(false);
  /** The moments at which missing data is asked for, unset until they are known. Who has asked for it empties the list. */
  readonly missingUserData$ = new BehaviorSubject<readonly string[] | undefined>(undefined);

  setInboxPopedMsgId(id: number): void {
    this.inboxPopedMsgId = id;
  }

  /** The question about the new terms waits while the user reads them. */
  disableNewTermsModal(): void {
    this.isNewTermsModalDisabled$.next(true);
  }

  enableNewTermsModal(): void {
    this.isNewTermsModalDisabled$.next(false);
  }

  isNewTermsModalDisabled(): Observable<boolean> {
    return this.isNewTermsModalDisabled$.asObservable();
  }

  /** The question for the consent to data processing waits while the user reads what it is about. */
  disableGdprModal(): void {
    this.isGdprModalDisabled = true;
  }

  enableGdprModal(): void {
    this.isGdprModalDisabled = false;
  }

  /** The user has closed the question: it comes again on another page. */
  disableGdprModalOnSamePage(): void {
    this.isGdprModalDisabledSamePage = true;
  }

  enableGdprModalOnSamePage(): void {
    this.isGdprModalDisabledSamePage = false;
  }

  /** The next user is asked anew. */
  override forgetUser(): void {
    this.inboxPopedMsgId = NO_MESSAGE;
    this.modalShowed = false;
    this.isGdprModalDisabledSamePage = false;
    this.missingUserData$.next(undefined);
    super.forgetUser();
  }
}
