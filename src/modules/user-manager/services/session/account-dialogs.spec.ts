/*
 * Drives AccountDialogs with Angular's router and fake timers, and reads from the router's address
 * which dialog is open. Each test starts signed in on /br; answer hands in user data and lets the
 * delays run out, and leave goes back to the bare page so that the next dialog finds it free. A
 * dialog gets its turn only when the router rests, so the order of navigations, sign-outs and
 * answers within a test matters.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { UserType } from '@modules/shared/enums/user-type.enum';
import { ModalService } from '@modules/shared/modal/modal.service';
import { UserInfo } from '@modules/shared/models/user-info';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { EmptyComponent, FrameComponent } from '@testing/frame.component';
import { map, timer } from 'rxjs';
import { AccountDialogs } from './account-dialogs';
import { SeenDialogs } from './seen-dialogs';
import { resetNotices } from './session-notices';
import { SetLimitsModalManagement } from './set-limits-modal-management';

class User extends SeenDialogs {}

/**
 * Makes many branches of findFirstDue apply at once, so that the order of its checks alone
 * decides. The restriction notice is the exception: it needs verified to be undefined, which a
 * later step sets.
 */
const everythingDue: UserInfo = {
  user_type: UserType.player,
  pending_pnp_transaction: 5,
  is_full_data: false,
  accept_new_terms: true,
  verified: false,
  verification_time_exceeded: true,
  gdpr_agreements: false,
  has_limits: false,
  restore_password: true,
  parallel_limits_popup: true,
  ukgc_restricted_player: true,
  confirm_location: true,
  extra_data_popup_threshold_lock: true,
  missing_data_popup: ['on_login'],
};
/**
 * Full data matters here: without it the request to register would come first on a device that has
 * no mark of it yet.
 */
const nothingDue: UserInfo = { user_type: UserType.player, is_full_data: true };

