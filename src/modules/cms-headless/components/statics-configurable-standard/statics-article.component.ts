/*
 * Draws one article in one of three forms. With an icon, the icon and any title share a header;
 * with a title alone, a bare heading stands; with neither, only the text is drawn. The text passes
 * through the safeHtml pipe before it is bound as HTML.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { SafeHtmlPipe } from '@modules/shared/pipes/safe-html.pipe';
import { CmsArticle } from '@modules/shared/services/cms/statics/cms-block-parts';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';

/** An editor's text, with a title and an icon if it has them. */
@Component({
  selector: 'statics-article',
  imports: [SafeHtmlPipe, ZvkIconComponent],
  template: `
    @let title = article().title;
    @if (article().iconName; as icon) {
      <div class="article-header">
        <zvk-icon class="article-header__icon" [name]="icon" />
        @if (title) {
          <h3 class="article-header__title">{{ title }}</h3>
        }
      </div>
    } @else if (title) {
      <h3>{{ title }}</h3>
    }
    <div class="markup" translate="yes" [innerHTML]="article().plainHtml | safeHtml"></div>
  `,
  styleUrl: './statics-article.component.scss',
  host: { class: 'article-entry' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StaticsArticleComponent {
  /**
   * Required, so a template that leaves it out does not compile, and reading it before it is bound
   * throws.
   */
  readonly article = input.required<CmsArticle>();
}
