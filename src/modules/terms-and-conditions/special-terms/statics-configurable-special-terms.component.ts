import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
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
export class StaticsConfigurableSpecialTermsComponent {
  private readonly ui = inject(StaticsConfigurableStandardViewUi);

  protected readonly page = toSignal(this.ui.cmsStaticsConfigurableStandard$);
  protected readonly key = toSignal(this.ui.staticsStandardKey$);
  protected readonly topComponent = toSignal(this.ui.staticsAdditionalTopComponent$);
  protected readonly bottomComponent = toSignal(this.ui.staticsAdditionalBottomComponent$);
  protected readonly isLoggedIn = toSignal(this.ui.isLoggedIn$);
  protected readonly sport = signal<string | undefined>(undefined);
  protected readonly contents = computed(() => filterArticles(this.page()?.content ?? [], this.sport()));
}
