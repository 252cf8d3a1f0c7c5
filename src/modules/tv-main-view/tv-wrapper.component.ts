import { ChangeDetectionStrategy, Component, ElementRef, inject, input, viewChild } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { readAction } from '@modules/core/api/terminal/top-display/read-action';
import { TopDisplayAction } from '@modules/core/api/terminal/top-display/top-display-action';
import { TopDisplayService } from '@modules/core/api/terminal/top-display/top-display.service';
import { crawl } from '@modules/tv-shared/crawl';
import { animationFrames, filter, merge, Observable, ObservableInput, repeat, switchMap, take, timer } from 'rxjs';
import { TvMainTab } from './tv-main-tab.enum';
import { TvMainViewService } from './tv-main-view.service';

/** Pixels a second. */
const SLIDE_SPEED = 85;
/** In milliseconds: so long a turn waits for the first answer. */
export const LONGEST_WAIT = 5000;

/** What the other screen of a terminal wants to have here at once. */
const OTHER_PAGES: readonly (string | undefined)[] = [
  TopDisplayAction.START_LEAP_COMMUNICATION,
  TopDisplayAction.IFRAME_SRC,
  TopDisplayAction.MATCH,
  TopDisplayAction.LOTTERY,
];

/** So is a cashier's betslip for the customer to check; what it may win with more picks can wait. */
function belongsToOtherPage(text: string): boolean {
  const { action, data } = readAction(text) ?? {};
  return action === TopDisplayAction.COUPON_SUMMARY ? !!Object(data).couponData : OTHER_PAGES.includes(action);
}

/**
 * Lets what stands in it crawl up through the main screen, from below its lower edge to above its upper one. Each time
 * the next turn comes; the second screen of a terminal goes back to its own page after one round.
 */
@Component({
  selector: 'tv-wrapper',
  template: '<div #slide class="will-change-transform"><ng-content /></div>',
  // Below the screen until it moves.
  styles: '.will-change-transform { transform: translateY(calc(100vh / var(--tv-zoom))); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TvWrapperComponent {
  /** Whether the list of the first turn has its first answer. */
  readonly isLoaded = input(true);
  /** Asked at the end of each turn, which begins anew meanwhile. */
  readonly canMoveOn = input<() => ObservableInput<boolean>>(() => [true]);

  private readonly service = inject(TvMainViewService);
  private readonly router = inject(Router);
  private readonly slide = viewChild.required<ElementRef<HTMLElement>>('slide');

  constructor() {
    inject(ActivatedRoute)
      .queryParamMap.pipe(
        filter((params) => !!params.get('fromTerminalTopDisplay')),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.service.fromTerminalTopDisplay.set(true));
    inject(TopDisplayService)
      .message.pipe(
        filter(({ data }) => belongsToOtherPage(data)),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.backToTopDisplay());
    // The next list has been drawn then.
    const turn$ = animationFrames().pipe(
      take(1),
      switchMap(() => this.pass()),
    );
    merge(toObservable(this.isLoaded).pipe(filter(Boolean)), timer(LONGEST_WAIT))
      .pipe(
        take(1),
        switchMap(() => turn$.pipe(repeat())),
        switchMap(() => this.canMoveOn()()),
        filter(Boolean),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.endTurn());
  }

  private pass(): Observable<void> {
    const slide = this.slide().nativeElement;
    const screen = slide.closest('.main-screen')!;
    return crawl(slide, { from: screen.clientHeight, to: () => -slide.offsetHeight, speed: SLIDE_SPEED });
  }

  private endTurn(): void {
    this.service.setNextTab();
    if (this.service.activeTab() === TvMainTab.Live && this.service.fromTerminalTopDisplay()) {
      this.backToTopDisplay();
    }
  }

  private backToTopDisplay(): void {
    void this.router.navigateByUrl('/br');
  }
}
