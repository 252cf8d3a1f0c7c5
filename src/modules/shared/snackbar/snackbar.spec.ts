import { TestBed } from '@angular/core/testing';
import { MatSnackBar } from '@angular/material/snack-bar';
import { MobileGuardService } from '../device/mobile-guard.service';
import { SnackContentEnum } from './snack-content.enum';
import { SnackbarMessage } from './snackbar-message';
import { SnackbarComponent } from './snackbar.component';
import { SnackbarService } from './snackbar.service';

describe('snack bar', () => {
  const pass = (time: number) => vi.advanceTimersByTimeAsync(time);
  const shown = () => Array.from(document.querySelectorAll('.sb-snackbar-info li'), (entry) => entry.textContent);
  const container = () => document.querySelector('.cdk-overlay-container')!.classList;

  function start(isMobile = true): (...messages: (string | SnackbarMessage)[]) => Promise<void> {
    TestBed.configureTestingModule({ providers: [{ provide: MobileGuardService, useValue: { isMobile } }] });
    TestBed.createComponent(SnackbarComponent);
    const service = TestBed.inject(SnackbarService);
    return async (...messages) => {
      for (const message of messages) {
        service.show(typeof message === 'string' ? { notTranslatedContent: message } : message);
      }
      await pass(100);
    };
  }

  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it('has a text for every key', async () => {
    const show = start();
    for (const content of Object.values(SnackContentEnum)) {
      await show({ content });
      expect(shown()[0], content).not.toBe('');
    }
    await show({ content: SnackContentEnum.CANNOT_PAYOUT, notTranslatedContent: 'Código vencido' });
    expect(shown()[0]).toBe('Não pode ser pago. Código vencido');
  });

  it('shows the three newest notices, each for 6 s', async () => {
    const show = start();
    await show({}, 'a', 'b');
    await pass(1900);
    await show('c', 'd');
    expect(shown()).toEqual(['d', 'c', 'b']);
    await pass(4000);
    expect(shown()).toEqual(['d', 'c']);
    await pass(3000);
    expect(shown()).toEqual([]);
  });

  it('shows in a new bar what comes while the old one closes', async () => {
    const show = start();
    await show('a');
    await pass(5900);
    await show('b');
    await pass(500);
    expect(shown()).toEqual(['b']);
  });

  it('shows what has come before the first bar of a start, and nothing old in a later one', async () => {
    const service = TestBed.inject(SnackbarService);
    ['a', 'b', 'c', 'd'].forEach((text) => service.show({ notTranslatedContent: text }));
    const bar = TestBed.createComponent(SnackbarComponent);
    await pass(100);
    expect(shown()).toEqual(['d', 'c', 'b']);
    await pass(7000);
    bar.destroy();
    service.show({ notTranslatedContent: 'e' });
    TestBed.createComponent(SnackbarComponent);
    await pass(100);
    expect(shown()).toEqual([]);
  });

  it('gives way to the bar of another screen for good', async () => {
    const show = start();
    await show('a', 'b');
    TestBed.inject(MatSnackBar).open('Aposta copiada');
    await pass(1000);
    expect(document.querySelector('.mat-mdc-snack-bar-container')!.textContent).toContain('Aposta copiada');
    await pass(10000);
    expect(shown()).toEqual([]);
  });

  it('marks the container of the overlays as the opening notice says, or on a phone', async () => {
    const show = start(false);
    await show({ notTranslatedContent: 'a', containerCssClass: 'webcash-error' });
    await pass(500);
    expect([...container()]).toEqual(expect.arrayContaining(['webcash-error', 'sb-snackbar-container']));
    await pass(6500);
    expect(container()).not.toContain('webcash-error');
  });
});
