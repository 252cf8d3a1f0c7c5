/*
 * Chooses between two complete promotion lists by one environment flag. Only the chosen one is
 * created, so the other requests nothing.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { PromotionsListComponent } from '@modules/promotions/promotions-list.component';
import { HeadlessPromotionsListComponent } from './headless-promotions-list.component';

/** The promotions that run now, from the content service that this edition has. */
@Component({
  selector: 'promotion-list-wrapper',
  imports: [HeadlessPromotionsListComponent, PromotionsListComponent],
  template: `
    @if (isCmsHeadlessApiEnabled) {
      <headless-promotions-list />
    } @else {
      <promotions-list />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PromotionListWrapperComponent {
  /**
   * The same flag decides in the details wrapper, so a list and the details opened from it use the
   * same service.
   */
  protected readonly isCmsHeadlessApiEnabled = inject(EnvironmentHelper).environment.cmsHeadlessApiEnabled;
}
