import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { Loader } from '@modules/core/loading/loader';
import { LoadStateComponent } from '@modules/shared/load-failed/load-state.component';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { map } from 'rxjs';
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
  private readonly cms = inject(CmsService);

  /** null when the file is blank. */
  protected readonly siteMap = toSignal(
    inject(Loader)
      .follow(() => this.cms.getSiteMap())
      .pipe(map(readSiteMap)),
  );
}
