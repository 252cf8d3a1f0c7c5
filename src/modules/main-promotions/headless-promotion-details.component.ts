/*
 * Turns the route's `slugName` into one promotion, held in a signal for the template. The slug
 * goes through a `Loader` that the component provides itself, so loading here does not mix with
 * that of other pages.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { BodyClass } from '@modules/shared/directives/body-class';
import { StyleBackgroundImageDirective } from '@modules/shared/directives/style-background-image.directive';
import { SafeHtmlPipe } from '@modules/shared/pipes/safe-html.pipe';
import { CmsHeadlessStaticsRepository } from '@modules/shared/services/cms/statics/cms-headless-statics-repository.service';
import { map } from 'rxjs';
import { PromotionBlockComponent } from './promotion-block.component';

/** One promotion, from the headless content service. */
@BodyClass(['temp-new-body-bg'])
@Component({
  selector: 'headless-promotion-details',
  imports: [LoadStateComponent, PromotionBlockComponent, SafeHtmlPipe, StyleBackgroundImageDirective],
  templateUrl: './headless-promotion-details.component.html',
  styleUrl: '../promotions/promotion-page.scss',
  providers: [Loader],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HeadlessPromotionDetailsComponent {
  private readonly repository = inject(CmsHeadlessStaticsRepository);

  /**
   * The router can keep this component when only the slug changes; following `params` rather than
   * a snapshot makes the next promotion load then, too. Undefined until the first one arrives.
   */
  protected readonly promotion = toSignal(
    inject(Loader).followContent(
      (slug) => this.repository.getPromotionDetail(slug),
      inject(ActivatedRoute).params.pipe(map((params): string => params['slugName'])),
    ),
  );
}
