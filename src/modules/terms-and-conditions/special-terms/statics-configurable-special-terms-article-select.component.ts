import { ChangeDetectionStrategy, Component, computed, input, output, viewChild } from '@angular/core';
import { SbSelectComponent, SelectOption } from '@modules/shared/sb-controls/sb-select.component';
import {
  CmsStaticsConfigurableArticle,
  CmsStaticsConfigurableContent,
} from '@modules/shared/services/cms/statics/cms-statics-configurable';
import { filterArticles, findArticles } from './filter-articles';

/** Chooses the sport whose rules are shown. */
@Component({
  selector: 'statics-configurable-special-terms-article-select',
  imports: [SbSelectComponent],
  template: '<sb-select placeholder="Escolha uma modalidade" [options]="options()" (change)="choose($event)" />',
  styles: ':host { display: block; padding: var(--kv-s3) var(--kv-gutter); background: var(--kv-paper); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StaticsConfigurableSpecialTermsArticleSelectComponent {
  readonly cmsStaticsConfigurableContents = input.required<readonly CmsStaticsConfigurableContent[]>();
  readonly filteredCmsStaticsConfigurableContents = output<readonly CmsStaticsConfigurableContent[]>();

  private readonly select = viewChild.required(SbSelectComponent);

  protected readonly options = computed((): SelectOption[] => [
    ...findArticles(this.cmsStaticsConfigurableContents()).map(({ article }) => ({
      key: article,
      value: article?.title,
    })),
    { key: null, value: 'Show all' },
  ]);

  protected choose(article: unknown): void {
    if (article === null) {
      this.select().clearSelect();
      return;
    }
    this.filteredCmsStaticsConfigurableContents.emit(
      filterArticles(this.cmsStaticsConfigurableContents(), article as CmsStaticsConfigurableArticle | undefined),
    );
  }
}
