/*
 * Loads the promotions, drops those outside their period, and passes the rest through
 * `forWhoeverLooks` together with the authorization service. The result is a signal that the
 * template reads. The `Loader` is the component's own, so its state belongs to this list.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { forWhoeverLooks } from '@modules/cms-headless/components/cms-main-slider/for-whoever-looks';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { BodyClass } from '@modules/shared/directives/body-class';
import { StyleBackgroundImageDirective } from '@modules/shared/directives/style-background-image.directive';
import { operatorNow } from '@modules/shared/helpers/operator-time';
import { SafeHtmlPipe } from '@modules/shared/pipes/safe-html.pipe';
import { CmsHeadlessStaticsRepository } from '@modules/shared/services/cms/statics/cms-headless-statics-repository.service';
import { CmsStaticsPromotion } from '@modules/shared/services/cms/statics/cms-statics-promotion';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { map } from 'rxjs';

/** The promotions that run now and are meant for whoever looks, from the headless content service. */
@BodyClass(['temp-new-body-bg'])
@Component({
  selector: 'headless-promotions-list',
  imports: [LoadStateComponent, RouterLink, SafeHtmlPipe, StyleBackgroundImageDirective],
  templateUrl: './headless-promotions-list.component.html',
  styleUrl: '../promotions/promotion-card.scss',
  providers: [Loader],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HeadlessPromotionsListComponent {
  private readonly repository = inject(CmsHeadlessStaticsRepository);

  /**
   * The period is checked when a list arrives, not by a timer: a promotion that ends while the
   * page is open stays until the next list.
   */
  protected readonly promotions = toSignal(
    inject(Loader)
      .follow(() => this.repository.getPromotions())
      .pipe(
        map((promotions) => promotions.filter(isRunning)),
        forWhoeverLooks(inject(AuthorizationService)),
      ),
  );
}

/**
 * A missing start or end leaves that side open, and both limits belong to the period. From 10:00
 * to 12:00, a promotion is out at 9:59, in at 10:00 and at 12:00, and out a moment later.
 */
function isRunning({ startAt, endAt }: CmsStaticsPromotion): boolean {
  const now = new Date(operatorNow());
  return !(startAt && startAt > now) && !(endAt && endAt < now);
}
