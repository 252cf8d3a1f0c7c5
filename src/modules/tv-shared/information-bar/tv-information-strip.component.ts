import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  contentChild,
  ElementRef,
  input,
  TemplateRef,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { animationFrames, repeat, switchMap, take } from 'rxjs';
import { crawl } from '../crawl';

/** Pixels a second. */
const SLIDE_SPEED = 100;
/** So many results may leave the screen before the first one comes again. */
const FEW = 3;

/**
 * Results that pass to the left without end. How each of them looks says the template inside the element:
 *
 *     <tv-information-strip [entries]="matches()">
 *       <ng-template let-match>{{ match.participants.home }}</ng-template>
 *     </tv-information-strip>
 */
@Component({
  selector: 'tv-information-strip',
  imports: [NgTemplateOutlet],
  template: `
    <span class="footer-results"> Resultados: </span>
    <div class="tv-information-bar-wrapper">
      <div #strip class="will-change-transform footer-container">
        @for (copy of entries().length > few ? ['first', 'second'] : ['first']; track copy) {
          <ul
            class="tv-information-bar-items-container"
            [class.first]="copy === 'first'"
            [attr.aria-hidden]="copy === 'second' || null"
          >
            @for (entry of entries(); track entry.id) {
              <li class="tv-information-bar-item">
                <ng-container [ngTemplateOutlet]="item()" [ngTemplateOutletContext]="{ $implicit: entry }" />
              </li>
            }
          </ul>
        }
      </div>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TvInformationStripComponent {
  readonly entries = input.required<readonly { readonly id: number | string }[]>();

  protected readonly few = FEW;
  protected readonly item = contentChild.required(TemplateRef);
  private readonly strip = viewChild.required<ElementRef<HTMLElement>>('strip');

  constructor() {
    // The strip moves by one of its copies, which nobody sees jump back.
    animationFrames()
      .pipe(
        take(1),
        switchMap(() => {
          const strip = this.strip().nativeElement;
          const copy = strip.querySelector<HTMLElement>('.first')!;
          return crawl(strip, { axis: 'x', from: 0, to: () => -copy.offsetWidth, speed: SLIDE_SPEED });
        }),
        repeat(),
        takeUntilDestroyed(),
      )
      .subscribe();
  }
}
