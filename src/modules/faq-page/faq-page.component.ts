/*
 * Loads the file of questions, turns it into categories and lists each category with its questions
 * as entries. One signal feeds both the list and load-state, which has the text for an empty
 * result. The component provides its own Loader, so each instance of the page gets a separate one.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectContentFile } from '@modules/core/loading/inject-content-file';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { QuestionEntryComponent } from '@modules/shared/question-entry/question-entry.component';
import { readCategories } from './question';

/** All frequent questions, by category. */
@Component({
  selector: 'faq-page',
  imports: [LoadStateComponent, QuestionEntryComponent],
  template: `
    <h1 class="page-title">perguntas frequentes</h1>
    @for (category of categories(); track category.category) {
      <section>
        <h2 class="sb-headline">
          <span class="sb-headline__title">{{ category.category }}</span>
        </h2>
        @for (entry of category.questions; track entry.question) {
          <question-entry translate="yes" icon="help" [closesByAnswer]="true" [question]="entry.question">
            <div [innerHTML]="entry.answer"></div>
          </question-entry>
        }
      </section>
    }
    <load-state emptyText="Não há descrição" [content]="categories()" />
  `,
  providers: [Loader],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FaqPageComponent {
  /**
   * For a file that is no list readCategories gives an empty array, so the template loops over
   * nothing instead of failing.
   */
  protected readonly categories = injectContentFile((cms) => cms.getFaq(), readCategories);
}
