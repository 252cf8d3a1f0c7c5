/*
 * Supplies what the shared link lacks: `Regulations` as the type to emit when redirection is
 * prevented, and the navigation to run when it is not.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { LegalLink } from './legal-link';
import { LegalLinkType } from './legal-link-type.enum';

@Component({
  selector: 'terms-and-conditions-url',
  templateUrl: './legal-link.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TermsAndConditionsUrlComponent extends LegalLink {
  protected readonly type = LegalLinkType.Regulations;

  protected openPage(): Promise<boolean> {
    return this.navigation.navigateToTermsAndConditions();
  }
}
