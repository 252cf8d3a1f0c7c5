/*
 * Loads one file of the terms, reads it into sections and hands the same list to the text and to
 * the navigation. The navigation is drawn from two sections up, as a single one leaves nothing to
 * choose.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { injectContentFile } from '@modules/core/loading/inject-content-file';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { TermsAndConditionsType } from '@modules/shared/enums/terms-and-conditions-type.enum';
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
  /**
   * A snapshot is enough under Angular's default route reuse, where another route of the terms
   * makes a new component. The cast checks nothing.
   */
  private readonly type = inject(ActivatedRoute).snapshot.data['type'] as TermsAndConditionsType;

  /**
   * The refund policy has a request of its own; the other types go as an argument to the shared
   * one. readTermsSections makes an empty list of a file that is no list.
   */
  protected readonly termsAndConditions = injectContentFile(
    (cms) =>
      this.type === TermsAndConditionsType.refundPolicy ? cms.getRefundPolicy() : cms.getTermsAndConditions(this.type),
    readTermsSections,
  );
}
