import { computed, Directive, inject, input } from '@angular/core';
import { formatDateUtc } from '@modules/shared/helpers/date';
import { BetBoosterService } from './bet-booster.service';

/** What the provider's element has to know of any match, and of who looks at it. */
@Directive({
  selector: 'betbooster-widget',
  host: {
    layout: '1',
    '[attr.home]': 'home()',
    '[attr.away]': 'away()',
    '[attr.originhome]': 'home()',
    '[attr.originaway]': 'away()',
    '[attr.date]': 'start()',
    '[attr.oddsformat]': 'booster.oddsFormat()',
    '[attr.userId]': 'booster.userId()',
    '[attr.apiKey]': 'booster.apiKey',
    '[attr.lang]': 'booster.lang',
  },
})
export class BoostedMatchDirective {
  /** The sides have the provider's names. */
  readonly home = input<string>();
  readonly away = input<string>();
  readonly date = input<string>();

  protected readonly booster = inject(BetBoosterService);
  protected readonly start = computed(() => formatDateUtc(this.date() ?? '', 'dd/MM/yyyy HH:mm'));

  constructor() {
    this.booster.loadScript();
  }
}
