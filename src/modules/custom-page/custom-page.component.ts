import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { CodeFailedComponent } from '@modules/core/loading/code-failed.component';
import { LateCode } from '@modules/core/loading/late-code';
import { NoContentComponent } from '@modules/shared/preloader/no-content.component';
import { map } from 'rxjs';
import { ClassicCustomPageComponent } from './classic-custom-page.component';
import { CustomPageEventsService } from './custom-page-events.service';
import { CustomPageGridViewComponent } from './custom-page-grid-view.component';
import { CustomPageMatchesContainerComponent } from './custom-page-matches-container.component';

const listCode = new LateCode(() => import('./classic-custom-page.component'));

/** The leagues that an editor has chosen, and their coming matches. */
@Component({
  selector: 'custom-page',
  imports: [
    ClassicCustomPageComponent,
    CodeFailedComponent,
    CustomPageGridViewComponent,
    CustomPageMatchesContainerComponent,
    NoContentComponent,
  ],
  template: `
    @if (items()) {
      @if (isApi2Enabled) {
        <custom-page-grid-view />
        <custom-page-matches-container />
      } @else {
        @defer (when listCode.load()) {
          <classic-custom-page />
        } @placeholder {
          <code-failed [code]="listCode" />
        }
      }
    } @else if (items() === null) {
      <no-content title="não há eventos disponíveis" [isProjectionTitle]="true" [isProjectionDescription]="true" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustomPageComponent {
  protected readonly listCode = listCode;
  protected readonly isApi2Enabled = inject(EnvironmentHelper).environment.api2Enabled;
  /** None without a page; nothing until that is known. */
  protected readonly items = toSignal(
    inject(CustomPageEventsService).customPageData$.pipe(map((page) => (page?.items?.length ? page.items : null))),
  );
}
