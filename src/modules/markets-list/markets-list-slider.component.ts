import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { MarketListSliderService } from './market-list-slider.service';
import { MarketsLineSliderData } from './markets-line-slider-data';

export interface SliderMove {
  /** The place of the row in its list, where the host has given one. */
  readonly groupIndex: number | undefined;
  readonly currentLineIndex: number;
}

/** With so many lines a phone has no room for their names. */
const NUM_LINES_BREAKPOINT = 8;

/** Chooses one of the lines of a market. */
@Component({
  selector: 'markets-list-slider',
  template: `
    <div class="range-block" [class.is-simplyfied]="isSimplified()" [style.--place]="place()">
      <ol class="range-block__lines">
        @for (line of data().lines; track $index) {
          <li [class.is-active]="$index < current()" [class.is-current]="$index === current()">
            @if (!isMobile || !isSimplified() || $index === current()) {
              {{ line }}
            }
          </li>
        }
      </ol>
      <span class="range-block__progress"></span>
      <span class="range-block__thumb"></span>
      <input
        #range
        type="range"
        aria-label="linha"
        min="0"
        step="1"
        [max]="data().lines.length - 1"
        [value]="current()"
        [attr.aria-valuetext]="data().lines[current()]"
        (input)="move(range.valueAsNumber)"
        (pointerdown)="$event.stopPropagation()"
        (touchstart)="$event.stopPropagation()"
      />
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketsListSliderComponent {
  /** The host's own record: the slider moves its line. */
  readonly data = input.required<MarketsLineSliderData>();
  readonly index = input<number>();

  readonly updateSlider = output<SliderMove>();

  protected readonly isMobile = inject(MobileGuardService).isMobile;
  private readonly range = viewChild.required<ElementRef<HTMLInputElement>>('range');

  protected readonly current = linkedSignal(() => this.data().currentLineIndex);
  protected readonly isSimplified = computed(() => this.data().lines.length >= NUM_LINES_BREAKPOINT);
  /** From 0 to 1. */
  protected readonly place = computed(() => this.current() / Math.max(this.data().lines.length - 1, 1));

  constructor() {
    inject(MarketListSliderService)
      .shouldBeTriggered$.pipe(takeUntilDestroyed())
      .subscribe(() => this.setValue());
  }

  protected move(currentLineIndex: number): void {
    this.data().currentLineIndex = currentLineIndex;
    this.current.set(currentLineIndex);
    this.updateSlider.emit({ groupIndex: this.index(), currentLineIndex });
  }

  private setValue(): void {
    this.current.set(this.data().currentLineIndex);
    this.range().nativeElement.value = String(this.current());
  }
}
