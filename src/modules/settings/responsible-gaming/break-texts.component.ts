/*
 * Hands its template the brand's name, the UK register and the address of a page with more
 * information, read from the environment once, at creation.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';

/** What players have to know before they shut their account for a time. */
@Component({
  selector: 'break-texts',
  templateUrl: './break-texts.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BreakTextsComponent {
  readonly isUserFromUk = input.required<boolean>();

  private readonly settings = inject(EnvironmentHelper);
  protected readonly brandName = this.settings.environment.brandName;
  protected readonly ukRegister = this.settings.environment.responsibleGaming.ukRegister;
  /**
   * No slash is put between the base address and the locale, so the base has to end with one.
   */
  protected readonly informationPage = `${this.settings.environment.baseUrl.web}${this.settings.config.locale}/responsible-gaming`;
}
