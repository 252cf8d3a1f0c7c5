import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { environment } from '@environments';
import { MobileGuardService } from '@modules/core/device/mobile-guard.service';
import { EsportSoonV2Component } from '@modules/esport-soon/esport-soon-v2.component';
import { announceMatchesList } from '@modules/matches-container/engine/announce-matches-list';
import { EsportStreamV2Component } from '@modules/esport-stream/esport-stream-v2.component';

/** The page of the e-sport section: what can be watched now, and below it all that can be bet on. */
@Component({
  selector: 'esport',
  imports: [EsportSoonV2Component, EsportStreamV2Component],
  template: `
    @if (!isMobileApp) {
      <esport-stream-v2 class="e-streams" />
    }
    <esport-soon-v2 class="sb-container sb-container-after-slider" [showTournamentButtons]="!isCmsHeadlessApiEnabled" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EsportComponent {
  protected readonly isMobileApp = inject(MobileGuardService).isMobileApp;
  protected readonly isCmsHeadlessApiEnabled = environment.cmsHeadlessApiEnabled;

  constructor() {
    announceMatchesList();
  }
}
