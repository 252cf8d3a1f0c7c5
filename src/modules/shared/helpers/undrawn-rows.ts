import { ChangeDetectorRef, DestroyRef, ElementRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent } from 'rxjs';

@Injectable({ providedIn: 'root' })
class UndrawnRows {
  private readonly views = new Map<Element, ChangeDetectorRef>();
  /** It hears of what is laid out again before that is painted: nobody sees what a row has missed. */
  private readonly observer = new ResizeObserver((entries) => entries.forEach(({ target }) => this.wake(target)));

  rest(content: Element, view: ChangeDetectorRef): void {
    view.detach();
    this.views.set(content, view);
    this.observer.observe(content);
  }

  wake(content: Element): void {
    const view = this.views.get(content);
    this.forget(content);
    view?.reattach();
    view?.detectChanges();
  }

  forget(content: Element): void {
    this.observer.unobserve(content);
    this.views.delete(content);
  }
}

/**
 * For a row with `content-visibility: auto`: while the browser doesn't draw it, far from the screen, it isn't refreshed
 * either. Its first element must always be there.
 */
export function restWhileUndrawn(): void {
  const undrawnRows = inject(UndrawnRows);
  const view = inject(ChangeDetectorRef);
  const row = inject<ElementRef<Element>>(ElementRef).nativeElement;
  fromEvent<ContentVisibilityAutoStateChangeEvent>(row, 'contentvisibilityautostatechange')
    .pipe(takeUntilDestroyed())
    .subscribe(({ skipped }) => {
      if (skipped) {
        undrawnRows.rest(row.firstElementChild!, view);
      } else {
        undrawnRows.wake(row.firstElementChild!);
      }
    });
  inject(DestroyRef).onDestroy(() => undrawnRows.forget(row.firstElementChild!));
}
