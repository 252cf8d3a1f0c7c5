import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { OddsButtonsSettings } from '@modules/matches-container/widgets/odds-buttons/odds-buttons-settings';
import { OddsButtonsComponent } from '@modules/matches-container/widgets/odds-buttons/odds-buttons.component';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { MarketsLabelGroup } from './markets-label-group';
import { MatchMarketsViewSettings } from './match-markets-view-settings';
import { MatchMarketsViewUiHandler } from './match-markets-view-ui-handler';

/** The markets of one kind: their title and their odds. */
@Component({
  selector: 'match-markets-row',
  imports: [OddsButtonsComponent, ZvkIconComponent],
  templateUrl: './match-markets-row.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchMarketsRowComponent {
  readonly match = input.required<MatchApi2>();
  readonly matchSocket = input<MatchApi2>();
  readonly settings = input(new MatchMarketsViewSettings());
  readonly marketsGroup = input.required<MarketsLabelGroup>();

  protected readonly uiHandler = inject(MatchMarketsViewUiHandler);
  protected readonly firstMarket = computed(() => this.marketsGroup().markets[0]!);
  protected readonly oddsSettings = computed<OddsButtonsSettings>(() => ({
    type: this.settings().oddsButtonsType,
    isSelectionNameInside: true,
  }));
}
