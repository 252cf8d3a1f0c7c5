import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { CmsRouteContentComponent } from './cms-route-content.component';
import { CmsRouterProjectorService } from './cms-router-projector.service';

/** The place in the frame for those of the editors' pages that need its whole width. */
@Component({
  selector: 'cms-router-projector',
  imports: [CmsRouteContentComponent],
  template: `
    @if (content(); as content) {
      <cms-route-content [content]="content" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CmsRouterProjectorComponent {
  protected readonly content = toSignal(inject(CmsRouterProjectorService).showContentAsMain$);
}
