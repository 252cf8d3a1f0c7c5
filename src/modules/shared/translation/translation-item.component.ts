import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/**
 * Carries a text that code needs: the view declares it, the code finds it by its label. Draws nothing. Bound labels are
 * known once the view has been checked; one that is written out is known from the start.
 */
@Component({
  selector: 'translation-item',
  template: '',
  host: { hidden: '' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TranslationItemComponent {
  readonly label = input('');
  readonly name = input('');
  readonly context = input('');
}

/** The text of the first item with the label; empty when the view has none. */
export function translationOf(items: readonly TranslationItemComponent[], label: string): string {
  return items.find((item) => item.label() === label)?.name() ?? '';
}
