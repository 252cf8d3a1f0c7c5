/*
 * Hands the settings for the present page to the template as signals. The streams come from a
 * `CmsFooterUi` that is provided here, so it lives and ends with this component.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { ChangeLanguageAppComponent } from '@modules/change-language-app/change-language-app.component';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { CmsFooterLinksComponent } from './cms-footer-links.component';
import { CmsFooterUi } from './cms-footer-ui';

/** The end of every page in editions with the headless content service. */
@Component({
  selector: 'cms-footer',
  imports: [ChangeLanguageAppComponent, CmsFooterLinksComponent, ZvkIconComponent],
  templateUrl: './cms-footer.component.html',
  styleUrl: './cms-footer.component.scss',
  providers: [CmsFooterUi],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CmsFooterComponent {
  private readonly ui = inject(CmsFooterUi);

  protected readonly brandName = inject(EnvironmentHelper).environment.brandName;
  /**
   * Undefined until the first answer has come, and so is `settings`. `toSignal` unsubscribes with
   * the component, which also releases the shared request behind both.
   */
  protected readonly seo = toSignal(this.ui.cmsSeoSettings$);
  protected readonly settings = toSignal(this.ui.cmsFooterSettings$);
  protected readonly showMore = signal(false);
}
