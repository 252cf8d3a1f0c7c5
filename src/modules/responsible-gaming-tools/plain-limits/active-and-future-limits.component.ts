import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { LoadProgress } from '@modules/shared/load-failed/load-progress';
import { UtcDateIntoLocalTimezoneService } from '@modules/shared/services/converters/utc-date-into-local-timezone.service';
import { Subject, switchMap } from 'rxjs';
import { LIMIT_LABELS } from '../limit-labels';
import { ActiveAndFutureLimits, DatedLimit } from '../limits-answers';
import { ResponsibleGamingToolsService } from '../responsible-gaming-tools.service';

/** What holds and what will, of a player who has one limit a kind. It shows nothing until its screen wants it. */
@Component({
  selector: 'active-and-future-limits',
  imports: [LoadStateComponent],
  templateUrl: './active-and-future-limits.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ActiveAndFutureLimitsComponent {
  private readonly tools = inject(ResponsibleGamingToolsService);
  private readonly dates = inject(UtcDateIntoLocalTimezoneService);
  private readonly wanted$ = new Subject<void>();

  /** The last ones stay while they are loaded again. */
  protected readonly limitsActiveAndFuture = signal<ActiveAndFutureLimits | undefined>(undefined);
  protected readonly tables = computed(() => {
    const { active, future } = this.limitsActiveAndFuture() ?? {};
    return active && future
      ? [
          {
            title: 'Limites Ativados',
            lastColumn: 'Utilizado',
            rows: active.map((limit) => ({ ...limit, amount: `${limit.amount ?? ''}/${limit.limit}` })),
            emptyText: 'Nenhum limite ativo.',
          },
          {
            title: 'Limites Futuros',
            lastColumn: 'Limite',
            rows: future.map((limit) => ({ ...limit, amount: limit.limit })),
            emptyText: 'Nenhum limite futuro.',
          },
        ]
      : [];
  });
  protected readonly loading = new LoadProgress();
  protected readonly isWanted = signal(false);
  protected readonly labels = LIMIT_LABELS;

  constructor() {
    this.wanted$
      .pipe(
        switchMap(() => this.loading.follow(this.tools.getActiveAndFutureLimits())),
        takeUntilDestroyed(inject(DestroyRef)),
      )
      .subscribe(({ active, future }) =>
        this.limitsActiveAndFuture.set({
          active: active.map(this.withLocalDates),
          future: future.map(this.withLocalDates),
        }),
      );
  }

  loadLimitsData(): void {
    this.isWanted.set(true);
    this.wanted$.next();
  }

  private readonly withLocalDates = <Limit extends DatedLimit>(limit: Limit): Limit => ({
    ...limit,
    startDate: this.localDate(limit.startDate),
    endDate: this.localDate(limit.endDate),
  });

  private localDate(date: DatedLimit['startDate']): DatedLimit['startDate'] {
    return date && this.dates.timezoneOffset !== 0 ? this.dates.utcFullDateStringIntoLocaleFullDateString(date) : date;
  }
}
