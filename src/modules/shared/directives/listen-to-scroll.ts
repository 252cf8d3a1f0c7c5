import { DestroyRef, ElementRef, inject } from '@angular/core';

/** Calls the listener on each scroll of the directive's element; unlike one in a template, it refreshes no view. */
export function listenToScroll(listener: (event: Event) => void): void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  host.addEventListener('scroll', listener, { passive: true });
  inject(DestroyRef).onDestroy(() => host.removeEventListener('scroll', listener));
}
