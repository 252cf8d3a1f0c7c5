/*
 * Picks another odds format in the rendered dialog and checks that it takes effect at once, closes
 * the dialog and is still set after a restart.
 */
import { TestBed } from '@angular/core/testing';
import { RateService } from '@modules/core/api/rate/rate.service';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { RateFormatSettingsComponent } from './rate-format-settings.component';

describe('the dialog of the odds format', () => {
  const navigateToClosedModal = vi.fn(async () => true);
  // A new TestBed makes a new RateService, as a restart would, while localStorage keeps what was
  // saved.
  const startApp = () =>
    TestBed.resetTestingModule()
      .configureTestingModule({ providers: [{ provide: NavigationService, useValue: { navigateToClosedModal } }] })
      .inject(RateService);

  // Otherwise the saved format would be the start value of later tests.
  afterEach(() => localStorage.clear());

  it('changes all odds at once and for the next start, and closes', () => {
    const rateService = startApp();
    // Set beforehand, so that the false after destroy() comes from the dialog.
    rateService.setBlockModal(true);
    const dialog = TestBed.createComponent(RateFormatSettingsComponent);
    dialog.detectChanges();
    const chosen = () => dialog.nativeElement.querySelector('.is-highlited')?.textContent.trim();
    expect(chosen()).toBe('Decimal');

    dialog.nativeElement.querySelector('.btn-modal:not(.is-highlited)').click();
    dialog.detectChanges();
    expect([chosen(), rateService.type.value]).toEqual(['Fracional', 'fractional']);
    expect(navigateToClosedModal).toHaveBeenCalledOnce();
    dialog.destroy();
    expect(rateService.blockModal).toBe(false);

    expect(startApp().type.value).toBe('fractional');
  });
});
