import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Loader } from '@modules/core/loading/loader';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { readTextEntries } from '@modules/shared/text-page/text-entry';
import { TextPageComponent } from '@modules/shared/text-page/text-page.component';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { map } from 'rxjs';

/** Nobody is asked to consent to the policy while reading it. */
@Component({
  selector: 'privacy-policy-page',
  imports: [TextPageComponent],
  template: '<text-page [entries]="description()" />',
  providers: [Loader],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PrivacyPolicyPageComponent {
  private readonly cms = inject(CmsService);
  private readonly authorization = inject(AuthorizationService);

  protected readonly description = toSignal(
    inject(Loader)
      .follow(() => this.cms.getPrivacyPolicy())
      .pipe(map(readTextEntries)),
  );

  constructor() {
    this.authorization.disableGdprModal();
    inject(DestroyRef).onDestroy(() => this.authorization.enableGdprModal());
  }
}
