import { ChangeDetectionStrategy, Component, inject, input, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TimeFiltersService } from './time-filters.service';

interface HourTab {
  readonly hours: number;
  readonly label: string;
}

/** The tabs that narrow the first-generation lists to the next hours. */
@Component({
  selector: 'time-filters',
  template: `
    <div class="tab-bar">
      @for (tab of tabs; track tab.hours) {
        <button
          type="button"
          class="tab-bar__item"
          [class.is-active]="tab.hours === activeHour()"
          [attr.aria-pressed]="tab.hours === activeHour()"
          (click)="toggleHour(tab.hours)"
        >
          {{ tab.label }}
        </button>
      }
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TimeFiltersComponent {
  /** Pressing the active tab again takes the filter off. */
  readonly canTurnOffActive = input(true);
  /** At every press, also one that changes nothing. */
  readonly selectHour = output<null>();

  private readonly filters = inject(TimeFiltersService);

  readonly isHidden$ = this.filters.isHidden$;
  readonly activeHour = signal(0);
  readonly activeTv = signal(false);

  protected readonly tabs: readonly HourTab[] = [
    { hours: 0, label: 'todos' },
    { hours: 1, label: '1 hora' },
    { hours: 3, label: '3 horas' },
    { hours: 8, label: '8 horas' },
    { hours: 24, label: '24 horas' },
    { hours: 72, label: '3 D' },
  ];

  constructor() {
    this.setActives();
    this.filters.reset$.pipe(takeUntilDestroyed()).subscribe(() => this.setActives());
  }

  toggleHour(hours: number): void {
    const active = this.canTurnOffActive() && hours === this.activeHour() ? 0 : hours;
    if (active !== this.activeHour()) {
      this.activeHour.set(active);
      this.changeFilter();
    }
    this.selectHour.emit(null);
  }

  toggleTv(): void {
    this.activeTv.update((isActive) => !isActive);
    this.changeFilter();
  }

  private setActives(): void {
    this.activeHour.set(this.filters.hours);
    this.activeTv.set(this.filters.tv);
  }

  private changeFilter(): void {
    this.filters.changeFilter(this.activeHour(), this.activeTv());
  }
}
