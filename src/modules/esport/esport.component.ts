import { ChangeDetectionStrategy, Component, computed, inject, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { environment } from '@environments';
import { LateCode } from '@modules/core/loading/late-code';
import { EsportSoonV2Component } from '@modules/esport-soon/esport-soon-v2.component';
import { EsportStreamV2Component } from '@modules/esport-stream/esport-stream-v2.component';
import { EsportStreamComponent } from '@modules/esport-stream/esport-stream.component';
import { announceMatchesList } from '@modules/matches-container/lists/announce-matches-list';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { map, timer } from 'rxjs';

/** So long the matches wait for the streams above them, which would push them away from under the user's finger. */
const STREAMS_TIME = 1000;

const streamsCode = new LateCode(() => import('@modules/esport-stream/esport-stream.component'));
const fullScreenCode = new LateCode(() => import('@modules/mobile-scenic-view/classic-mobile-scenic-view.component'));

/** The page of the e-sport section: what can be watched now, and below it all that can be bet on. */
@Component({
  selector: 'esport',
  imports: [EsportSoonV2Component, EsportStreamComponent, EsportStreamV2Component],
  template: `
    @if (!isMobileApp) {
      @if (isApi2Enabled) {
        <esport-stream-v2 #streams />
      } @else {
        @defer (when streamsCode.load()) {
          <esport-stream #streams (found)="loadFullScreen()" />
        }
      }
    }
    <esport-soon-v2
      class="sb-container sb-container-after-slider"
      [class.is-hidden]="isWaiting()"
      [showTournamentButtons]="!isCmsHeadlessApiEnabled"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EsportComponent {
  protected readonly streamsCode = streamsCode;
  protected readonly isMobileApp = inject(MobileGuardService).isMobileApp;
  protected readonly isApi2Enabled = environment.api2Enabled;
  protected readonly isCmsHeadlessApiEnabled = environment.cmsHeadlessApiEnabled;

  private readonly streams = viewChild<{ isSettled(): boolean }>('streams');
  private readonly hasWaited = toSignal(timer(STREAMS_TIME).pipe(map(() => true)));
  protected readonly isWaiting = computed(() => !this.isMobileApp && !this.hasWaited() && !this.streams()?.isSettled());

  constructor() {
    announceMatchesList();
  }

  /** Browsers grant the full screen only soon after a press: the page that takes it must be there by then. */
  protected loadFullScreen(): void {
    fullScreenCode.load();
  }
}
