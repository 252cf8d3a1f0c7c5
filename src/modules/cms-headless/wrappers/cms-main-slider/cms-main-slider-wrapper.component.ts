/*
 * Chooses between two sliders by the edition's setting and draws one only while room is kept for
 * it. Each slider stands in a deferred block, so its code stays out of this component's own bundle
 * and is drawn once it has loaded.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { MobileSliderComponent } from '@modules/mobile-slider/mobile-slider.component';
import { CmsMainSliderComponent } from '../../components/cms-main-slider/cms-main-slider.component';
import { headlessSliderCode, sliderCode } from './slider-code';
import { SliderRoomService } from './slider-room.service';

/** The offers at the top of the home page, from the content service that this edition has. */
@Component({
  selector: 'cms-main-slider-wrapper',
  imports: [CmsMainSliderComponent, MobileSliderComponent],
  template: `
    @if (isRoomKept()) {
      @if (isCmsHeadlessApiEnabled) {
        @defer (when headlessSliderCode.load()) {
          <cms-main-slider [viewId]="viewId" />
        }
      } @else {
        @defer (when sliderCode.load()) {
          <mobile-slider />
        }
      }
    }
  `,
  styleUrl: './cms-main-slider-wrapper.component.scss',
  host: { '[class.has-room]': 'isRoomKept()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CmsMainSliderWrapperComponent {
  /**
   * The same objects that SliderRoomService loads early, so both places ask for the code through
   * one holder.
   */
  protected readonly headlessSliderCode = headlessSliderCode;
  protected readonly sliderCode = sliderCode;
  protected readonly isCmsHeadlessApiEnabled = inject(EnvironmentHelper).environment.cmsHeadlessApiEnabled;
  /**
   * SliderRoomService asks for its slides under this same id; the two have to change together.
   */
  protected readonly viewId = 'mainViewMainSlider';
  /**
   * The stream starts with a value on subscription, so the first drawing already knows whether to
   * keep room.
   */
  protected readonly isRoomKept = toSignal(inject(SliderRoomService).isKept$);
}
