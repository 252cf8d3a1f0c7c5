/*
 * Draws a second screen from state that others write: TopDisplayRequests turns messages into an
 * action, a match, an address or a coupon, and the template picks the view from them. Those are
 * plain properties, not signals, which is why change detection is left at its default. The class
 * itself passes game messages into the frame and hands over to the page of odds when the carousel
 * has ended or has no slides. It reports itself ready only after all its subscriptions stand.
 */
import { ChangeDetectionStrategy, Component, ElementRef, inject, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { CarouselService } from '@modules/carousel/carousel.service';
import { FakeTerminalApiService } from '@modules/core/api/terminal/fake-terminal-api.service';
import { TopDisplaySelectedAction } from '@modules/core/api/terminal/top-display/top-display-action';
import { TopDisplayService } from '@modules/core/api/terminal/top-display/top-display.service';
import { SafeUrlPipe } from '@modules/shared/pipes/safe-url.pipe';
import { VisualizationsComponent } from '@modules/visualizations/visualizations.component';
import { DisplayCouponComponent } from './display-coupon.component';
import { DisplayOffersComponent } from './display-offers.component';
import { TopDisplayRequests } from './top-display-requests.service';

/** A terminal's second screen: what the main one asks for, and offers while that is nothing. */
@Component({
  selector: 'top-display',
  imports: [DisplayCouponComponent, DisplayOffersComponent, SafeUrlPipe, VisualizationsComponent],
  template: `
    @switch (display.selectedAction) {
      @case (TopDisplaySelectedAction.visualization) {
        <visualizations
          class="whole"
          [match]="display.match"
          [trackerId]="trackerId"
          [simplifiedEmbed]="true"
          [hasOwnWindow]="true"
          (loadError)="handleStatscoreLoadError()"
        />
      }
      @case (TopDisplaySelectedAction.couponSummary) {
        <display-coupon [betslip]="requests.couponData.betsData" [boost]="requests.couponData.couponRateBoostData" />
      }
      @default {
        @if (display.iframeSrc; as address) {
          <iframe
            #iframeElement
            class="whole"
            title="Jogo"
            allow="autoplay"
            allowfullscreen
            [src]="address | safeUrl"
          ></iframe>
        } @else {
          <display-offers />
        }
      }
    }
  `,
  styles: `
    :host {
      display: block;
      height: 100vh;
      overflow: hidden;
    }
    .whole {
      display: block;
      width: 100%;
      height: 100%;
      border: 0;
    }
  `,
  host: { role: 'main' },
  changeDetection: ChangeDetectionStrategy.Default,
})
export class TopDisplayComponent {
  /**
   * A template reaches only members of its class, so the enum has to be one.
   */
  protected readonly TopDisplaySelectedAction = TopDisplaySelectedAction;
  protected readonly display = inject(TopDisplayService);
  protected readonly requests = inject(TopDisplayRequests);
  private readonly carousel = inject(CarouselService);
  private readonly router = inject(Router);
  /**
   * Undefined while no frame is drawn; a game message that comes then is dropped.
   */
  private readonly iframeElement = viewChild<ElementRef<HTMLIFrameElement>>('iframeElement');
  /** Its window events bear this number. */
  protected readonly trackerId = new Date().getUTCMilliseconds();

  constructor() {
    // Without a host it speaks with the window that has opened this one.
    inject(FakeTerminalApiService);
    // The subject belongs to a service that outlives this page. Without takeUntilDestroyed each
    // return from the odds would leave one more subscription behind.
    this.requests.leapMessage$
      .pipe(takeUntilDestroyed())
      // A game's address may have led it on to another host.
      .subscribe((message) => this.iframeElement()?.nativeElement.contentWindow?.postMessage(message, '*'));
    this.carousel.lastSlidePassed$.pipe(takeUntilDestroyed()).subscribe(() => void this.selectTv1());
    // With no slides there would be nothing to return to, so the odds stay.
    this.carousel.noSlides$.pipe(takeUntilDestroyed()).subscribe(() => void this.selectTv1(true));
    this.display.initTopDisplay();
    // Last, because the main screen may answer at once with selections and a coupon.
    // TopDisplayRequests was injected with the fields above and is listening already.
    this.display.sendReadyMessageToLowerScreen();
  }

  protected handleStatscoreLoadError(): void {
    // A match that can't be drawn gives way to the default view.
    this.requests.displayDefault();
  }

  /** Odds take their turn: one round, unless there is nothing to come back to. */
  private async selectTv1(forGood = false): Promise<void> {
    const queryParams = forGood ? {} : { fromTerminalTopDisplay: true };
    // Noted before the navigation, which ends only when the code of the odds has come. The action
    // may change in the meantime, say from carousel to couponSummary.
    const former = this.display.selectedAction;
    await this.router.navigate(['/br/tv'], { queryParams });
    // What the main screen has asked for while the odds were loading.
    if (this.display.selectedAction !== former) {
      // The odds have taken this component's place by now, but the method runs on. Going back
      // creates the component anew, and its template reads the action that was asked for.
      void this.router.navigateByUrl('/br');
    }
  }
}
