import { ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { SnackTranslationItemsComponent } from './snack-translation-items.component';
import { SnackbarService } from './snackbar.service';

/** The base of what a snack bar shows. It has no look of its own. */
@Component({ selector: 'snack', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class SnackComponent {
  /** The newest first. */
  readonly messageQueue = toSignal(inject(SnackbarService).queueUpdate$);

  private readonly texts = viewChild(SnackTranslationItemsComponent);

  getTranslation(key: string): string {
    return this.texts()?.getTranslation(key) ?? '';
  }
}
