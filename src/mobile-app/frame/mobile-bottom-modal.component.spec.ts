/*
 * Puts a row of sheets through the real service and the component, and reads the page after each
 * step. It shows that each new sheet replaces the last, and that a sheet's own signal or a
 * navigation empties the place.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { MobileBottomModalService } from '@modules/mobile-bottom-modal/mobile-bottom-modal.service';
import { Subject } from 'rxjs';
import { MobileBottomModalComponent } from './mobile-bottom-modal.component';

@Component({ template: '{{ title }}' })
class SheetComponent {
  title = 'Mercados';
  closeModal$ = new Subject<void>();
}

it('shows one sheet at a time, until it wants to close or the user goes elsewhere', async () => {
  const place = TestBed.createComponent(MobileBottomModalComponent);
  const sheets = TestBed.inject(MobileBottomModalService);
  // A view container puts what it creates beside its host element, not in it, so the text is read
  // from the parent. Change detection must run first, or the interpolated title would still be
  // missing.
  const shown = (): string => {
    place.detectChanges();
    return (place.nativeElement as HTMLElement).parentElement?.textContent ?? '';
  };
  const close = { first: new Subject<void>(), second: new Subject<void>() };
  sheets.projectModal(SheetComponent);
  expect(shown()).toBe('Mercados');

  sheets.projectModal(SheetComponent, { title: 'Ligas', closeModal$: close.first });
  expect(shown()).toBe('Ligas');
  sheets.projectModal(SheetComponent, { title: 'Filtros', closeModal$: close.second });
  // The component has switched to the second sheet and no longer listens to this subject, so the
  // late signal must leave "Filtros" standing.
  close.first.next();
  expect(shown()).toBe('Filtros');
  close.second.next();
  expect(shown()).toBe('');

  sheets.projectModal(SheetComponent);
  expect(shown()).toBe('Mercados');
  // A change of the query alone also raises NavigationStart, which is enough to clear the sheet.
  await TestBed.inject(Router).navigateByUrl('/?page=2');
  expect(shown()).toBe('');
});
