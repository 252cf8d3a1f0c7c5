/*
 * Turns the articles of the page into the options of a select and tells the parent which title was
 * picked. The parent passes the blocks in and does the filtering itself, so this component keeps
 * no choice of its own.
 */
import { ChangeDetectionStrategy, Component, computed, input, output, viewChild } from '@angular/core';
import { SbSelectComponent, SelectOption } from '@modules/shared/sb-controls/sb-select.component';
import { CmsStaticsConfigurableContent } from '@modules/shared/services/cms/statics/cms-statics-configurable';
import { findArticleTitles } from './filter-articles';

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
  /** The title of the chosen article; nothing for all of them. */
  readonly chosen = output<string | undefined>();

  private readonly select = viewChild.required(SbSelectComponent);

  /**
   * The title is both key and label, so two articles of one title give two equal options, and
   * filterArticles finds the first for either. Articles without a title aren't offered.
   */
  protected readonly options = computed((): SelectOption[] => [
    ...findArticleTitles(this.cmsStaticsConfigurableContents()).map((title) => ({ key: title, value: title })),
    { key: '', value: 'Show all' },
  ]);

  protected choose(title: unknown): void {
    if (title === '') {
      this.select().clearSelect();
    } else {
      // The cast checks nothing. An undefined value passes through as well, and the parent then
      // shows the whole page.
      this.chosen.emit(title as string | undefined);
    }
  }
}
