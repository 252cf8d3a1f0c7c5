/*
 * Drives the select through real clicks and follows one choice to the label, the service, the
 * device's storage and the function on window.vo4.
 */
import { TestBed } from '@angular/core/testing';
import { RateService } from '@modules/core/api/rate/rate.service';
import { RateFormatSelectComponent } from './rate-format-select.component';

it('changes the form of all odds, keeps it on the device, and tells the page around the app', () => {
  const rateFormat = vi.fn();
  vi.stubGlobal('vo4', { betslip: { rateFormat } });
  const select = TestBed.createComponent(RateFormatSelectComponent);
  select.componentRef.setInput('scrollEnabled', false);
  // The component listens for clicks on the document, so its element must stand in the page for
  // clicks to bubble there and for the button to take the focus.
  document.body.append(select.nativeElement);
  select.detectChanges();
  const find = (css: string): HTMLElement => select.nativeElement.querySelector(css);
  const isOpen = () => {
    select.detectChanges();
    return find('.odds-select').classList.contains('is-active');
  };

  find('button').click();
  expect(isOpen()).toBe(true);
  document.body.click();
  expect(isOpen()).toBe(false);

  find('button').click();
  find('.odds-select-list__option:nth-child(2)').click();
  expect(isOpen()).toBe(false);
  expect(document.activeElement).toBe(find('button'));
  expect(find('.odds-select__current').textContent).toBe('Fracional');
  expect(TestBed.inject(RateService).type.value).toBe('fractional');
  expect(JSON.parse(localStorage.getItem('betslip-settings') ?? '')).toMatchObject({ rateFormatState: 'fractional' });
  expect(rateFormat).toHaveBeenCalledExactlyOnceWith('fractional');

  // The page, the storage and the global outlive the test, so all three are put back.
  select.nativeElement.remove();
  localStorage.clear();
  vi.unstubAllGlobals();
});
