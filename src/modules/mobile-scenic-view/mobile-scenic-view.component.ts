/*
 * Shows one stream, chosen by the id in the route from the list that `EsportStreams` provides, and
 * holds the screen for it. On creation the component claims the page, then watches for reasons to
 * leave: a stream that isn't in the list, a request from `ScenicService`, a missing fullscreen
 * lock or a phone held upright. While the betslip is open, the fullscreen view is given up and the
 * upright check pauses. Everything taken from the page or the screen is given back on destruction,
 * and leaving replaces the history entry.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  DOCUMENT,
  effect,
  inject,
  signal,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { EsportStreamEntry, streamIdOf } from '@modules/esport-stream/esport-stream-entry';
import { EsportStreamListComponent, STREAMS_OF_PAGE } from '@modules/esport-stream/esport-stream-list.component';
import { EsportStreamVisualizationMobileComponent } from '@modules/esport-stream/esport-stream-visualization-mobile.component';
import { EsportStreams } from '@modules/esport-stream/esport-streams';
import { ScenicService } from '@modules/scenic-view/scenic.service';
import { FullscreenService } from '@modules/shared/device/fullscreen.service';
import { OrientationService } from '@modules/shared/device/orientation.service';
import { BodyClass } from '@modules/shared/directives/body-class';
import { PreloaderComponent } from '@modules/shared/preloader/preloader.component';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { EsportService } from '@modules/shared/services/page/esport.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { distinctUntilChanged, EMPTY, filter, interval, merge, startWith, switchMap, take, tap } from 'rxjs';
import { exitAddress } from './exit-address';

/** In milliseconds. */
const ORIENTATION_CHECK_INTERVAL = 1500;

/**
 * The stream of a live e-sport match over the whole screen, with the phone on its side. It ends when the phone is turned
 * upright, except for the betslip, which covers it.
 */
@BodyClass(['esport', 'scenic-view-mode'])
@Component({
  selector: 'mobile-scenic-view',
  imports: [
    EsportStreamListComponent,
    EsportStreamVisualizationMobileComponent,
    LoadStateComponent,
    PreloaderComponent,
    ZvkIconComponent,
  ],
  templateUrl: './mobile-scenic-view.component.html',
  styleUrl: './mobile-scenic-view.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileScenicViewComponent {
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly destroyRef = inject(DestroyRef);
  private readonly scenic = inject(ScenicService);
  private readonly panel = inject(ToggleService);
  private readonly orientation = inject(OrientationService);
  private readonly esport = inject(EsportService);
  private readonly modalOutlet = inject(ModalOutletService);

  /**
   * With `requireSync`, the parameters have to be there on subscription, which a route's parameter
   * map guarantees; the signal then has no undefined state.
   */
  private readonly params = toSignal(this.route.paramMap, { requireSync: true });
  protected readonly streams = inject(EsportStreams).streams;
  /**
   * Undefined while the list is loading and also when it lacks the id; the effect in the
   * constructor tells the two apart.
   */
  protected readonly selectedStream = computed(() =>
    this.streams()?.find((stream) => streamIdOf(stream) === this.params().get('id')),
  );
  /**
   * The selection as a list of one or none.
   */
  protected readonly shownStreams = computed(() => [this.selectedStream()].filter((stream) => stream !== undefined));
  protected readonly loadedStream = signal<EsportStreamEntry | undefined>(undefined);
  /**
   * Compares the objects themselves, so a new entry for the same id counts as not loaded until it
   * has been set as well. It is also true while both are undefined.
   */
  protected readonly isStreamLoaded = computed(() => this.loadedStream() === this.selectedStream());
  protected readonly isChangeMatchVisible = toSignal(this.scenic.isChangeMatchVisible$, { requireSync: true });
  /**
   * Exactly `STREAMS_OF_PAGE` streams still fit on one page; a list that hasn't come counts as
   * empty.
   */
  protected readonly hasPages = computed(() => (this.streams()?.length ?? 0) > STREAMS_OF_PAGE);

  constructor() {
    this.takePage();
    // Waits for the list, then leaves for the start page if the stream isn't in it. It runs again
    // on a new list, so a stream that drops out later ends the view too.
    effect(() => {
      if (this.streams() && !this.selectedStream()) {
        this.open('/');
      }
    });
    this.scenic.exit$.pipe(takeUntilDestroyed()).subscribe(() => this.exit());
    // Without the lock the view can't hold the screen, so it is left at once.
    inject(FullscreenService)
      .isFullscreenLockAvailable$.pipe(takeUntilDestroyed())
      .subscribe((isAvailable) => (isAvailable ? this.takeScreen() : this.exit()));
  }

  protected onClickChangeMatch(): void {
    this.scenic.isChangeMatchVisible$.next(!this.isChangeMatchVisible());
  }

  protected movePages(pages: number): void {
    this.esport.onStreamsListArrowDirectionSubject$.next(pages);
  }

  /** All that stands around the picture is dark with it, and the betslip doesn't stand open beside it. */
  private takePage(): void {
    // Uses `inject`, so this method has to be called from the constructor.
    const { dataset } = inject(DOCUMENT).documentElement;
    dataset['surface'] = 'dark';
    this.panel.pageTakesScreen.set(true);
    // Both settings live outside the component and would otherwise stay on the next page.
    this.destroyRef.onDestroy(() => {
      delete dataset['surface'];
      this.panel.pageTakesScreen.set(false);
    });
  }

  /**
   * The betslip is used upright, so it gets the screen for as long as it is open. A dialog may be answered upright, too:
   * leaving the view would take it away.
   */
  private takeScreen(): void {
    // The first check comes after 1.5 seconds, not at once, so someone who opens the view upright
    // has that long to turn the phone. An open dialog only puts the exit off: the checks go on,
    // and the first one that finds the phone upright and the page uncovered leaves.
    const leaveWhenUpright$ = interval(ORIENTATION_CHECK_INTERVAL).pipe(
      filter(() => this.orientation.isPortrait && !this.modalOutlet.isPageCovered()),
      take(1),
      tap(() => this.exit()),
    );
    // Starts as if the betslip had just closed, which takes the screen right away. `switchMap`
    // drops the running check when the betslip opens and starts a new one when it closes, so the
    // 1.5 seconds begin again. Repeated values are skipped, or they would restart the wait.
    this.panel.toggleChange
      .pipe(
        startWith(false),
        distinctUntilChanged(),
        switchMap((isBetslipOpen) =>
          merge(this.scenic.toggle(!isBetslipOpen), isBetslipOpen ? EMPTY : leaveWhenUpright$),
        ),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe();
    // Needs a subscription of its own, because the one above ends with the component and couldn't
    // release the screen any more.
    this.destroyRef.onDestroy(() => this.scenic.toggle(false).subscribe());
  }

  private exit(): void {
    // For example, a source of "/br/e-sport/" leads to "/br/e-sport", and a missing one to "/br".
    this.open(exitAddress(this.route.snapshot.queryParamMap.get('source')));
  }

  /** The back button must not lead into the view again. */
  private open(address: string): void {
    void this.router.navigateByUrl(address, { replaceUrl: true });
  }
}
