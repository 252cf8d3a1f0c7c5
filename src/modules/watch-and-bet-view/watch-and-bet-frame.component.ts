import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  output,
  ViewEncapsulation,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { FastBetOutcomeComponent } from '@modules/betslip-compact/fast-bet-outcome.component';
import { PlaceBetQueueStatus } from '@modules/betslip/enums/place-bet-queue-status.enum';
import { BottomPlaceBetNotificationsUiHandler } from '@modules/bottom-place-bet-notifications/bottom-place-bet-notifications-ui-handler.service';
import { BodyClass } from '@modules/shared/directives/body-class';
import { StakePipe } from '@modules/shared/pipes/stake.pipe';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { PickedOddsComponent } from './picked-odds.component';
import { StreamKeypadComponent } from './stream-keypad.component';
import { WatchAndBetViewHelper } from './watch-and-bet-view-helper.service';
import { WatchAndBetViewUiHandler } from './watch-and-bet-view-ui-handler';

/**
 * The stream screen around a match, whose picture and markets are put into it:
 *
 *     <watch-and-bet-frame [hasMarkets]="markets().length > 0" (swipe)="openNeighbour($event)">
 *       <app-hls-video picture … />
 *       <markets-group … />
 *     </watch-and-bet-frame>
 */
@BodyClass(['open-tv-bet'])
@Component({
  selector: 'watch-and-bet-frame',
  imports: [FastBetOutcomeComponent, PickedOddsComponent, StakePipe, StreamKeypadComponent, ZvkIconComponent],
  templateUrl: './watch-and-bet-frame.component.html',
  styleUrl: './watch-and-bet-frame.component.scss',
  // The picture belongs to the host's view.
  encapsulation: ViewEncapsulation.None,
  // The pick and the keyboard change in place.
  changeDetection: ChangeDetectionStrategy.Default,
})
export class WatchAndBetFrameComponent {
  readonly hasMarkets = input(false);
  /** True for the next match, false for the one before. */
  readonly swipe = output<boolean>();

  protected readonly brandName = inject(EnvironmentHelper).environment.brandName;
  protected readonly helper = inject(WatchAndBetViewHelper);
  protected readonly uiHandler = inject(WatchAndBetViewUiHandler);
  protected readonly isMarketsVisible = toSignal(this.uiHandler.marketsVisible$);
  protected readonly isKeypadVisible = toSignal(this.helper.keypadVisible$);
  protected readonly isMuted = toSignal(this.uiHandler.muted$);

  private readonly inLine = toSignal(inject(BottomPlaceBetNotificationsUiHandler).inLine$);
  private readonly isBetPlacing = toSignal(this.helper.isBetPlacing$);
  /** A refusal is told by the keypad, unless its pick has gone. */
  protected readonly placement = computed(() => {
    const entry = this.inLine();
    const isRefused = entry?.status === PlaceBetQueueStatus.error;
    return this.isBetPlacing() || (isRefused && !this.isKeypadVisible()) ? entry : undefined;
  });

  constructor() {
    this.helper.initView();
    this.uiHandler.reset();
    inject(DestroyRef).onDestroy(() => this.helper.exit$.next(false));
  }

  protected handleSwipe(next: boolean): void {
    this.uiHandler.hideScrollIcon();
    this.swipe.emit(next);
  }
}
