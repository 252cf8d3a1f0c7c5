/*
 * Chooses between two complete details pages by one environment flag. Only the chosen one is
 * created, so the other loads nothing.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { PromotionDetailsComponent } from '@modules/promotions/promotion-details.component';
import { HeadlessPromotionDetailsComponent } from './headless-promotion-details.component';

/** One promotion, from the content service that this edition has. */
@Component({
  selector: 'promotion-details-wrapper',
  imports: [HeadlessPromotionDetailsComponent, PromotionDetailsComponent],
  template: `
    @if (isCmsHeadlessApiEnabled) {
      <headless-promotion-details />
    } @else {
      <promotion-details />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PromotionDetailsWrapperComponent {
  /**
   * Read once when the wrapper is created; a plain value, not a signal, so the choice stays for as
   * long as the wrapper lives.
   */
  protected readonly isCmsHeadlessApiEnabled = inject(EnvironmentHelper).environment.cmsHeadlessApiEnabled;
}
