import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { injectContentFile } from '@modules/core/loading/inject-content-file';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { readSiteMap } from './site-map';

/** Links to the operator's pages and to its offer. */
@Component({
  selector: 'app-site-map-page',
  imports: [LoadStateComponent, RouterLink],
  templateUrl: './site-map-page.component.html',
  styleUrl: './site-map-page.component.scss',
  providers: [Loader],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SiteMapPageComponent {
  /** null when the file is blank. */
  protected readonly siteMap = injectContentFile((cms) => cms.getSiteMap(), readSiteMap);
}
