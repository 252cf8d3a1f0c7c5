import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { CommonModalService } from '@modules/shared/common-modal/common-modal.service';
import { filterNavigationEnd, filterNotEmpty } from '@modules/shared/helpers/stream-operators';
import { isDefined } from '@modules/shared/helpers/value-tests';
import { ModalService } from '@modules/shared/modal/modal.service';
import { PressShield } from '@modules/shared/modal/press-shield';
import { UserInfo } from '@modules/shared/models/user-info';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { NavigationZvkService } from '@modules/shared/services/navigation/navigation-zvk.service';
import { RedirectionQueueService } from '@modules/shared/services/navigation/redirection-queue.service';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import {
  asapScheduler,
  combineLatest,
  exhaustMap,
  filter,
  first,
  firstValueFrom,
  merge,
  Observable,
  observeOn,
  startWith,
  Subject,
  switchMap,
  take,
  takeUntil,
  tap,
  timer,
} from 'rxjs';
import { SeenDialogs } from './seen-dialogs';
import { AGE_NOTICE, isNoticeSeen, RESTRICTION_NOTICE } from './session-notices';
import { SetLimitsModalManagement } from './set-limits-modal-management';

/** A new user sees the app for a moment before it asks for the rest of the registration. */
const REGISTRATION_DELAY = 2000;
/** A dialog that isn't shown so long after its turn was refused, or waits for something else to end. */
const OPENING_LIMIT = 2000;

/** Set once this device has told an incompletely registered user so. */
const REGISTER_NOTICE = [
  LocalStorageNamespace.AUTHORIZATION_SETTINGS,
  LocalStorageNamespace.REGISTER_INFO_DISPLAYED,
] as const;

/** They ask or tell one user something, also about money: nobody else finds them open. */
const DIALOGS_OF_USER: readonly (string | undefined)[] = [
  'accept-new-terms',
  'account-restricted',
  'age-verification',
  'confirm-limits-modal',
  'confirm-location',
  'general-data-protection-regulation',
  'parallel-limits-modal',
  'reality-check',
  'responsible-gaming-set-limits',
  'restart-password',
  'restriction-info',
  'self-exclusion-reminder',
  'welcome-modal',
];

/** Ends, if it tells, with the navigation to the dialog. */
type Opening = () => Promise<unknown> | void;

/** Opens what the user has to see or decide: after each answer about the user the first dialog that is due. */
export class AccountDialogs {
  private readonly router = inject(Router);
  private readonly modalOutlet = inject(ModalOutletService);
  private readonly modals = inject(ModalService);
  private readonly shield = inject(PressShield);
  private readonly zvkNavigation = inject(NavigationZvkService);
  private readonly redirectionQueue = inject(RedirectionQueueService);
  private readonly commonModal = inject(CommonModalService);
  private readonly deviceStorage = inject(LocalStorageService);

  private readonly due$ = new Subject<Opening>();
  private readonly routerRests$ = this.router.events.pipe(
    startWith(undefined),
    // A navigation is over just after its last event.
    observeOn(asapScheduler),
    // Before the first one there is no page yet above which a dialog could open.
    filter(() => this.router.navigated && !this.router.currentNavigation()),
    take(1),
  );
  /** A ticket, and the notice of a bet in progress, come first, and so does the page to which their buttons lead. */
  private readonly noticesClosed$ = this.modals.whenFree$.pipe(switchMap(() => this.routerRests$));

  constructor(
    private readonly user: SeenDialogs,
    private readonly limits: SetLimitsModalManagement,
  ) {
    // Callers share an answer, and each applies it: what comes while a dialog is on its way is left to the next answer.
    this.due$
      .pipe(
        exhaustMap((open) => this.openWhenFree(open)),
        takeUntilDestroyed(),
      )
      .subscribe();
    merge(user.userGone$, this.followVisitorAtStart())
      .pipe(
        filter(() => this.isDialogOfUserOpen()),
        takeUntilDestroyed(),
      )
      .subscribe(() => void this.modalOutlet.close());
    this.askForMissingDataOnce();
  }

  openFirstDue(info: UserInfo): void {
    const open = this.findFirstDue(info, this.checkFirstLoginModal(info));
    if (open) {
      this.due$.next(open);
    }
  }

  /** Offers a signed-in user to prove the age by a payment, unless they have taken the offer. */
  offerAgeVerification(info: UserInfo | null): void {
    if (this.user.isLoggedIn.value && info?.can_verify_age_by_payment && !isNoticeSeen(AGE_NOTICE)) {
      this.redirectionQueue.addToQueue('age-verification', 'modal');
    }
  }

