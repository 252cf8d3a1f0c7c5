import { ChangeDetectionStrategy, Component, computed, effect, ElementRef, inject, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TvConferenceViewService } from '@modules/tv-shared/tv-conference-view.service';
import { TvCurrentSportInfoItemComponent } from './tv-current-sport-info-item.component';

/** With fewer sports the list tells enough by itself. */
const MIN_SPORTS = 4;
const ROLL: KeyframeAnimationOptions = { duration: 500, easing: 'ease-out' };

/**
 * The sports of the conference view. The one that is being read stands at a fixed line, and the menu rolls on with the
 * list. It is drawn three times, so that there are sports above the first one and below the last one too.
 */
@Component({
  selector: 'tv-current-sport-info',
  imports: [TvCurrentSportInfoItemComponent],
  template: `
    @if (isShown()) {
      <nav aria-label="esportes">
        <div #roll class="roll" [style.transform]="position()">
          @for (copy of copies; track copy) {
            <ul class="menu" [attr.aria-hidden]="copy !== 1 || null">
              @for (group of groups(); track group.id; let index = $index) {
                @let isActive = index === activeGroupIndex();
                <li
                  tv-current-sport-info-item
                  class="icon-state-toggle"
                  [class.is-active]="isActive"
                  [class.active-item]="isActive"
                  [class.active-item-icon]="isActive"
                  [class.sub-active-item]="canAddSubActiveItemCss(index)"
                  [group]="group"
                ></li>
              }
            </ul>
          }
        </div>
      </nav>
    }
  `,
  styleUrl: './tv-current-sport-info.component.scss',
  host: { '[class.is-shown]': 'isShown()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TvCurrentSportInfoComponent {
  private readonly service = inject(TvConferenceViewService);

  protected readonly copies = [0, 1, 2];
  protected readonly groups = this.service.groups;
  protected readonly activeGroupIndex = toSignal(this.service.activeGroupIndexChangedSubject$);
  protected readonly isShown = computed(
    () => this.groups().length >= MIN_SPORTS && this.activeGroupIndex() !== undefined,
  );
  /** Brings the active sport of the middle copy to the line. */
  protected readonly position = computed(() => {
    const { length } = this.groups();
    const above = length + (this.activeGroupIndex() ?? 0);
    return `translateY(${(-100 * above) / (this.copies.length * length)}%)`;
  });

  private readonly roll = viewChild<ElementRef<HTMLElement>>('roll');

  constructor() {
    effect(() => {
      this.position();
      this.rollOn(this.roll()?.nativeElement);
    });
  }

  /** The neighbours of the active sport, around the ends. */
  protected canAddSubActiveItemCss(index: number): boolean {
    const { length } = this.groups();
    const active = this.activeGroupIndex() ?? NaN;
    return [1, length - 1].includes((index - active + length) % length);
  }

  /** From where the sport before stood. */
  private rollOn(menu?: HTMLElement): void {
    const item = 100 / (this.copies.length * this.groups().length);
    menu?.animate({ translate: [`0 ${item}%`, '0 0'] }, ROLL);
  }
}
