/*
 * Puts two buttons in the header while ScenicService says that the view is on. One flips the
 * shared state of the panel for changing the match, the other sends the exit signal. When the
 * panel closes, from wherever that was asked, the focus returns to the first button.
 */
import { ChangeDetectionStrategy, Component, ElementRef, inject, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { filter, skip } from 'rxjs';
import { ScenicService } from './scenic.service';

/** In the header, while a stream takes the screen: the way to the other streams, and the way out. */
@Component({
  selector: 'scenic-view-header-buttons',
  template: `
    @if (isScenicView()) {
      <button
        #change
        type="button"
        class="btn"
        [attr.aria-expanded]="isChangeMatchVisible()"
        (click)="toggleChangeMatch()"
      >
        Alterar partida
      </button>
      <button type="button" class="btn" (click)="scenic.exit$.next(true)">Fechar visão panorâmica</button>
    }
  `,
  styles: `
    :host {
      display: flex;
      min-width: 0;
    }

    .btn {
      padding: 0 var(--kv-s2);
      line-height: 1.2;
      text-align: left;
      white-space: normal;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScenicViewHeaderButtonsComponent {
  protected readonly scenic = inject(ScenicService);
  protected readonly isScenicView = toSignal(this.scenic.isScenicView$);
  /**
   * A BehaviorSubject answers at once, which requireSync demands; so the type has no undefined and
   * the negation below is sound from the start.
   */
  protected readonly isChangeMatchVisible = toSignal(this.scenic.isChangeMatchVisible$, { requireSync: true });
  /**
   * Undefined while the view is off, as the button is then not drawn.
   */
  private readonly changeButton = viewChild<ElementRef<HTMLElement>>('change');

  /**
   * The subject replays its current value on subscription. Without skip(1) the initial false would
   * pass the filter and ask for focus although nothing had been closed.
   */
  constructor() {
    // Whoever closes the panel from within would lose the keyboard's place with it.
    this.scenic.isChangeMatchVisible$
      .pipe(
        skip(1),
        filter((isVisible) => !isVisible),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.changeButton()?.nativeElement.focus({ preventScroll: true }));
  }

  protected toggleChangeMatch(): void {
    this.scenic.isChangeMatchVisible$.next(!this.isChangeMatchVisible());
  }
}
