import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { LateCode } from '@modules/core/loading/late-code';
import { FirstPageService } from '@modules/splash-loader/first-page.service';
import { AppFooterComponent } from './app-footer/app-footer.component';
import { CmsFooterComponent } from './cms-footer/cms-footer.component';

const headlessFooterCode = new LateCode(() => import('./cms-footer/cms-footer.component'));
const footerCode = new LateCode(() => import('./app-footer/app-footer.component'));

/** The end of every page, in the form of the edition's content service. */
@Component({
  selector: 'cms-footer-wrapper',
  imports: [AppFooterComponent, CmsFooterComponent],
  template: `
    @if (isCmsHeadlessApiEnabled) {
      @defer (when headlessFooterCode.load(isFirstPageShown())) {
        <cms-footer />
      }
    } @else {
      @defer (when footerCode.load(isFirstPageShown())) {
        <app-footer class="footer-new" />
      }
    }
  `,
  styleUrl: './cms-footer-wrapper.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CmsFooterWrapperComponent {
  /**
   * A template sees only members of its class, hence these two fields for the module's constants.
   */
  protected readonly headlessFooterCode = headlessFooterCode;
  protected readonly footerCode = footerCode;
  protected readonly isFirstPageShown = inject(FirstPageService).isShown;
  protected readonly isCmsHeadlessApiEnabled = inject(EnvironmentHelper).environment.cmsHeadlessApiEnabled;
}
