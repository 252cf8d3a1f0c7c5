import type { Type } from '@angular/core';
import type { SnackContentEnum } from './snack-content.enum';
import type { SnackComponent } from './snack.component';

/** A short notice. Without text and detail nothing is shown. */
export interface SnackbarMessage {
  /** Draws the bar if this notice opens it; `UiErrorSnackComponent` unless another is named. */
  readonly componentType?: Type<SnackComponent>;
  /** The key of the text. */
  readonly content?: SnackContentEnum;
  /** A detail, shown as given after the text. */
  readonly notTranslatedContent?: string;
  /** Marks the container of all overlays while the bar is open. */
  readonly containerCssClass?: string;
}
