import { ChangeDetectorRef, ElementRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { finalize, fromEvent } from 'rxjs';

@Injectable({ providedIn: 'root' })
class UndrawnRows {
  private readonly wakers = new Map<Element, () => void>();
  /** It hears of what is laid out again before that is painted: nobody sees what a row has missed. */
  private readonly observer = new ResizeObserver((entries) => entries.forEach(({ target }) => this.wake(target)));

  add(content: Element, wake: () => void): void {
    this.wakers.set(content, wake);
    this.observer.observe(content);
  }

  wake(content: Element): void {
    const wake = this.wakers.get(content);
    this.forget(content);
    wake?.();
  }

  forget(content: Element): void {
    this.observer.unobserve(content);
    this.wakers.delete(content);
  }
}

/**
 * For a row with `content-visibility: auto`: `rest` runs once the browser doesn't draw it, far from the screen, and `wake`
 * just before it is drawn again. Its first element must always be there.
 */
export function followDrawing(wake: () => void, rest?: () => void): void {
  const undrawnRows = inject(UndrawnRows);
  const row = inject<ElementRef<Element>>(ElementRef).nativeElement;
  fromEvent<ContentVisibilityAutoStateChangeEvent>(row, 'contentvisibilityautostatechange')
    .pipe(
      takeUntilDestroyed(),
      finalize(() => undrawnRows.forget(row.firstElementChild!)),
    )
    .subscribe(({ skipped }) => {
      if (skipped) {
        rest?.();
        undrawnRows.add(row.firstElementChild!, wake);
      } else {
        undrawnRows.wake(row.firstElementChild!);
      }
    });
}

/** While the browser doesn't draw such a row, it isn't refreshed either. */
export function restWhileUndrawn(): void {
  const view = inject(ChangeDetectorRef);
  followDrawing(
    () => {
      view.reattach();
      view.detectChanges();
    },
    () => view.detach(),
  );
}
