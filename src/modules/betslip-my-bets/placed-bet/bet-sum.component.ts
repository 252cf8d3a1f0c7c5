/*
 * Renders a label and its amount as the `dt` and `dd` of one group in a definition list. The
 * amount is projected by the parent, which therefore does the formatting; the label comes in
 * through the selector attribute. With an explanation available the label becomes a button, and
 * its press is passed on to the parent.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';

/** One of the sums of a placed bet, inside a `<dl class="bet-sums">`. */
@Component({
  selector: 'div[betSum]',
  template: `
    <dt>
      @if (hasInfo()) {
        <button type="button" class="bet-sums__info" (click)="info.emit()">{{ name() }}<i>?</i></button>
      } @else {
        <span>{{ name() }}</span>
      }
    </dt>
    <dd><ng-content /></dd>
  `,
  styles: `
    :host(:nth-child(n + 2)) {
      text-align: right;
    }

    dt {
      font: var(--kv-type-small);
      color: var(--kv-ink-2);
    }

    dt > * {
      display: inline-block;
    }

    dt > *::first-letter {
      text-transform: var(--kv-case-first);
    }

    dd {
      margin: 0;
      font: var(--kv-type-label);
    }

    /* The label explains the sum; the sum is part of its target. */
    .bet-sums__info {
      position: relative;
      margin-bottom: -26px;
      padding-bottom: 26px;
    }

    i {
      display: inline-grid;
      place-items: center;
      width: 16px;
      height: 16px;
      margin-left: var(--kv-s1);
      border: 1px solid currentColor;
      border-radius: 50%;
      font: var(--kv-type-micro);
      color: var(--kv-pen);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetSumComponent {
  /**
   * The alias lets one attribute both select the component and carry the label.
   */
  readonly name = input.required<string>({ alias: 'betSum' });
  /** Whether a press explains it. */
  readonly hasInfo = input(false, { transform: booleanAttribute });
  /**
   * Silent unless `hasInfo` is set, because only then is there a button to press.
   */
  readonly info = output();
}
