import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { SliderFileService } from '@modules/carousel/slider-file.service';
import { FirstPageService } from '@modules/splash-loader/first-page.service';
import { defer, filter, map, Observable, startWith, tap } from 'rxjs';
import { CmsMainSliderUi } from '../../components/cms-main-slider/cms-main-slider.ui';

/** Whether the home page keeps room for its slides. Asks for them, so that they are there when they can be drawn. */
@Injectable({ providedIn: 'root' })
export class SliderRoomService {
  private readonly isCovered = inject(FirstPageService).isCovered;
  private readonly slides$: Observable<readonly unknown[]> = inject(EnvironmentHelper).environment.cmsHeadlessApiEnabled
    ? inject(CmsMainSliderUi).getMainSlides('mainViewMainSlider')
    : inject(SliderFileService).slides$;
  private hasSlides = true;

  /** For one visit to the page: once it can be seen nothing moves, or a finger would meet other odds. */
  readonly isKept$ = defer(() =>
    this.slides$.pipe(
      map(({ length }) => length > 0),
      tap((hasSlides) => (this.hasSlides = hasSlides)),
      filter(() => this.isCovered()),
      startWith(this.hasSlides),
    ),
  );
}
