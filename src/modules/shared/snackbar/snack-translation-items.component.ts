import { ChangeDetectionStrategy, Component, viewChildren } from '@angular/core';
import { TranslationItemComponent, translationOf } from '../translation/translation-item.component';

/**
 * The texts of the short notices, one for each `SnackContentEnum`. Their labels are written out: the first text is
 * asked for before the view is checked.
 */
@Component({
  selector: 'snack-translation-items',
  imports: [TranslationItemComponent],
  templateUrl: './snack-translation-items.component.html',
  host: { hidden: '' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SnackTranslationItemsComponent {
  private readonly items = viewChildren(TranslationItemComponent);

  getTranslation(key: string): string {
    return translationOf(this.items(), key);
  }
}
