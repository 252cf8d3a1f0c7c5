import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { CarouselService } from '@modules/carousel/carousel.service';
import { SliderFileService } from '@modules/carousel/slider-file.service';
import { StyleBackgroundImageDirective } from '@modules/shared/directives/style-background-image.directive';
import { interval } from 'rxjs';

/** So long each offer stands. */
const REST = 8000;

/** The offers of the home page, one after the other over the whole screen; the brand where there are none. */
@Component({
  selector: 'display-offers',
  imports: [StyleBackgroundImageDirective],
  template: `
    @for (slide of shown(); track slide) {
      <article class="slide">
        <div class="texts">
          @if (slide.type) {
            <p class="type" [innerHTML]="slide.type"></p>
          }
          <h1 [innerHTML]="slide.header"></h1>
          <p class="text" [innerHTML]="slide.text"></p>
          @if (slide.terms) {
            <p class="terms" [innerHTML]="slide.terms"></p>
          }
        </div>
        @if (slide.background) {
          <div class="picture" [styleBackgroundImage]="slide.background"></div>
        }
      </article>
    }
    <span class="sb-icon-logo logo" [class.is-alone]="shown().length === 0" role="img" aria-label="Logo"></span>
  `,
  styleUrl: './display-offers.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DisplayOffersComponent {
  private readonly carousel = inject(CarouselService);
  private readonly slides = toSignal(inject(SliderFileService).slides$);
  private readonly index = signal(0);
  /** As a list, it draws each slide anew: the next one comes in softly. */
  protected readonly shown = computed(() => {
    const slides = this.slides() ?? [];
    return slides.slice(this.index() % (slides.length || 1)).slice(0, 1);
  });

  constructor() {
    interval(REST)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.showNext());
  }

  /** Only now it counts that there are none: a file that can't be read is empty until it can. */
  private showNext(): void {
    const slides = this.slides();
    const hasMore = this.index() + 1 < (slides?.length ?? 0);
    this.index.update((index) => (hasMore ? index + 1 : 0));
    if (slides && !hasMore) {
      (slides.length > 0 ? this.carousel.lastSlidePassed$ : this.carousel.noSlides$).next();
    }
  }
}
