import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  model,
  output,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MobileBottomModalService } from '@modules/mobile-bottom-modal/mobile-bottom-modal.service';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { Subject, take } from 'rxjs';
import { MarketChooserSection } from '../../engine/market-chooser-section.enum';
import { MatchesDataProvider } from '../../engine/matches-data-provider';
import { MatchesDataSelectors } from '../../selectors/matches-data-selectors';
import { createMarketChooserData, findColumn, isSameOffer, MarketChooserData } from './market-chooser-data';
import { MarketChooserMobileModalComponent } from './market-chooser-mobile-modal.component';
import { UsedMarketChooserController } from './used-market-chooser.controller';

/** Names the market whose odds a list shows, and lets the user choose another one in a sheet. */
@Component({
  selector: 'market-chooser',
  imports: [ZvkIconComponent],
  template: `
    <button
      type="button"
      class="markets-select__title"
      aria-haspopup="dialog"
      [class.has-one-option]="offer()?.data?.length === 1"
      [disabled]="!hasChoice()"
    >
      {{ shownColumn()?.name }}
    </button>
    @if (hasChoice()) {
      <zvk-icon class="sb-icon black sb-icon-chevron-down" name="chevron-down" />
    }
  `,
  host: { '(click)': 'showMarketModal()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketChooserComponent {
  readonly matches = input<readonly MatchApi2[] | null>();
  /** Lists set it, but the engine's own markets are read: they come only when one enters, leaves or moves. */
  readonly primaryMarkets = input<readonly MarketApi2[] | null>();
  /** Which of the offered columns is the first choice. */
  readonly columnIndex = input(0, { transform: (index: number | undefined) => index ?? 0 });
  readonly section = input<MarketChooserSection>();
  /** The id of the column that the user has chosen. It is shown whenever it is offered, else the first choice is. */
  readonly setPrimaryColum = model<number>();
  /** The id of each column that is newly shown, whoever has chosen it. */
  readonly primaryColumn = output<number>();
  /** How many columns are offered. */
  readonly maxMarketsLength = output<number>();

  private readonly bottomModal = inject(MobileBottomModalService);
  private readonly usedChoices = inject(UsedMarketChooserController);
  private readonly markets = toSignal(inject(MatchesDataSelectors).getPrimaryMarketsGroupByMatch(), {
    requireSync: true,
  });
  private readonly columns = toSignal(inject(MatchesDataProvider).getPrimaryColumnsConfig());

  /** An offer stays while the matches have no market in a column. */
  protected readonly offer = linkedSignal<MarketChooserData | undefined, MarketChooserData | undefined>({
    source: () =>
      createMarketChooserData(this.matches() ?? [], this.markets(), this.columns() ?? [], this.columnIndex()),
    computation: (offer, previous) => offer ?? previous?.value,
    equal: isSameOffer,
  });
  protected readonly shownColumn = computed(() => {
    const offer = this.offer();
    return offer && (findColumn(offer, this.setPrimaryColum()) ?? findColumn(offer, offer.defaultPrimaryColumn));
  });
  private readonly shownId = computed(() => this.shownColumn()?.id);
  protected readonly hasChoice = computed(() => (this.offer()?.data.length ?? 0) > 1);

  constructor() {
    effect(() => {
      const offer = this.offer();
      if (offer) {
        this.maxMarketsLength.emit(offer.data.length);
      }
    });
    effect(() => {
      const primaryColumn = this.shownId();
      if (primaryColumn) {
        this.usedChoices.update({ section: this.section(), primaryColumn, columnIndex: this.columnIndex() });
        this.primaryColumn.emit(primaryColumn);
      }
    });
  }

  protected showMarketModal(): void {
    const offer = this.offer();
    if (!offer || !this.hasChoice()) {
      return;
    }
    const primaryColumnChange$ = new Subject<number>();
    primaryColumnChange$.pipe(take(1)).subscribe((id) => this.setPrimaryColum.set(id));
    this.bottomModal.projectModal(MarketChooserMobileModalComponent, {
      marketChooserData: this.usedChoices.markUsed(offer, this.section()),
      marketChooserSelectedData: this.shownColumn(),
      primaryColumnChange$,
    });
  }
}
