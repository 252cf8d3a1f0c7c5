/*
 * Draws two buttons side by side and marks the one whose position equals the active index. A click
 * writes that position into a two-way model, so the parent hears of it and can also set it. What
 * the choice shows or hides is up to the parent.
 */
import { ChangeDetectionStrategy, Component, computed, input, model } from '@angular/core';

/** Chooses which of a page's two sliders is shown. */
@Component({
  selector: 'statics-configurable-box-slider-switch',
  template: `
    <div class="tab-bar">
      @for (title of titles(); track $index) {
        <button
          type="button"
          class="tab-bar__item"
          [attr.aria-pressed]="$index === activeSliderIndex()"
          [class.is-active]="$index === activeSliderIndex()"
          (click)="activeSliderIndex.set($index)"
        >
          {{ title }}
        </button>
      }
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StaticsConfigurableBoxSliderSwitchComponent {
  readonly firstButtonTitle = input.required<string>();
  readonly secondButtonTitle = input.required<string>();
  /**
   * 0 or 1 by the order of the titles. Any other number from the parent leaves both buttons
   * unmarked.
   */
  readonly activeSliderIndex = model(0);

  protected readonly titles = computed(() => [this.firstButtonTitle(), this.secondButtonTitle()]);
}
