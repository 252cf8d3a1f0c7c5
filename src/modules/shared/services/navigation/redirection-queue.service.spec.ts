/*
 * Drives the queue through a real router with fake timers and reads the outcome from the address,
 * where an open dialog shows as `(modal:…)`. Each test starts on `/br/ajuda` with nothing pending.
 * From there it queues items, lets the clock run with `rest`, and closes what is open with
 * `leave`, whose navigation gives the queue its next turn. The order of the calls matters: an item
 * queued before a `rest` competes with the attempt or navigation that is still under way, and one
 * queued after it meets a settled page.
 */
import { Component, ErrorHandler, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { EmptyComponent, FrameComponent } from '@testing/frame.component';
import { ModalService } from '../../modal/modal.service';
import { ModalOutletService } from './modal-outlet.service';
import { RedirectionQueueService } from './redirection-queue.service';

const dialogs = ['inbox', 'app-update-modal', 'restriction-info', 'two-factor-authentication', 'login'];

/**
 * Nothing resets this between tests. The expected 1 holds because a single test opens the page,
 * and opens it once.
 */
let movedPagesOpened = 0;

/** Leads on while it opens, as the page of unknown addresses does. */
@Component({ selector: 'moved-page', template: '' })
class MovedPageComponent {
  /**
   * This navigation starts while the one to `/moved` is still running and cancels it. The address
   * has changed by then, by which the queue tells that its item was opened and not merely
   * overtaken.
   */
  constructor() {
    movedPagesOpened += 1;
    void inject(Router).navigateByUrl('/br/contato');
  }
}

describe('dialogs that open by themselves', () => {
  let router: Router;
  let queue: RedirectionQueueService;
  // The route calls this through an arrow function, so a test can still exchange the guard after
  // the router has been set up.
  let askGuard: () => boolean | Promise<boolean>;

  beforeEach(async () => {
    // The fake clock must be in place before the service exists, or the pause of 250 ms would run
    // in real time.
    vi.useFakeTimers();
    askGuard = () => true;
    TestBed.configureTestingModule({
      providers: [
        provideRouter([
          { path: 'br/:page', component: EmptyComponent },
          { path: 'in-app-browser', component: EmptyComponent },
          { path: 'moved', component: MovedPageComponent },
          ...dialogs.map((path) => ({ path, outlet: 'modal', component: EmptyComponent })),
          { path: 'guarded', outlet: 'modal', component: EmptyComponent, canActivate: [() => askGuard()] },
        ]),
        { provide: ErrorHandler, useValue: { handleError: vi.fn() } },
      ],
    });
    router = TestBed.inject(Router);
    queue = TestBed.inject(RedirectionQueueService);
    TestBed.createComponent(FrameComponent);
    await router.navigateByUrl('/br/ajuda');
    // Lets the pause after the first navigation run out, so that no late turn of the queue falls
    // into a test.
    await rest();
  });
  afterEach(() => vi.useRealTimers());

  // One second is well beyond the 250 ms pause. The async variant also lets promises settle
  // between timers, which the navigations need.
  const rest = () => vi.advanceTimersByTimeAsync(1000);
  const leave = async () => {
    await TestBed.inject(ModalOutletService).close();
    await rest();
  };

  // The page opens at once because nothing stands in its way, and the inbox follows after the
  // pause. Later `restriction-info` overtakes `/br/contato`, although it was queued after it. The
  // inbox with message 6 is not taken, since only the path counts and that one is shown; the
  // second `restriction-info` already waits.
  it('come one after the other, dialogs before pages, and each once', async () => {
    queue.addToQueue('/br/minhas-apostas/');
    queue.addToQueue('inbox/', 'modal', { messageId: 5 });
    await rest();
    expect(router.url).toBe('/br/minhas-apostas(modal:inbox;messageId=5)');

    queue.addToQueue('/br/contato');
    queue.addToQueue('restriction-info', 'modal');
    queue.addToQueue('inbox', 'modal', { messageId: 6 });
    queue.addToQueue('restriction-info', 'modal');
    await rest();
    expect(router.url).toBe('/br/minhas-apostas(modal:inbox;messageId=5)');
    await leave();
    expect(router.url).toBe('/br/minhas-apostas(modal:restriction-info)');
    await leave();
    expect(router.url).toBe('/br/contato');
    await leave();
    expect(router.url).toBe('/br/contato');
  });

  // The queue is held back in two ways: the first two addresses count as a covered page, while for
  // the third `getNext` returns nothing at all. Going back to the plain page ends a navigation,
  // and that makes the queue try again.
  it.each([
    ['a dialog of the user', '/br/ajuda(modal:login)'],
    ['a dialog of the bundle', '/br/ajuda#modal-register'],
    ['the way out of the app', '/in-app-browser'],
  ])('wait behind %s', async (_, address) => {
    await router.navigateByUrl(address);
    queue.addToQueue('inbox', 'modal');
    await rest();
    expect(router.url).toBe(address);
    await router.navigateByUrl('/br/ajuda');
    await rest();
    expect(router.url).toBe('/br/ajuda(modal:inbox)');
  });

  it('wait until a dialog without an address has closed, too', async () => {
    const { isOutcomeAwaited } = TestBed.inject(ModalService);
    // Neither setting nor clearing this changes the address, so no router event wakes the queue.
    // It has to hear from `whenFree$` that the dialog has closed.
    isOutcomeAwaited.set(true);
    queue.addToQueue('inbox', 'modal');
    await rest();
    expect(router.url).toBe('/br/ajuda');
    isOutcomeAwaited.set(false);
    await rest();
    expect(router.url).toBe('/br/ajuda(modal:inbox)');
  });

  it('take the place of the bar that offers an update, which comes after them', async () => {
    await router.navigateByUrl('/br/ajuda(modal:login)');
    queue.addToQueue('app-update-modal', 'modal');
    queue.addToQueue('inbox', 'modal');
    await leave();
    expect(router.url).toBe('/br/ajuda(modal:inbox)');
    await leave();
    expect(router.url).toBe('/br/ajuda(modal:app-update-modal)');
    // The bar is the one current item over which `openNext` goes on. It isn't put back into the
    // queue as an urgent opening would do, hence the plain page at the end.
    queue.addToQueue('restriction-info', 'modal');
    await rest();
    expect(router.url).toBe('/br/ajuda(modal:restriction-info)');
    await leave();
    expect(router.url).toBe('/br/ajuda');
  });

  it('wait until a navigation has ended, and 250 ms more', async () => {
    const navigation = router.navigateByUrl('/br/contato');
    queue.addToQueue('inbox', 'modal');
    await navigation;
    // 240 ms is just short of the pause of 250, and the 20 ms that follow make it 260, just past
    // it.
    await vi.advanceTimersByTimeAsync(240);
    expect(router.url).toBe('/br/contato');
    await vi.advanceTimersByTimeAsync(20);
    expect(router.url).toBe('/br/contato(modal:inbox)');
  });

  // The inbox has left the queue by the time it is open. `openUrgent` puts it back at the front
  // from `currentItem`, before the new navigation clears that field.
  it('give way to an urgent one, and come back after it', async () => {
    queue.addToQueue('inbox', 'modal');
    await rest();
    queue.addToQueueAndForceRedirection('two-factor-authentication', 'modal', { type: 'sms' });
    await rest();
    expect(router.url).toBe('/br/ajuda(modal:two-factor-authentication;type=sms)');
    await leave();
    expect(router.url).toBe('/br/ajuda(modal:inbox)');
  });

  // Here the inbox never became the current item. It survives because the second attempt marks the
  // first as overtaken, and an overtaken item stays in the queue.
  it('come back, too, if they were only about to open', async () => {
    queue.addToQueue('inbox', 'modal');
    queue.addToQueueAndForceRedirection('two-factor-authentication', 'modal');
    await rest();
    expect(router.url).toBe('/br/ajuda(modal:two-factor-authentication)');
    await leave();
    expect(router.url).toBe('/br/ajuda(modal:inbox)');
  });

  it('stay when they are asked for once more as urgent, whatever else waits', async () => {
    queue.addToQueueAndForceRedirection('two-factor-authentication', 'modal');
    queue.addToQueue('app-update-modal', 'modal');
    await rest();
    // With the current item cleared, only the address can still tell that this dialog is open.
    queue.finishCurrent();
    queue.addToQueueAndForceRedirection('two-factor-authentication', 'modal');
    await rest();
    expect(router.url).toBe('/br/ajuda(modal:two-factor-authentication)');
    await leave();
    expect(router.url).toBe('/br/ajuda(modal:app-update-modal)');
  });

  it('pass by all others when they become urgent while they wait', async () => {
    await router.navigateByUrl('/br/ajuda(modal:login)');
    queue.addToQueue('inbox', 'modal');
    queue.addToQueue('restriction-info', 'modal');
    // The new entry replaces the waiting one of the same path, so its parameters win and the
    // dialog doesn't show up a second time after the inbox. The login doesn't return either, as
    // the queue hadn't opened it.
    queue.addToQueueAndForceRedirection('restriction-info', 'modal', { type: 'new' });
    await rest();
    expect(router.url).toBe('/br/ajuda(modal:restriction-info;type=new)');
    await leave();
    expect(router.url).toBe('/br/ajuda(modal:inbox)');
    await leave();
    expect(router.url).toBe('/br/ajuda');
  });

  it('are forgotten with the user for whom they waited, unless they are about the app', async () => {
    queue.addToQueue('restriction-info', 'modal');
    await rest();
    for (const dialog of ['inbox', 'app-update-modal']) {
      queue.addToQueue(dialog, 'modal');
    }
    queue.addToQueue('/br/minhas-apostas');
    // Also clears the current item. Otherwise the urgent dialog would put `restriction-info` back
    // into the queue, and it would reappear for the next user.
    queue.forgetUser();
    queue.addToQueueAndForceRedirection('two-factor-authentication', 'modal');
    await rest();
    await leave();
    expect(router.url).toBe('/br/ajuda(modal:app-update-modal)');
    await leave();
    expect(router.url).toBe('/br/ajuda');
  });

  it('are forgotten with the user also while they load', async () => {
    // Assigned only when the guard runs, so the `rest` after queueing has to come before the call.
    let finishLoading!: (isAdmitted: boolean) => void;
    askGuard = () => new Promise((resolve) => (finishLoading = resolve));
    queue.addToQueue('guarded', 'modal');
    await rest();
    // Removes the item while its guard is still pending. When the dialog opens after all, the
    // queue no longer has it and closes it at once, which makes room for the login.
    queue.forgetUser();
    queue.addToQueue('login', 'modal');
    finishLoading(true);
    await rest();
    expect(router.url).toBe('/br/ajuda(modal:login)');
  });

  it.each<[string, string, () => boolean]>([
    ['no route has', 'nowhere', () => true],
    ['a guard refuses', 'guarded', () => false],
    [
      'a guard leads away from',
      'guarded',
      () => {
        // This cancels the dialog's navigation as superseded, the same code as when the user goes
        // elsewhere. That the guards were being asked makes the difference: the item is dropped,
        // not tried again.
        void router.navigateByUrl('/br/contato');
        return false;
      },
    ],
  ])('are dropped if they are one that %s', async (_, path, guard) => {
    const ask = vi.fn(guard);
    askGuard = ask;
    queue.addToQueue(path, 'modal');
    queue.addToQueue('inbox', 'modal');
    await rest();
    await leave();
    expect(router.url).not.toContain('modal');
    // A second question to the guard would mean that the item had stayed in the queue. For the
    // missing route there is no question at all.
    expect(ask.mock.calls.length).toBeLessThan(2);
  });

  it('are done with when they lead on themselves', async () => {
    queue.addToQueue('/moved');
    await rest();
    expect([router.url, movedPagesOpened]).toEqual(['/br/contato', 1]);
  });

  // The router skips a navigation to the current address. The skip must count as an end, or the
  // inbox would wait for an event that doesn't come.
  it('make room at once if they are a page that is open already', async () => {
    queue.addToQueue('/br/ajuda');
    queue.addToQueue('inbox', 'modal');
    await rest();
    expect(router.url).toBe('/br/ajuda(modal:inbox)');
  });

  it('are tried again if another navigation came in between', async () => {
    queue.addToQueue('inbox', 'modal');
    // Overtakes the inbox before any guard is asked and before the address changes, so the item
    // keeps its place until this navigation has ended and the pause is over.
    await router.navigateByUrl('/br/contato');
    expect(router.url).toBe('/br/contato');
    await rest();
    expect(router.url).toBe('/br/contato(modal:inbox)');
  });

  // The first address has no scheme, yet a browser would take it for another host. Both are
  // refused before they enter the queue.
  it('never leave the app', async () => {
    queue.addToQueue('//casino.example/');
    queue.addToQueue('https://casino.example/');
    await rest();
    expect(router.url).toBe('/br/ajuda');
  });
});
