/*
 * Loads the slider's offers and turns their texts into values the template can show as HTML. The
 * list comes from CarouselService as a signal, and slides derives four HTML fields from each entry
 * through toHtml. The cleaning helper is fetched only after the first page is shown, and its
 * arrival recomputes slides, because toHtml reads its signal. Swipes go out through swipeEmitter$
 * and also set isSwiped, which openTerms and navigate check before they act on a click.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  viewChild,
  viewChildren,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { DomSanitizer, SafeHtml } from '@angular/platform-browser';
import { Router } from '@angular/router';
import { CarouselDirection } from '@modules/carousel/carousel-direction.enum';
import { CarouselDirective } from '@modules/carousel/carousel.directive';
import { CarouselService } from '@modules/carousel/carousel.service';
import { OfferTermsModalComponent } from '@modules/carousel/offer-terms-modal.component';
import { LateCode } from '@modules/core/loading/late-code';
import { StyleBackgroundImageDirective } from '@modules/shared/directives/style-background-image.directive';
import { parseAddress } from '@modules/shared/helpers/address';
import { RedirectUrlService } from '@modules/shared/services/helpers/redirect-url.service';
import { FirstPageService } from '@modules/splash-loader/first-page.service';
import { filter, map, Subject, switchMap, take } from 'rxjs';

/** Of plain texts there is nothing to clean, which would take a slow phone a while all the same. */
const HAS_MARKUP = /[<&]/;

/**
 * The import stands inside a function, so the helper is not loaded along with this module.
 */
const cleanHtmlCode = new LateCode(() => import('@modules/shared/helpers/clean-html'));

/** The offers at the top of the home page. */
@Component({
  selector: 'mobile-slider',
  imports: [CarouselDirective, OfferTermsModalComponent, StyleBackgroundImageDirective],
  templateUrl: './mobile-slider.component.html',
  styleUrl: './mobile-slider.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileSliderComponent {
  private readonly router = inject(Router);
  private readonly redirectUrl = inject(RedirectUrlService);
  private readonly termsModal = viewChild.required(OfferTermsModalComponent);
  private readonly slideElements = viewChildren<ElementRef<HTMLElement>>('slideElement');

  protected readonly CarouselDirection = CarouselDirection;
  private readonly sanitizer = inject(DomSanitizer);
  /** Leaves the markup its styles and names. It is large, and nobody waits for it: until then they are missing. */
  private readonly cleanHtml = toSignal(
    inject(FirstPageService).isShown$.pipe(
      filter(Boolean),
      take(1),
      switchMap(() => cleanHtmlCode.code$),
      map((module) => module.cleanHtml),
    ),
  );
  /**
   * Undefined until the service first answers, and slides is then undefined too, which differs
   * from an empty list.
   */
  private readonly listed = toSignal(inject(CarouselService).getSlider());
  protected readonly slides = computed(() =>
    this.listed()?.map((slide) => ({
      ...slide,
      typeHtml: this.toHtml(slide.type),
      headerHtml: this.toHtml(slide.header),
      textHtml: this.toHtml(slide.text),
      termsHtml: this.toHtml(slide.terms),
    })),
  );
  protected readonly slideElements$ = toObservable(this.slideElements).pipe(
    map((elements) => elements.map(({ nativeElement }) => nativeElement)),
  );
  /**
   * A plain Subject replays nothing, so a subscriber that comes after a swipe doesn't get it.
   */
  protected readonly swipeEmitter$ = new Subject<CarouselDirection>();
  /** A mouse also clicks where a swipe ends. */
  protected isSwiped = false;

  /**
   * Until the helper is there, "Win <b>10</b>" is returned as a plain string, which leaves it to
   * Angular's own sanitizing wherever it is bound as HTML. "Win 10" has neither < nor & and is
   * wrapped at once, unchanged. With the helper loaded, each text that isn't empty goes through it
   * first. Empty or undefined texts come back as they are.
   */
  private toHtml(text: string | undefined): SafeHtml | undefined {
    const cleanHtml = this.cleanHtml();
    if (!text || (!cleanHtml && HAS_MARKUP.test(text))) {
      return text;
    }
    return this.sanitizer.bypassSecurityTrustHtml(cleanHtml?.(text) ?? text);
  }

  /**
   * The flag is set before the direction goes out, so subscribers that run during the call find it
   * set already.
   */
  protected onSwipe(direction: CarouselDirection): void {
    this.isSwiped = true;
    this.swipeEmitter$.next(direction);
  }

  protected openTerms(event: Event): void {
    if (!this.isSwiped) {
      this.termsModal().open(event);
    }
  }

  /** A link within the slide's texts goes its own way. */
  protected navigate({ target }: Event, href: string | undefined): void {
    if (!href || this.isSwiped || (target as Element).closest('a')) {
      return;
    }
    // Addresses that begin with https are handed to the redirect service. For the others the
    // router gets the pathname that parseAddress finds, or the href itself if there is none.
    if (href.startsWith('https')) {
      this.redirectUrl.redirectUrl(href);
    } else {
      void this.router.navigateByUrl(parseAddress(href)?.pathname ?? href);
    }
  }
}
