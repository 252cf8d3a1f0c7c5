import { ChangeDetectionStrategy, Component, ElementRef, inject, viewChildren } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { CarouselDirection } from '@modules/carousel/carousel-direction.enum';
import { CarouselDirective } from '@modules/carousel/carousel.directive';
import { CarouselService } from '@modules/carousel/carousel.service';
import { StyleBackgroundImageDirective } from '@modules/shared/directives/style-background-image.directive';
import { HtmlPipe } from '@modules/shared/pipes/html.pipe';
import { RedirectUrlService } from '@modules/shared/services/helpers/redirect-url.service';
import { map, Subject } from 'rxjs';

/** The offers at the top of the home page. */
@Component({
  selector: 'mobile-slider',
  imports: [CarouselDirective, HtmlPipe, StyleBackgroundImageDirective],
  templateUrl: './mobile-slider.component.html',
  styleUrl: './mobile-slider.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileSliderComponent {
  private readonly router = inject(Router);
  private readonly redirectUrl = inject(RedirectUrlService);
  private readonly slideElements = viewChildren<ElementRef<HTMLElement>>('slideElement');

  protected readonly CarouselDirection = CarouselDirection;
  protected readonly slides = toSignal(inject(CarouselService).getSlider());
  protected readonly slideElements$ = toObservable(this.slideElements).pipe(
    map((elements) => elements.map(({ nativeElement }) => nativeElement)),
  );
  protected readonly swipeEmitter$ = new Subject<CarouselDirection>();
  /** A mouse also clicks where a swipe ends. */
  protected isSwiped = false;

  protected onSwipe(direction: CarouselDirection): void {
    this.isSwiped = true;
    this.swipeEmitter$.next(direction);
  }

  /** A link within the slide's texts goes its own way. */
  protected navigate({ target }: Event, href: string | undefined): void {
    if (!href || this.isSwiped || (target as Element).closest('a')) {
      return;
    }
    if (href.startsWith('https')) {
      this.redirectUrl.redirectUrl(href);
    } else {
      void this.router.navigateByUrl(URL.canParse(href) ? new URL(href).pathname : href);
    }
  }
}
