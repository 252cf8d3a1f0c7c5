import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Loader } from '@modules/core/loading/loader';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { readTextEntries } from '@modules/shared/text-page/text-entry';
import { TextPageComponent } from '@modules/shared/text-page/text-page.component';
import { map } from 'rxjs';

@Component({
  selector: 'data-protection-information',
  imports: [TextPageComponent],
  template: '<text-page heading="informações sobre proteção de dados" [entries]="description()" />',
  providers: [Loader],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DataProtectionInformationComponent {
  private readonly cms = inject(CmsService);

  protected readonly description = toSignal(
    inject(Loader)
      .follow(() => this.cms.getDataProtectionInformation())
      .pipe(map(readTextEntries)),
  );
}
