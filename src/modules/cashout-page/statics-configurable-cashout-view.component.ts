/*
 * Shows a page of the headless content service with only one of its sliders, and puts a switch for
 * them among its blocks. The switch writes the active index, from which the blocks are computed
 * anew; the page itself comes from the base class and stays whole. So the other slider can be
 * brought back without loading again.
 */
import { ChangeDetectionStrategy, Component, computed, signal } from '@angular/core';
import { StaticsConfigurableStandardViewComponent } from '@modules/cms-headless/components/statics-configurable-standard-view/statics-configurable-standard-view.component';
import { StaticsConfigurableStandardViewUi } from '@modules/cms-headless/components/statics-configurable-standard-view/statics-configurable-standard-view.ui';
import { StaticsConfigurableStandardComponent } from '@modules/cms-headless/components/statics-configurable-standard/statics-configurable-standard.component';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { filterSliders, findFirstSliderIndex } from './filter-sliders';
import { StaticsConfigurableBoxSliderSwitchComponent } from './statics-configurable-box-slider-switch.component';

/** What cash-out is, from the headless content service: for the page, or for the phone app. */
@Component({
  selector: 'statics-configurable-cashout-view',
  imports: [LoadStateComponent, StaticsConfigurableBoxSliderSwitchComponent, StaticsConfigurableStandardComponent],
  template: `
    @if (page(); as page) {
      <statics-configurable-standard
        [cmsStaticsConfigurableContents]="contents()"
        [headerBackgroundImageUrl]="page.headerBackgroundImageUrl"
        [isLoggedIn]="isLoggedIn()"
        [ngContentAtIndex]="firstSliderIndex()"
        [staticsStandardKey]="key()"
      >
        <statics-configurable-box-slider-switch
          firstButtonTitle="on page"
          secondButtonTitle="in mobile app"
          [(activeSliderIndex)]="activeSliderIndex"
        />
      </statics-configurable-standard>
    }
    <load-state [content]="page()" />
  `,
  providers: [Loader, StaticsConfigurableStandardViewUi],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StaticsConfigurableCashoutViewComponent extends StaticsConfigurableStandardViewComponent {
  /**
   * Counts among the sliders only, not among all blocks. It starts with the first one, and the
   * switch changes it through its two-way binding.
   */
  protected readonly activeSliderIndex = signal(0);
  /**
   * An empty list while there is no page. On a page of one text and one slider, the second choice
   * leaves just the text: the slider's index 1 is then past the end, and the minimum below moves
   * the switch to 0. Without a slider the index stays -1.
   */
  protected readonly contents = computed(() => filterSliders(this.page()?.content ?? [], this.activeSliderIndex()));
  /** A choice that leaves nothing behind the switch can be taken back. */
  protected readonly firstSliderIndex = computed(() =>
    Math.min(findFirstSliderIndex(this.page()?.content ?? []), this.contents().length - 1),
  );
}
