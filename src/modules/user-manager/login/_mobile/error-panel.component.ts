import { afterRenderEffect, ChangeDetectionStrategy, Component, ElementRef, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { UiService } from './ui.service';

/** The error line above each panel of the phone's sign-in dialog. */
@Component({
  selector: 'error-panel',
  template: `
    @if (text()) {
      <p class="sb-error-modal">{{ text() }}</p>
    }
  `,
  host: { role: 'alert' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ErrorPanelComponent {
  protected readonly text = toSignal(inject(UiService).errorContent$);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    afterRenderEffect(() => {
      // On a low screen the button that was pressed stands far below.
      if (this.text()) {
        this.element.scrollIntoView({ block: 'nearest' });
      }
    });
  }
}
