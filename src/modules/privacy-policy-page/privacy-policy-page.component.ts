/*
 * Loads the privacy policy from the content service, turns it into text entries and hands them to
 * the general text page.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { readTextEntries } from '@modules/cms-headless/text-page/text-entry';
import { TextPageComponent } from '@modules/cms-headless/text-page/text-page.component';
import { injectContentFile } from '@modules/core/loading/inject-content-file';
import { Loader } from '@modules/core/loading/loader';

@Component({
  selector: 'privacy-policy-page',
  imports: [TextPageComponent],
  template: '<text-page [entries]="description()" />',
  providers: [Loader],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PrivacyPolicyPageComponent {
  /**
   * It has to be a field initializer or run in the constructor, since it injects what it needs.
   * The `Loader` provided above belongs to this page alone.
   */
  protected readonly description = injectContentFile((cms) => cms.getPrivacyPolicy(), readTextEntries);
}
