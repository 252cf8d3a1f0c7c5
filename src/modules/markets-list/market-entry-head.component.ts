import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';

/** Above the odds of a market: its name, the switch between all its lines and one, and its pin. */
@Component({
  selector: 'header[market-entry-head]',
  imports: [ZvkIconComponent],
  template: `
    <h2 class="market-entry__title">{{ name() }}</h2>
    @if (linesText(); as text) {
      <button type="button" class="text-link" (click)="switchLines.emit()">{{ text }}</button>
    }
    @if (hasPin()) {
      <button
        type="button"
        class="market-entry__pin icon-state-toggle"
        [attr.aria-label]="'Fixar ' + name()"
        [attr.aria-pressed]="isPinned()"
        [class.is-active]="isPinned()"
        (click)="togglePin.emit()"
      >
        <zvk-icon name="pin" />
      </button>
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
