import { DestroyRef, DOCUMENT, inject } from '@angular/core';
import { hideSideColumns } from './hide-side-columns';

/** Gives a page the whole width of the window for as long as it is open: an outside game makes its own use of it. */
export function injectWholeWidth(): void {
  hideSideColumns();
  const { classList } = inject(DOCUMENT).body;
  classList.add('has-whole-width');
  inject(DestroyRef).onDestroy(() => classList.remove('has-whole-width'));
}
