import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { CmsRouteContentComponent } from '@modules/cms-route-container/cms-route-content.component';
import { injectContentFile } from '@modules/core/loading/inject-content-file';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { findArticle } from './find-article';

/** One of the editors' articles, by its name in the address. It runs their script. */
@Component({
  selector: 'articles-page',
  imports: [CmsRouteContentComponent, LoadStateComponent],
  template: `
    @if (article(); as article) {
      <cms-route-content class="sb-text" translate="yes" [content]="article" />
    }
    <load-state emptyText="Não há descrição" [content]="article()" />
  `,
  styles: '.sb-text { display: block; }',
  providers: [Loader],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ArticlesPageComponent {
  private readonly params = toSignal(inject(ActivatedRoute).params);
  private readonly articles = injectContentFile(
    (cms) => cms.getArticles(),
    (file) => file,
  );

  /** Null when there is none of that name, undefined until they have come. */
  protected readonly article = computed(() => {
    const articles = this.articles();
    return articles === undefined ? undefined : findArticle(articles, this.params()?.['name']);
  });
}
