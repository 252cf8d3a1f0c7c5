import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IconToggleComponent } from '@modules/shared/icon-toggle/icon-toggle.component';

/** Above the odds of a market: its name, the switch between all its lines and one, and its pin. */
@Component({
  selector: 'header[market-entry-head]',
  imports: [IconToggleComponent],
  template: `
    <h2 class="market-entry__title">{{ name() }}</h2>
    @if (linesText(); as text) {
      <button type="button" class="text-link" (click)="switchLines.emit()">{{ text }}</button>
    }
    @if (hasPin()) {
      <icon-toggle
        class="market-entry__pin"
        icon="pin"
        [label]="'Fixar ' + name()"
        [isActive]="isPinned()"
        (toggle)="togglePin.emit()"
      />
    }
  `,
  host: { class: 'market-entry__head' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketEntryHeadComponent {
  readonly name = input.required<string>();
  /** What the switch of the lines says; without a text there is none. */
  readonly linesText = input<string | false>();
  readonly hasPin = input.required<boolean>();
  readonly isPinned = input.required<boolean>();

  readonly switchLines = output();
  readonly togglePin = output();
}
