/*
 * Tests the result dialog both in front of another dialog and by itself. `start` renders a host
 * screen beside a modal container under fake timers and returns helpers for drawing, finding the
 * visible box and pressing its button. The tests open dialogs through the screen, draw, and then
 * read the container, because the boxes show up there and not inside the screen. The stubs for
 * scrolling and navigation stand in for the real services, so the tests can tell whether closing a
 * dialog gave the page back.
 */
import { ChangeDetectionStrategy, Component, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ModalContainerComponent } from '@mobile-app/frame/modal-container.component';
import { NavigationService } from '../services/navigation/navigation.service';
import { PageScrollManagerService } from '../services/page/page-scroll-manager.service';
import { ModalComponent } from './modal.component';
import { ResultModalComponent } from './result-modal.component';

@Component({
  imports: [ModalComponent, ResultModalComponent],
  template: `
    <app-modal #dialog [autoOpen]="false" />
    @if (isOpen()) {
      <result-modal (closed)="closings = closings + 1" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class Screen {
  readonly isOpen = signal(true);
  readonly dialog = viewChild.required<ModalComponent>('dialog');
  readonly result = viewChild.required(ResultModalComponent);
  closings = 0;
}

describe('the dialog that tells a result', () => {
  const scroll = { detectScrollTop: vi.fn(), restoreScrollTop: vi.fn() };
  const navigateToClosedModal = vi.fn();

  // The fake clock has to be in place before the components exist, so that timers they start obey
  // `advanceTimersByTime`.
  function start() {
    vi.useFakeTimers();
    TestBed.configureTestingModule({
      providers: [
        { provide: NavigationService, useValue: { navigateToClosedModal } },
        { provide: PageScrollManagerService, useValue: scroll },
      ],
    });
    const container: HTMLElement = TestBed.createComponent(ModalContainerComponent).nativeElement;
    const fixture = TestBed.createComponent(Screen);
    document.body.append(fixture.nativeElement, container);
    const screen = fixture.componentInstance;
    const draw = () => {
      fixture.changeDetectorRef.detectChanges();
      vi.advanceTimersByTime(50);
    };
    draw();
    // Looks the box up anew on each call, as it comes and goes with drawing; null when no box is
    // visible.
    const box = () => container.querySelector('.sb-modal.is-visible');
    const press = () => {
      box()?.querySelector<HTMLElement>('.btn--big')?.click();
      draw();
    };
    return { screen, container, draw, box, press };
  }

  // Without this the faked clock would stay in force for later tests.
  afterEach(() => vi.useRealTimers());

  it('stands above a dialog, and leaves that open over a page that stays covered', () => {
    const { screen, draw, box, press } = start();
    screen.dialog().show();
    draw();
    screen.result().error('Saldo insuficiente.');
    draw();
    expect(box()?.querySelector('h2')?.textContent).toBe('Erro');
    expect(box()?.classList).toContain('sb-modal--above');
    expect(box()?.querySelector('p')?.textContent).toBe('Saldo insuficiente.');

    press();
    expect([box(), screen.closings, screen.dialog().visible]).toEqual([null, 1, true]);
    expect(document.body.classList).toContain('modal-open');
    expect(scroll.restoreScrollTop).not.toHaveBeenCalled();
    expect(navigateToClosedModal).not.toHaveBeenCalled();
    // The page is uncovered and its scroll position restored only now, when the last open dialog
    // goes.
    screen.dialog().hide();
    expect(document.body.classList).not.toContain('modal-open');
    expect(scroll.restoreScrollTop).toHaveBeenCalledOnce();
  });

  it('opens for a text alone, under the title that is given, and goes with its screen', () => {
    const { screen, container, draw, box } = start();
    // An empty text is ignored, so no box may appear, not even one with the default title.
    screen.result().success('');
    draw();
    expect(box()).toBeNull();
    screen.result().success('Sua senha foi alterada.', 'Pronto');
    draw();
    expect(box()?.querySelector('h2')?.textContent).toBe('Pronto');
    expect(box()?.classList).not.toContain('sb-modal--above');
    // The dialog is still open here: destroying its host has to take the frame out of the
    // container and uncover the page.
    screen.isOpen.set(false);
    draw();
    expect(container.querySelector('app-modal')).toBeNull();
    expect(document.body.classList).not.toContain('modal-open');
  });
});
