/*
 * Renders the editors' markup that the service holds; the empty string it holds while the gate is
 * open is falsy, so then no section is drawn.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { CmsBlockingService } from './cms-blocking.service';

/** The editors' notice in place of the app. */
@Component({
  selector: 'cms-blocking',
  imports: [AsyncPipe],
  template: `
    @if (viewContent$ | async; as markup) {
      <section class="sb-text" [innerHTML]="markup"></section>
    }
  `,
  styleUrl: './gate-view.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CmsBlockingComponent {
  protected readonly viewContent$ = inject(CmsBlockingService).viewContent$;
}
