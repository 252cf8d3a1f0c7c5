import { ChangeDetectionStrategy, Component, DOCUMENT, inject, input } from '@angular/core';
import { LoadFailedComponent } from './load-failed.component';

/**
 * For the `@error` of a `@defer`: a part of the page whose code could not be loaded. A browser doesn't ask twice for
 * the same code, so another try begins with the page.
 */
@Component({
  selector: 'code-failed',
  imports: [LoadFailedComponent],
  template: '<load-failed [text]="text()" (retry)="reload()" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CodeFailedComponent {
  readonly text = input('Não foi possível carregar os jogos.');

  private readonly document = inject(DOCUMENT);

  protected reload(): void {
    this.document.location.reload();
  }
}