  private findFirstDue(info: UserInfo, isRegistrationDue: boolean): Opening | undefined {
    const { modalOutlet, redirectionQueue, user } = this;
    if (info.pending_pnp_transaction) {
      return () => modalOutlet.close({ fragment: `modal-pay-and-play-status$${info.pending_pnp_transaction}` });
    }
    if (isRegistrationDue) {
      return () => this.askToRegister(info);
    }
    if (user.setUpAlternateAuthMethod) {
      return undefined;
    }
    if (!user.checkNewTermsHasBeenAccepted() && user.isUserTypePlayer()) {
      return () => this.openUnless(user.isNewTermsModalDisabled$.value, 'accept-new-terms');
    }
    if (info.verified === false && info.verification_time_exceeded) {
      return () => this.openUnless(this.router.url.includes('meus-documentos'), 'account-restricted');
    }
    if (info.gdpr_agreements === false) {
      return () =>
        this.openUnless(
          user.isGdprModalDisabled || user.isGdprModalDisabledSamePage,
          'general-data-protection-regulation',
        );
    }
    if (info.has_limits === false) {
      return () => this.limits.openIfNotSuspended();
    }
    if (info.restore_password) {
      return () => modalOutlet.replace('restart-password');
    }
    if (info.parallel_limits_popup) {
      return () => modalOutlet.replace('parallel-limits-modal');
    }
    if (info.ukgc_restricted_player && info.verified === undefined && !isNoticeSeen(RESTRICTION_NOTICE)) {
      return () => redirectionQueue.addToQueue('restriction-info', 'modal');
    }
    if (info.confirm_location && !user.modalShowed) {
      return () => {
        user.modalShowed = true;
        return modalOutlet.replace('confirm-location');
      };
    }
    if (user.inboxPopedMsgId > 0) {
      return () => {
        redirectionQueue.addToQueue('inbox', 'modal', { messageId: user.inboxPopedMsgId, isPopedMessage: true });
        user.setInboxPopedMsgId(-1);
      };
    }
    if (info.extra_data_popup_threshold_lock) {
      return () => this.commonModal.error({ translatedMessage: 'extraDataPopupThresholdLock' });
    }
    if (info.missing_data_popup?.length) {
      return () => user.missingUserData$.next(info.missing_data_popup ?? []);
    }
    return undefined;
  }

  /** Takes the dialog's turn even when it may not open now. */
  private async openUnless(isHeldBack: boolean, dialog: string): Promise<void> {
    if (!isHeldBack) {
      await this.modalOutlet.replace(dialog);
    }
  }

  private openWhenFree(open: Opening): Observable<unknown> {
    return this.routerRests$.pipe(
      filter(() => this.isFree()),
      switchMap(() => this.noticesClosed$),
      filter(() => this.isFree()),
      tap(() => this.shield.announceSurprise()),
      switchMap(async () => open()),
      switchMap(() => this.dialogShown()),
      takeUntil(this.user.userGone$),
    );
  }

  private isFree(): boolean {
    return this.user.isLoggedIn.value === true && !this.modalOutlet.isPageCovered();
  }

  /**
   * A page that is loaded anew can bring back the dialog of somebody whose session has ended since. Only a new password
   * can be asked of a visitor, too.
   */
  private followVisitorAtStart(): Observable<unknown> {
    return this.user.isLoggedIn.pipe(
      first(isDefined),
      switchMap(() => this.routerRests$),
      // Somebody may have signed in while the page was loading.
      filter(() => !this.user.isLoggedIn.value && !this.router.url.includes('restart-password')),
    );
  }

  private isDialogOfUserOpen(): boolean {
    const dialog = this.router.parseUrl(this.router.url).root.children['modal'];
    return DIALOGS_OF_USER.includes(dialog?.segments[0]?.path);
  }

  private dialogShown(): Observable<unknown> {
    const shown$ = this.router.events.pipe(
      startWith(undefined),
      filter(() => this.modalOutlet.isPageCovered()),
    );
    return merge(shown$, timer(OPENING_LIMIT)).pipe(take(1));
  }

  /** Whether this device has yet to tell an incompletely registered user so. */
  private checkFirstLoginModal(info: UserInfo): boolean {
    if (info.is_full_data) {
      this.deviceStorage.deleteValue(...REGISTER_NOTICE);
      return false;
    }
    return this.deviceStorage.getValue(...REGISTER_NOTICE) !== true;
  }

  private async askToRegister(info: UserInfo): Promise<void> {
    this.deviceStorage.setValue(...REGISTER_NOTICE, true);
    await firstValueFrom(timer(REGISTRATION_DELAY).pipe(switchMap(() => this.noticesClosed$)));
    if (!this.isFree()) {
      this.deviceStorage.deleteValue(...REGISTER_NOTICE);
    } else if (info.registered_via_authologic) {
      await this.zvkNavigation.navigateToZVKAuthologicRegister();
    } else {
      await this.zvkNavigation.navigateToZVKRegister();
    }
  }

  /** Only the first list of the app's run is looked at; the payments pages follow the later ones. */
  private askForMissingDataOnce(): void {
    combineLatest([this.user.missingUserData$.pipe(filterNotEmpty()), this.router.events.pipe(filterNavigationEnd)])
      .pipe(take(1), takeUntilDestroyed())
      .subscribe(([moments]) => {
        const { url } = this.router;
        if (moments.includes('on_login') && !url.includes('saque') && !url.includes('modal-missing-user-data')) {
          void this.zvkNavigation.navigateToZVKMissingUserData();
        }
      });
  }
}
