import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { BodyClass } from '@modules/shared/directives/body-class';
import { entriesOf, isObject } from '@modules/shared/helpers/pure-utils';
import { injectLandingContent } from '@modules/shared/landing/landing-content';
import { StripHtmlPipe } from '@modules/shared/pipes/strip-html.pipe';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { LpVanaramaContent, VanaramaArticle, VanaramaMatch } from './lp-vanarama-content';

/** Presents a football league: its next matches, and what has been written about it. */
@BodyClass(['lp-articles', 'lp-articles-vanarama-league'], ['korvanocom'])
@Component({
  selector: 'lp-vanarama-page',
  imports: [LoadStateComponent, RouterLink, StripHtmlPipe],
  templateUrl: './lp-vanarama-page.component.html',
  styleUrls: ['../shared/landing/landing.scss', './lp-vanarama-page.component.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LpVanaramaPageComponent {
  protected readonly content = injectLandingContent<LpVanaramaContent>(
    'lp vanarama',
    inject(CmsService).getLpVanarama(),
  );
  protected readonly matches = computed((): VanaramaMatch[] =>
    entriesOf(this.content()?.vanaramaSection2Matches, isObject),
  );
  protected readonly articles = computed((): VanaramaArticle[] =>
    entriesOf(this.content()?.vanaramaArticles, isObject),
  );
}
