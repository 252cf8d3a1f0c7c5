/*
 * Checks on a host form that the focus takes its detour through a helper input when isIOS is
 * stubbed to be true.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { AppAutoFocusDirective } from './app-auto-focus.directive';

@Component({ imports: [AppAutoFocusDirective], template: '<input id="search" appAutoFocus />' })
class FormComponent {}

it('opens the keyboard of iOS at once, with a field that hands it over and goes', () => {
  vi.useFakeTimers();
  vi.spyOn(MobileGuardService, 'isIOS').mockReturnValue(true);
  const form = TestBed.createComponent(FormComponent);
  form.detectChanges();
  const helper = document.activeElement;
  expect([helper?.localName, helper?.id]).toEqual(['input', '']);
  // Up to here the helper has the focus, told by its empty id. The pending timeout then focuses
  // the real field and removes the helper.
  vi.runAllTimers();
  expect(document.activeElement?.id).toBe('search');
  expect(helper?.isConnected).toBe(false);
  vi.useRealTimers();
});
