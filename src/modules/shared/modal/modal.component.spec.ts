/*
 * Drives the dialog frame from a small host screen through opening, closing, refusal and
 * destruction. Fake timers control its two delays: 300 ms until it opens by itself, and 50 ms more
 * until the body gets its classes and the box the focus. `open` builds the screen and `refresh`
 * draws it; after that the tests read the DOM, the body and the recorded events. Navigation and
 * page scroll are replaced, while the list of modals is the real one.
 */
import { ChangeDetectionStrategy, Component, ViewChild, signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { NavigationService } from '../services/navigation/navigation.service';
import { PageScrollManagerService } from '../services/page/page-scroll-manager.service';
import { ModalComponent } from './modal.component';
import { ModalService } from './modal.service';

/**
 * The button lies outside the frame, so that the focus has somewhere to return to. No field is
 * marked "cdkFocusInitial", hence the box itself takes the focus. Both events go into one list,
 * which shows their order.
 */
@Component({
  imports: [ModalComponent],
  template: `
    <button id="opener"></button>
    <app-modal
      [autoOpen]="autoOpen"
      [isClosable]="isClosable"
      [navigateAfterClose]="navigateAfterClose"
      (preCloseEvent)="events.push('before')"
      (closeEvent)="events.push('closed')"
    >
      <ng-container modal-title>Bilhete</ng-container>
      <p modal-content-type="inside">{{ inside() }}</p>
    </app-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class Screen {
  autoOpen = true;
  isClosable = true;
  navigateAfterClose = true;
  inside = signal('');
  readonly events: string[] = [];
  @ViewChild(ModalComponent) frame!: ModalComponent;
}

describe('ModalComponent', () => {
  const navigateToClosedModal = vi.fn(async () => true);
  let fixture: ComponentFixture<Screen>;
  const box = () => fixture.nativeElement.querySelector('.sb-modal') as HTMLElement;
  const refresh = () => fixture.changeDetectorRef.detectChanges();

  // The settings must be there before the first `refresh`: that one runs `ngAfterViewInit`, which
  // reads `autoOpen` and starts the timer.
  function open(settings: Partial<Screen> = {}): ModalComponent {
    fixture = TestBed.createComponent(Screen);
    Object.assign(fixture.componentInstance, settings);
    document.body.append(fixture.nativeElement);
    refresh();
    return fixture.componentInstance.frame;
  }

  beforeEach(() => {
    vi.useFakeTimers();
    navigateToClosedModal.mockClear();
    TestBed.configureTestingModule({
      providers: [
        { provide: NavigationService, useValue: { navigateToClosedModal } },
        { provide: PageScrollManagerService, useValue: { detectScrollTop: vi.fn(), restoreScrollTop: vi.fn() } },
      ],
    });
  });

  afterEach(() => vi.useRealTimers());

  it('leaves the page free when an answer comes after its screen has gone', () => {
    const frame = open({ autoOpen: false });
    fixture.destroy();
    frame.show();
    // Long enough for the delayed step of `show`, which would put the classes on the body.
    vi.advanceTimersByTime(50);
    expect([frame.visible, document.body.classList.contains('modal-open')]).toEqual([false, false]);
  });

  it('rises by itself, holds the page and the focus, and gives both back', async () => {
    const frame = open();
    const opener = fixture.nativeElement.querySelector('#opener') as HTMLElement;
    opener.focus();
    vi.advanceTimersByTime(299);
    expect(frame.visible).toBe(false);
    vi.advanceTimersByTime(1);
    refresh();
    vi.advanceTimersByTime(50);
    expect(box().classList).toContain('is-visible');
    expect(document.body.classList).toContain('disable-scroll');
    expect(document.activeElement).toBe(box());
    // Nothing else gets the focus, so it falls to the body. `keep` takes it back in a microtask,
    // which has run once the awaited promise goes on.
    box().blur();
    await Promise.resolve();
    expect(document.activeElement).toBe(box());

    frame.errorMessage = 'Não foi possível.';
    refresh();
    expect(box().querySelector('.is-error p')?.textContent).toBe('Não foi possível.');
    box().dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));
    expect(frame.visible).toBe(false);
    expect(frame.errorMessage).toBe('');
    expect(document.body.classList).not.toContain('modal-open');
    expect(document.activeElement).toBe(opener);
    expect(fixture.componentInstance.events).toEqual(['before', 'closed']);
    expect(navigateToClosedModal).toHaveBeenCalledOnce();
  });

  it('stays closed when it was hidden before it could open', () => {
    const frame = open();
    frame.hide();
    // `hide` has cleared the timer, which would have fired at 300 ms.
    vi.advanceTimersByTime(1000);
    expect(frame.visible).toBe(false);
  });

  it('refuses to close while it is not closable, unless forced', async () => {
    const frame = open({ isClosable: false, navigateAfterClose: false });
    frame.show();
    // `close` gives false in either case, so the refusal shows only in `visible` and in the
    // missing "closed" event.
    expect(await frame.close()).toBe(false);
    expect(frame.visible).toBe(true);
    expect(fixture.componentInstance.events).toEqual(['before']);

    await frame.close(true);
    expect(frame.visible).toBe(false);
    expect(navigateToClosedModal).not.toHaveBeenCalled();
  });

  it('hides the inner box until something stands in it', async () => {
    open({ inside: signal('Ganhos possíveis') });
    refresh();
    const core = () => box().querySelector('.sb-modal__core')!;
    expect(core().classList).not.toContain('is-hidden');

    // An input has no text, and a changed signal inside doesn't run the frame's `ngOnChanges`: in
    // both cases only the mutation observer notices.
    const waysToFill = [
      () => core().querySelector('p')!.append(document.createElement('input')),
      () => fixture.componentInstance.inside.set('Ganhos possíveis'),
    ];
    for (const fill of waysToFill) {
      open();
      refresh();
      expect(core().classList).toContain('is-hidden');
      fill();
      refresh();
      // The first `refresh` writes the text, the observer then reports in a microtask, and the
      // second `refresh` draws the class.
      await Promise.resolve();
      refresh();
      expect(core().classList).not.toContain('is-hidden');
    }
  });

  it('leaves nothing behind', () => {
    const frame = open({ autoOpen: false });
    frame.show();
    refresh();
    vi.advanceTimersByTime(50);
    fixture.destroy();
    // The frame is still listed when `ngOnDestroy` checks the classes, so it has to be made
    // invisible before that.
    expect(document.body.classList).not.toContain('modal-open');
    expect(TestBed.inject(ModalService).modals).toEqual([]);
  });
});
