import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ScenicService } from './scenic.service';

/** In the header, while a stream takes the screen: the way to the other streams, and the way out. */
@Component({
  selector: 'scenic-view-header-buttons',
  template: `
    @if (isScenicView()) {
      <button type="button" class="btn" [attr.aria-expanded]="isChangeMatchVisible()" (click)="toggleChangeMatch()">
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
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScenicViewHeaderButtonsComponent {
  protected readonly scenic = inject(ScenicService);
  protected readonly isScenicView = toSignal(this.scenic.isScenicView$);
  protected readonly isChangeMatchVisible = toSignal(this.scenic.isChangeMatchVisible$, { requireSync: true });

  protected toggleChangeMatch(): void {
    this.scenic.isChangeMatchVisible$.next(!this.isChangeMatchVisible());
  }
}
