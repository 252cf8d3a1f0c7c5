import { DOCUMENT, inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { SliderFileService } from '@modules/carousel/slider-file.service';
import { isHomePage } from '@modules/shared/helpers/is-home-page';
import { preload } from '@modules/shared/helpers/preload';
import { mapPluck } from '@modules/shared/helpers/stream-operators';
import { FirstPageService } from '@modules/splash-loader/first-page.service';
import { defer, filter, map, Observable, startWith, takeUntil, tap } from 'rxjs';
import { CmsMainSliderUi } from '../../components/cms-main-slider/cms-main-slider.ui';
import { headlessSliderCode, sliderCode } from './slider-code';

/** Whether the home page keeps room for its slides. Asks for them, so that they are there when they can be drawn. */
@Injectable({ providedIn: 'root' })
export class SliderRoomService {
  private readonly firstPage = inject(FirstPageService);
  private readonly location = inject(DOCUMENT).location;
  private readonly isCmsHeadlessApiEnabled = inject(EnvironmentHelper).environment.cmsHeadlessApiEnabled;
  /** One entry for each slide. */
  private readonly pictures$: Observable<readonly (string | undefined)[]> = this.isCmsHeadlessApiEnabled
    ? inject(CmsMainSliderUi).getMainSlides('mainViewMainSlider').pipe(mapPluck('image'))
    : inject(SliderFileService).slides$.pipe(mapPluck('background'));
  private hasSlides = true;

  /** For one visit to the page: once it can be seen nothing moves, or a finger would meet other odds. */
  readonly isKept$ = defer(() =>
    this.pictures$.pipe(
      map(({ length }) => length > 0),
      tap((hasSlides) => (this.hasSlides = hasSlides)),
      filter(() => this.firstPage.isCovered()),
      startWith(this.hasSlides),
    ),
  );

  /** A visit that begins on the home page has the slides and the first picture on their way before the page exists. */
  askEarly(): void {
    if (isHomePage(this.location)) {
      this.pictures$.pipe(takeUntil(this.firstPage.isShown$.pipe(filter(Boolean)))).subscribe({
        next: ([first]) => {
          if (first) {
            preload(first, { as: 'image' });
            (this.isCmsHeadlessApiEnabled ? headlessSliderCode : sliderCode).load();
          }
        },
        // Whoever needs the slides hears of it.
        error: () => undefined,
      });
    }
  }
}
