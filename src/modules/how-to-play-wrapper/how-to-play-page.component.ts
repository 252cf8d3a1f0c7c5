/*
 * Shows the how-to-play text from a content file on the general text page. The file is read into
 * text entries, which reach the page through one signal.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { readTextEntries } from '@modules/cms-headless/text-page/text-entry';
import { TextPageComponent } from '@modules/cms-headless/text-page/text-page.component';
import { injectContentFile } from '@modules/core/loading/inject-content-file';
import { Loader } from '@modules/core/loading/loader';

@Component({
  selector: 'how-to-play-page',
  imports: [TextPageComponent],
  template: '<text-page heading="como jogar?" [entries]="description()" [keepsStyles]="true" />',
  providers: [Loader],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HowToPlayPageComponent {
  /**
   * The first function picks the request, the second turns its answer into the entries that the
   * template binds.
   */
  protected readonly description = injectContentFile((cms) => cms.getHowToPlay(), readTextEntries);
}
