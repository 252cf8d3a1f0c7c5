/*
 * Shows the headless page of the special rules, with a select that narrows it to one sport. The
 * page, its key and the additional components come from the inherited view. The select is given
 * the page's full content and reports a title, which is kept in sport; contents is computed from
 * both and goes to the standard component. The select must not get the filtered list, or the other
 * sports would vanish from its options after the first choice.
 */
import { ChangeDetectionStrategy, Component, computed, signal } from '@angular/core';
import { StaticsConfigurableStandardViewComponent } from '@modules/cms-headless/components/statics-configurable-standard-view/statics-configurable-standard-view.component';
import { StaticsConfigurableStandardViewUi } from '@modules/cms-headless/components/statics-configurable-standard-view/statics-configurable-standard-view.ui';
import { StaticsConfigurableStandardComponent } from '@modules/cms-headless/components/statics-configurable-standard/statics-configurable-standard.component';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { filterArticles } from './filter-articles';
import { StaticsConfigurableSpecialTermsArticleSelectComponent } from './statics-configurable-special-terms-article-select.component';

/** The rules for each sport from the headless content service: all of them, or those of one sport. */
@Component({
  selector: 'statics-configurable-special-terms',
  imports: [
    LoadStateComponent,
    StaticsConfigurableSpecialTermsArticleSelectComponent,
    StaticsConfigurableStandardComponent,
  ],
  template: `
    @if (page(); as page) {
      <statics-configurable-standard
        [cmsStaticsConfigurableContents]="contents()"
        [headerBackgroundImageUrl]="page.headerBackgroundImageUrl"
        [isLoggedIn]="isLoggedIn()"
        [ngContentAtIndex]="0"
        [staticsAdditionalBottomComponent]="bottomComponent()"
        [staticsAdditionalTopComponent]="topComponent()"
        [staticsStandardKey]="key()"
      >
        <statics-configurable-special-terms-article-select
          [cmsStaticsConfigurableContents]="page.content"
          (chosen)="sport.set($event)"
        />
      </statics-configurable-standard>
    }
    <load-state [content]="page()" />
  `,
  providers: [Loader, StaticsConfigurableStandardViewUi],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StaticsConfigurableSpecialTermsComponent extends StaticsConfigurableStandardViewComponent {
  /**
   * Undefined at the start, which shows every block.
   */
  protected readonly sport = signal<string | undefined>(undefined);
  /**
   * Computed anew when the page or the sport changes; before the page is there, the list is empty.
   * With a lead, Futebol and Tênis, choosing Tênis leaves the lead and Tênis.
   */
  protected readonly contents = computed(() => filterArticles(this.page()?.content ?? [], this.sport()));
}
