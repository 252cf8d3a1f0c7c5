import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectContentFile } from '@modules/core/loading/inject-content-file';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { entriesOf, isObject } from '@modules/shared/helpers/pure-utils';
import { HtmlPipe } from '@modules/shared/pipes/html.pipe';

/** A passage of the terms that has changed. Both wordings are HTML texts. */
interface Amendment {
  readonly title?: string;
  readonly old_content?: string;
  readonly new_content?: string;
}

/** What has changed in the terms: the earlier wording of each passage, then the new one. */
@Component({
  selector: 'terms-and-conditions-amendments-page',
  imports: [HtmlPipe, LoadStateComponent],
  templateUrl: './terms-and-conditions-amendments-page.component.html',
  styleUrl: './terms-and-conditions-amendments-page.component.scss',
  providers: [Loader],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TermsAndConditionsAmendmentsPageComponent {
  protected readonly amendments = injectContentFile(
    (cms) => cms.getTermsAndConditionsAmendments(),
    (file): Amendment[] => entriesOf(file, isObject),
  );
}
