import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { Loader } from '@modules/core/loading/loader';
import { TermsAndConditionsType } from '@modules/shared/enums/terms-and-conditions-type.enum';
import { LoadStateComponent } from '@modules/shared/load-failed/load-state.component';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { map } from 'rxjs';
import { TermsAndConditionsListComponent } from './terms-and-conditions-list.component';
import { TermsAndConditionsNavComponent } from './terms-and-conditions-nav.component';
import { readTermsSections } from './terms-section';

/** A page of the terms from the content files. The data of its route say which: `type`. */
@Component({
  selector: 'terms-and-conditions-page',
  imports: [LoadStateComponent, TermsAndConditionsListComponent, TermsAndConditionsNavComponent],
  template: `
    @if (termsAndConditions(); as sections) {
      <terms-and-conditions-list [termsAndConditions]="sections" />
      @if (sections.length > 1) {
        <terms-and-conditions-nav [termsAndConditions]="sections" />
      }
    }
    <load-state emptyText="A list está vazia" [content]="termsAndConditions()" />
  `,
  providers: [Loader],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TermsAndConditionsPageComponent {
  private readonly cms = inject(CmsService);
  private readonly type = inject(ActivatedRoute).snapshot.data['type'] as TermsAndConditionsType;

  protected readonly termsAndConditions = toSignal(
    inject(Loader)
      .follow(() =>
        this.type === TermsAndConditionsType.refundPolicy
          ? this.cms.getRefundPolicy()
          : this.cms.getTermsAndConditions(this.type),
      )
      .pipe(map(readTermsSections)),
  );
}
