/*
 * Loads the pools and the currency separately and lists the pools under a headline for each day.
 * Neither resource depends on a signal, so both load when the component is created and don't
 * repeat by themselves. Until the currency is there, the tiles get an empty string.
 */
import { ChangeDetectionStrategy, Component, inject, resource } from '@angular/core';
import { formatDate } from '@modules/shared/helpers/date';
import { groupByDay } from './jackpot-rules';
import { JackpotTileComponent } from './jackpot-tile.component';
import { JackpotService } from './jackpot.service';

/** The pools, day by day. */
@Component({
  selector: 'jackpot-bets-choose',
  imports: [JackpotTileComponent],
  template: `
    <h1 class="page-title">Selecione a aposta abaixo</h1>
    <p class="page-note">Escolha o resultado. Escolha a aposta. Pague e ganhe.</p>
    @for (day of days.value(); track day.name) {
      <h2 class="sb-headline">
        <span class="sb-headline__title">{{ day.name }}</span>
      </h2>
      @for (jackpot of day.jackpots; track jackpot.id) {
        <jackpot-tile [currency]="currency.value() ?? ''" [jackpot]="jackpot" />
      }
    }
    <p class="page-note">swipe your finger to see all bets</p>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class JackpotBetsChooseComponent {
  private readonly service = inject(JackpotService);

  protected readonly currency = resource({ loader: () => this.service.getCurrency() });
  /**
   * The date is formatted here, once per load, and not on each rendering. The finished name is
   * also the key by which the template tracks the days, so two groups must not share one.
   */
  protected readonly days = resource({
    loader: async () =>
      groupByDay(await this.service.getJackpots()).map(({ dateFrom, jackpots }) => ({
        name: formatDate(dateFrom, 'EEEE (dd.MM.yyyy)'),
        jackpots,
      })),
  });
}
