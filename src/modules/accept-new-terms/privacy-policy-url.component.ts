/*
 * Shares its template and click handling with the base class, which either emits `PrivacyPolicy`
 * to the holder or calls `openPage` to navigate there.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { LegalLink } from './legal-link';
import { LegalLinkType } from './legal-link-type.enum';

@Component({
  selector: 'privacy-policy-url',
  templateUrl: './legal-link.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PrivacyPolicyUrlComponent extends LegalLink {
  protected readonly type = LegalLinkType.PrivacyPolicy;

  protected openPage(): Promise<boolean> {
    return this.navigation.navigateToPrivacyPolicy();
  }
}
