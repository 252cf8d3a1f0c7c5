/*
 * Joins the strip and the two halves into one page. The selection and the full screen state live
 * in ScenicViewService; this component derives from them how many halves are filled and tells the
 * betslip's panel when a match takes the page. Escape leaves full screen unless something lies on
 * top, and the destruction of the page resets both.
 */
import { ChangeDetectionStrategy, Component, computed, DestroyRef, DOCUMENT, effect, inject } from '@angular/core';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { ScenicViewService } from '@modules/main-site-container/scenic-view.service';
import { announceMatchesList } from '@modules/matches-container/lists/announce-matches-list';
import { BodyClass } from '@modules/shared/directives/body-class';
import { ScenicViewContainer } from '@modules/shared/enums/scenic-view-container.enum';
import { NoContentComponent } from '@modules/shared/preloader/no-content.component';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { ScenicSingleMatchViewComponent } from './scenic-single-match-view.component';
import { ScenicViewListComponent } from './scenic-view-list.component';

/** Up to two live matches side by side, chosen from a strip above them. Either of them can cover the full page. */
@BodyClass(['scenic-view'])
@Component({
  selector: 'scenic-view',
  imports: [NoContentComponent, ScenicSingleMatchViewComponent, ScenicViewListComponent],
  templateUrl: './scenic-view.component.html',
  styleUrl: './scenic-view.component.scss',
  host: { '(document:keydown.escape)': 'leaveFullScreen()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScenicViewComponent {
  protected readonly scenicView = inject(ScenicViewService);
  private readonly panel = inject(ToggleService);
  private readonly modalOutlet = inject(ModalOutletService);

  protected readonly containers = Object.values(ScenicViewContainer);
  /**
   * The containers that hold a match. With exactly one of them filled, both flags below are false.
   */
  private readonly selected = computed(() =>
    this.containers.filter((container) => this.scenicView.selectedMatch(container)()),
  );
  /**
   * Measured against the enum, so a further container would have to be filled as well.
   */
  protected readonly areBothSelected = computed(() => this.selected().length === this.containers.length);
  protected readonly isNoneSelected = computed(() => this.selected().length === 0);

  constructor() {
    announceMatchesList();
    // Done once on creation; the class is not put back when the page is left.
    inject(DOCUMENT).body.classList.remove('open-tv');
    // The betslip covers a full page on demand, as on a phone.
    effect(() => this.panel.pageTakesScreen.set(this.scenicView.isFullScreen));
    // The effect ends with the component and would leave its last value behind. Without this
    // reset, a page left in full screen would go on claiming the screen on the next one.
    inject(DestroyRef).onDestroy(() => {
      this.panel.pageTakesScreen.set(false);
      this.scenicView.endFullScreen();
    });
  }

  /** What covers the match closes first. */
  protected leaveFullScreen(): void {
    // The listener sits on the document, so the key also arrives when it was meant for a modal or
    // the open betslip. In that case full screen stays, and another press is needed to leave it.
    const isCovered = this.modalOutlet.isPageCovered() || this.panel.betslipActive;
    if (this.scenicView.isFullScreen && !isCovered) {
      this.scenicView.unsetScenicViewFullscreen();
    }
  }
}
