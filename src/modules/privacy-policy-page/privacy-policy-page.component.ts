import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Loader } from '@modules/core/loading/loader';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { readTextEntries } from '@modules/shared/text-page/text-entry';
import { TextPageComponent } from '@modules/shared/text-page/text-page.component';
import { map } from 'rxjs';

@Component({
  selector: 'privacy-policy-page',
  imports: [TextPageComponent],
  template: '<text-page [entries]="description()" />',
  providers: [Loader],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PrivacyPolicyPageComponent {
  private readonly cms = inject(CmsService);

  protected readonly description = toSignal(
    inject(Loader)
      .follow(() => this.cms.getPrivacyPolicy())
      .pipe(map(readTextEntries)),
  );
}
