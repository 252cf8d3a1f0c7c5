/*
 * Draws eleven characters and an erase button as a grid of three columns and reports each press
 * through an output. It keeps no text: whoever listens has to build the stake from the keys.
 */
import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';

/** The keys of each keypad for stakes. Whoever shows them may change the height of their rows. */
@Component({
  selector: 'stake-keys',
  imports: [ZvkIconComponent],
  template: `
    @for (key of keys; track key) {
      <button type="button" (click)="typed.emit(key)">{{ key }}</button>
    }
    <button type="button" aria-label="apagar" (click)="erased.emit()"><zvk-icon name="backspace" /></button>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(3, 1fr);
      grid-auto-rows: 50px;
      gap: 1px;
      border-top: 1px solid var(--kv-line);
      background: var(--kv-line);
    }

    button {
      display: grid;
      place-items: center;
      min-height: var(--kv-touch);
      background: var(--kv-paper);
      font: var(--kv-type-amount);
      font-weight: 550;
    }

    button:active {
      background: var(--kv-well);
    }

    button:disabled {
      color: var(--kv-ink-3);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StakeKeysComponent {
  readonly typed = output<string>();
  readonly erased = output();

  /**
   * The order is the layout: 9 ends the third row, and the point, the 0 and the erase button fill
   * the fourth. The loop tracks keys by their value, so none may occur twice.
   */
  protected readonly keys = ['1', '2', '3', '4', '5', '6', '7', '8', '9', '.', '0'];
}
