import { ChangeDetectionStrategy, Component, effect, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { HlsVideoComponent } from '@modules/hls-video/hls-video.component';
import { MarketsGroupComponent } from '@modules/markets-list/markets-group.component';
import { VisualizationType } from '@modules/shared/enums/visualization-type.enum';
import { SingleMatchViewService } from '@modules/shared/services/navigation/single-match-view.service';
import { DepositFundsModalComponent } from '@modules/single-match-view/deposit-funds-modal.component';
import { provideSingleMatch, SingleMatchStore } from '@modules/single-match-view/single-match-store';
import { MissingStreamComponent } from './missing-stream.component';
import { WatchAndBetFrameComponent } from './watch-and-bet-frame.component';
import { WatchAndBetViewHelper } from './watch-and-bet-view-helper.service';
import { WatchAndBetViewUiHandler } from './watch-and-bet-view-ui-handler';
import { WatchAndBetViewUpdater } from './watch-and-bet-view-updater';

/** The stream screen of the first-generation offer. A swipe leads to another match at the same address. */
@Component({
  selector: 'watch-and-bet-view',
  imports: [
    DepositFundsModalComponent,
    HlsVideoComponent,
    LoadStateComponent,
    MarketsGroupComponent,
    MissingStreamComponent,
    WatchAndBetFrameComponent,
  ],
  template: `
    <watch-and-bet-frame [hasMarkets]="store.marketsGroups().length > 0" (swipe)="openNeighbour($event)">
      <ng-container ngProjectAs="[picture]">
        @if (store.pictures.stream(); as stream) {
          <app-hls-video [src]="stream.streamUrl" [muted]="isMuted()" [controls]="false" />
        } @else if (!store.match()) {
          <load-state
            emptyText="Desculpa, a oferta está indisponível no momento"
            [content]="store.isGone() ? [] : undefined"
          />
        } @else if (store.pictures.missingStream(); as reason) {
          <missing-stream [reason]="reason" />
        }
      </ng-container>
      @if (isMarketsVisible() && store.match(); as match) {
        @for (entry of store.marketsGroups(); track entry.group.id) {
          <markets-group [match]="match" [group]="entry.group" [markets]="entry.markets" />
        }
      }
    </watch-and-bet-frame>
    <deposit-funds-modal />
  `,
  providers: [provideSingleMatch(), WatchAndBetViewUiHandler, WatchAndBetViewUpdater],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WatchAndBetViewComponent {
  private readonly helper = inject(WatchAndBetViewHelper);
  private readonly uiHandler = inject(WatchAndBetViewUiHandler);
  private readonly updater = inject(WatchAndBetViewUpdater);
  protected readonly store = inject(SingleMatchStore);

  private readonly matchId = signal<number | string>(Number(inject(ActivatedRoute).snapshot.params['id']));
  protected readonly isMarketsVisible = toSignal(this.uiHandler.marketsVisible$);
  protected readonly isMuted = toSignal(this.uiHandler.muted$);

  constructor() {
    // A coming match would begin with its statistics when the screen is opened by its address.
    inject(SingleMatchViewService).selectedVisualizationType$.next(VisualizationType.tvStream);
    this.store.follow(this.matchId);
    this.updater.init();
    effect(() => {
      this.helper.currentMatch = this.store.match() ?? this.helper.currentMatch;
    });
  }

  protected openNeighbour(next: boolean): void {
    const neighbour = this.updater.findAnotherMatchWithStream(this.matchId(), next);
    if (neighbour) {
      // Nobody bets on a match that has left the screen.
      this.helper.clearBet();
      this.matchId.set(neighbour.id);
    }
  }
}
