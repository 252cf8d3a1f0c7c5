import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SnackTranslationItemsComponent } from './snack-translation-items.component';
import { SnackComponent } from './snack.component';

/** The short notices on screen, one below the other. */
@Component({
  selector: 'ui-error-snack',
  imports: [SnackTranslationItemsComponent],
  template: `
    <div class="sb-snackbar-info">
      <ul>
        @for (entry of messageQueue(); track entry) {
          <li>{{ entry.content }}</li>
        }
      </ul>
    </div>
    <snack-translation-items />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UiErrorSnackComponent extends SnackComponent {}
