/*
 * Shows whatever is projected into it with a label underneath. Examples stand side by side unless
 * the host has the class `is-wide`, which gives one the whole row and lets its content shrink
 * below its natural width.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** One piece in one state, with the state's name below it. */
@Component({
  selector: 'kit-example',
  template: `
    <ng-content />
    <small>{{ name() }}</small>
  `,
  styles: `
    :host {
      display: inline-grid;
      gap: var(--kv-s1);
      margin: 0 var(--kv-s3) var(--kv-s3) 0;
      vertical-align: top;
    }
    :host(.is-wide) {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      margin-right: 0;
    }
    small {
      font: var(--kv-type-micro);
      color: var(--kv-ink-3);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KitExampleComponent {
  readonly name = input.required<string>();
}
