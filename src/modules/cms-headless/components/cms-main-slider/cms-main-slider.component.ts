/*
 * Feeds the slides of one view into an endless strip. The view's key becomes a stream, the stream
 * of slides from CmsMainSliderUi becomes a signal, and the strips are computed from that signal.
 * ScrollSliderDirective looks up its middle slide once, after the first rendering, which is why a
 * changed list needs a new strip rather than new children in the old one.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { OfferTermsModalComponent } from '@modules/carousel/offer-terms-modal.component';
import { StyleBackgroundImageDirective } from '@modules/shared/directives/style-background-image.directive';
import type { CmsMainSliders } from '@modules/shared/models/cms-main-sliders';
import { SafeHtmlPipe } from '@modules/shared/pipes/safe-html.pipe';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { switchMap } from 'rxjs';
import { CmsActionButtonComponent } from '../cms-action-button/cms-action-button.component';
import { CmsMainSliderUi } from './cms-main-slider.ui';
import { ScrollSliderDirective } from './scroll-slider.directive';

/** The offers at the top of the home page, from the headless content service. */
@Component({
  selector: 'cms-main-slider',
  imports: [
    CmsActionButtonComponent,
    OfferTermsModalComponent,
    SafeHtmlPipe,
    ScrollSliderDirective,
    StyleBackgroundImageDirective,
    ZvkIconComponent,
  ],
  templateUrl: './cms-main-slider.component.html',
  styleUrl: './cms-main-slider.component.scss',
  host: { '[class.is-empty]': 'mainSlides()?.length === 0' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CmsMainSliderComponent {
  readonly viewId = input.required<keyof CmsMainSliders>();

  private readonly ui = inject(CmsMainSliderUi);

  /**
   * A new key drops the subscription to the former view, so its late slides can't replace the
   * current ones. The value is undefined until the first list arrives; only a list known to be
   * empty sets the class is-empty on the host.
   */
  protected readonly mainSlides = toSignal(
    toObservable(this.viewId).pipe(switchMap((viewId) => this.ui.getMainSlides(viewId))),
  );
  protected readonly isLoggedIn = toSignal(this.ui.isLoggedIn$);
  /**
   * ScrollSliderDirective relies on the list standing there three times. With four slides it has
   * twelve children and starts at index 6; the same slide is also found at 2 and 10, so there is a
   * neighbour on either side.
   */
  protected readonly copies = [1, 2, 3];
  /** As a list, it makes the template draw a new strip for each list of slides. */
  protected readonly strips = computed(() => (this.mainSlides()?.length ? [this.mainSlides()!] : []));
}
