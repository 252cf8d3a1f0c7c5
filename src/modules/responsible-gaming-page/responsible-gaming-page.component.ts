import { ChangeDetectionStrategy, Component } from '@angular/core';
import { readTextEntries } from '@modules/cms-headless/text-page/text-entry';
import { TextPageComponent } from '@modules/cms-headless/text-page/text-page.component';
import { injectContentFile } from '@modules/core/loading/inject-content-file';
import { Loader } from '@modules/core/loading/loader';

@Component({
  selector: 'responsible-gaming-page',
  imports: [TextPageComponent],
  template: '<text-page heading="jogo responsável" [entries]="description()" />',
  providers: [Loader],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ResponsibleGamingPageComponent {
  protected readonly description = injectContentFile((cms) => cms.getResponsibleGaming(), readTextEntries);
}