describe('AccountDialogs', () => {
  let user: User;
  let router: Router;
  let dialogs: AccountDialogs;

  // The class calls inject in its fields and takeUntilDestroyed in its constructor, hence the
  // injection context. The router variable has to be set before this is called.
  const createDialogs = (forUser: User) =>
    TestBed.runInInjectionContext(
      () => new AccountDialogs(forUser, new SetLimitsModalManagement(router, TestBed.inject(ModalOutletService))),
    );

  beforeEach(async () => {
    vi.useFakeTimers();
    TestBed.configureTestingModule({
      providers: [
        provideRouter([
          { path: 'br', component: EmptyComponent },
          { path: 'br/meus-documentos', component: EmptyComponent },
          { path: 'br/depósito', component: EmptyComponent, canActivate: [() => timer(1000).pipe(map(() => true))] },
          { path: ':dialog', outlet: 'modal', component: EmptyComponent },
        ]),
      ],
    });
    // The cleanup after a test clears only localStorage, so a notice marked as seen in
    // sessionStorage would otherwise carry over into the next test.
    resetNotices();
    user = new User();
    user.isLoggedIn.next(true);
    router = TestBed.inject(Router);
    dialogs = createDialogs(user);
    TestBed.createComponent(FrameComponent);
    await router.navigateByUrl('/br');
  });

  afterEach(() => {
    TestBed.resetTestingModule();
    vi.useRealTimers();
    localStorage.clear();
  });

  /** What stands above the page once the answer has had its effect. */
  async function answer(...answers: UserInfo[]): Promise<string> {
    // The user object is filled first because the choice of a dialog also asks it, for example
    // about the terms and the user type, and not only the answer.
    for (const info of answers) {
      user.holdUser(info);
      dialogs.openFirstDue(info);
    }
    // Longer than both delays of 2000 ms, the one before the request to register and the limit for
    // a dialog to show. Called without an answer, the function just lets this time pass.
    await vi.advanceTimersByTimeAsync(2500);
    return router.url.replace(/^\/br/, '');
  }

  async function leave(): Promise<void> {
    await router.navigateByUrl('/br');
    await vi.advanceTimersByTimeAsync(2500);
  }

  it('opens one dialog for each answer, the first that is due', async () => {
    user.setInboxPopedMsgId(7);
    let info = everythingDue;
    // An empty step changes nothing in the answer, because the dialog before it has settled
    // itself: the request to register leaves a mark on the device, the location sets modalShowed,
    // the inbox resets its message id to -1, and the list of missing data is acted on only once.
    const steps: [settled: UserInfo, next: string][] = [
      [{}, '#modal-pay-and-play-status$5'],
      [{ pending_pnp_transaction: null }, '#modal-register'],
      [{}, '(modal:accept-new-terms)'],
      [{ parent_id: 1 }, '(modal:account-restricted)'],
      [{ verified: undefined }, '(modal:general-data-protection-regulation)'],
      [{ gdpr_agreements: true }, '(modal:responsible-gaming-set-limits)'],
      [{ has_limits: true }, '(modal:restart-password)'],
      [{ restore_password: false }, '(modal:parallel-limits-modal)'],
      [{ parallel_limits_popup: false }, '(modal:restriction-info)'],
      [{ ukgc_restricted_player: false }, '(modal:confirm-location)'],
      [{}, '(modal:inbox;messageId=7;isPopedMessage=true)'],
      [{}, '(modal:error)'],
      [{ extra_data_popup_threshold_lock: false }, '#modal-missing-user-data'],
      [{}, ''],
    ];
    for (const [settled, next] of steps) {
      // Settled values add up from step to step, so each step uncovers the next check that still
      // applies.
      info = { ...info, ...settled };
      expect(await answer(info)).toBe(next);
      await leave();
    }
  });

  // The second and third answers arrive while the first dialog is on its way, and exhaustMap drops
  // them. The one after that finds the page covered.
  it('opens one dialog however many take the answer in, and none over another', async () => {
    const info: UserInfo = { ...nothingDue, gdpr_agreements: false };
    expect(await answer(info, info, { ...nothingDue, restore_password: true })).toBe(
      '(modal:general-data-protection-regulation)',
    );
    expect(await answer({ ...nothingDue, has_limits: false })).toBe('(modal:general-data-protection-regulation)');
  });

  it('waits for a ticket, which has no address, and takes the place of a bar that offers an update', async () => {
    const { isOutcomeAwaited } = TestBed.inject(ModalService);
    await router.navigateByUrl('/br(modal:app-update-modal)');
    isOutcomeAwaited.set(true);
    expect(await answer({ ...nothingDue, has_limits: false })).toBe('(modal:app-update-modal)');
    isOutcomeAwaited.set(false);
    // No new answer is needed: the earlier one is still waiting for the notice to close, and the
    // limit for showing a dialog starts only after the attempt to open it.
    expect(await answer()).toBe('(modal:responsible-gaming-set-limits)');
  });

  it('lets the user reach the page to which a notice leads that has to be closed first', async () => {
    const { isOutcomeAwaited } = TestBed.inject(ModalService);
    isOutcomeAwaited.set(true);
    await answer({ ...nothingDue, has_limits: false });
    isOutcomeAwaited.set(false);
    // The guard of this route takes 1000 ms, so the navigation is still running when the notice
    // has closed. The dialog must wait for it instead of cancelling it.
    void router.navigateByUrl('/br/depósito');
    expect(await answer()).toBe('/dep%C3%B3sito(modal:responsible-gaming-set-limits)');
  });

  it('lets the user reach the page first, and opens nothing for one who has gone', async () => {
    const navigation = router.navigateByUrl('/br/meus-documentos');
    const info: UserInfo = { ...nothingDue, has_limits: false };
    dialogs.openFirstDue(info);
    // True means that the dialog's own navigation has not replaced this one.
    expect(await navigation).toBe(true);
    await vi.advanceTimersByTimeAsync(0);
    expect(router.url).toBe('/br/meus-documentos(modal:responsible-gaming-set-limits)');
    await leave();
    dialogs.openFirstDue(info);
    // The sign-out still comes in time, as the check for a free page runs asynchronously and not
    // within openFirstDue.
    user.isLoggedIn.next(false);
    expect(await answer()).toBe('');
  });

  // The login dialog stays because it isn't in DIALOGS_OF_USER; the other two are.
  it.each([
    ['reality-check', ''],
    ['accept-new-terms', ''],
    ['login-mobile', '(modal:login-mobile)'],
  ])('when its user goes, the dialog "%s" leaves "%s"', async (dialog, left) => {
    await router.navigateByUrl(`/br(modal:${dialog})`);
    user.forgetUser();
    expect(await answer()).toBe(left);
  });

  it.each([
    ['a visitor', false, 'accept-new-terms', ''],
    ['a visitor', false, 'restart-password', '(modal:restart-password)'],
    ['somebody who signs in meanwhile', true, 'accept-new-terms', '(modal:accept-new-terms)'],
  ])('of a page that loads for %s (%s) with the dialog "%s" leaves "%s"', async (_, isSignedIn, dialog, left) => {
    const newUser = new User();
    createDialogs(newUser);
    void router.navigateByUrl(`/br/depósito(modal:${dialog})`);
    newUser.isLoggedIn.next(false);
    // The first defined value, false, starts the wait for the page, but the value that holds once
    // the slow route has loaded decides. That is how a sign-in in between keeps the dialog.
    newUser.isLoggedIn.next(isSignedIn);
    await vi.advanceTimersByTimeAsync(2500);
    expect(decodeURI(router.url)).toBe(`/br/depósito${left}`);
  });

  it('does not ask for the consent on the page that tells what it is about, to which the user was on the way', async () => {
    const navigation = router.navigateByUrl('/br/meus-documentos');
    dialogs.openFirstDue({ ...nothingDue, gdpr_agreements: false });
    // Set after the answer was handed in, yet it counts, since the flag is read only when the
    // dialog's turn comes.
    user.disableGdprModal();
    await navigation;
    expect(await answer()).not.toContain('modal');
  });

  // The first four cases take their turn and open nothing. The confirmed location is already
  // passed over in the choice, so a later check could still apply there.
  it.each<[string, UserInfo, () => unknown]>([
    ['terms that the user reads', { accept_new_terms: true }, () => user.disableNewTermsModal()],
    ['a consent whose text the user reads', { gdpr_agreements: false }, () => user.disableGdprModal()],
    ['a consent that the user has put off', { gdpr_agreements: false }, () => user.disableGdprModalOnSamePage()],
    [
      'documents that the user is handing in',
      { verified: false, verification_time_exceeded: true },
      () => router.navigateByUrl('/br/meus-documentos'),
    ],
    ['a location that was confirmed', { confirm_location: true }, () => (user.modalShowed = true)],
  ])('does not ask for %s', async (_, due, holdBack) => {
    await holdBack();
    expect(await answer({ ...nothingDue, ...due })).not.toContain('modal');
  });

  // The mark is set at once, the login dialog opens after 1000 ms, and at 2000 ms the page is
  // covered, so the mark is deleted again. The next answer therefore asks once more, and its mark
  // then silences the last one.
  it('tells an incomplete account so again when another dialog was in the way', async () => {
    dialogs.openFirstDue({ user_type: UserType.player });
    await vi.advanceTimersByTimeAsync(1000);
    await router.navigateByUrl('/br(modal:login)');
    await vi.advanceTimersByTimeAsync(2500);
    await leave();
    expect(await answer({ user_type: UserType.player, registered_via_authologic: true })).toBe(
      '#modal-register$fromAuthologic',
    );
    await leave();
    expect(await answer({ user_type: UserType.player })).toBe('');
  });

  it('offers the proof of age by payment once a session', async () => {
    const info: UserInfo = { can_verify_age_by_payment: true };
    dialogs.offerAgeVerification(info);
    expect(await answer()).toBe('(modal:age-verification)');
    await leave();
    // Offering only reads this mark, so the test has to write it. The literal key also pins the
    // name under which it is stored.
    sessionStorage.setItem('hasBeenAgeVerificationInfoDisplayed', 'true');
    dialogs.offerAgeVerification(info);
    expect(await answer()).toBe('');
  });
});
