/*
 * Checks how wrong PINs add up across several openings of the PIN panel. The panel and PinService
 * are real, while the dialog, its texts and the source of the device key are replaced. Digits are
 * entered by clicking the rendered keys, and each opening creates and destroys its own panel.
 */
import { TestBed } from '@angular/core/testing';
import { provideEdition } from '@testing/provide-edition';
import { of } from 'rxjs';
import { AuthMethod } from '../auth-method.enum';
import { LoginMobileService } from '../login-mobile.service';
import { UiService } from '../ui.service';
import { DeviceKey } from './device-key';
import { PinPanelComponent } from './pin-panel.component';
import { PinService } from './pin.service';

it('forgets the record after three wrong PINs in a row, also when the dialog is closed between them', async () => {
  const key = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  const dialog = {
    getUsername: () => '',
    setCredentials: vi.fn(),
    setCurrentAuthPanel: vi.fn(),
    logIn: vi.fn(() => of(false)),
  };
  const ui = { setModalTitle: vi.fn(), setModalCSSClass: vi.fn(), setError: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      provideEdition({ environment: { pinAuthEnabled: true } }),
      { provide: DeviceKey, useValue: { isSupported: true, get: async () => key } },
      { provide: LoginMobileService, useValue: dialog },
      { provide: UiService, useValue: ui },
      PinService,
    ],
  });
  const pin = TestBed.inject(PinService);
  // Must precede the first panel, which reads the record once on creation.
  pin.cacheHash(await pin.encrypt('marina', 'secret', '1379'));
  /** Opens the dialog for these, one after the other. */
  const enter = async (...codes: string[]) => {
    const panel = TestBed.createComponent(PinPanelComponent);
    panel.detectChanges();
    for (const code of codes) {
      const keys = Array.from((panel.nativeElement as HTMLElement).querySelectorAll<HTMLElement>('.key'));
      [...code].forEach((digit) => keys.find(({ textContent }) => textContent === digit)!.click());
      // The fourth click sets the flag synchronously, so this cannot pass before the attempt has
      // begun.
      await vi.waitUntil(() => !pin.wait$.value);
    }
    panel.destroy();
  };

  await enter('0000', '1111');
  await enter('1379');
  expect(dialog.logIn).toHaveBeenCalledExactlyOnceWith('marina', 'secret');
  // The right PIN has reset the count. Had the earlier two stayed, 0000 would be the third and the
  // record would be gone.
  await enter('0000', '1111');
  expect([pin.isActive(), dialog.setCurrentAuthPanel.mock.calls]).toEqual([true, []]);
  // Two from the panel before and this one make three.
  await enter('2222');
  expect([pin.isActive(), dialog.setCurrentAuthPanel.mock.calls]).toEqual([false, [[AuthMethod.FORM]]]);
});
