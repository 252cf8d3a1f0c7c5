import { computed, effect, inject, linkedSignal } from '@angular/core';
import { PrimaryMarketTypesService } from '@modules/core/api/classic/primary-market-types.service';
import { Match } from '@modules/shared/models/match';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { getMarketSelectOptions, MarketSelectOption, OfferedColumn } from './market-select-option';
import { MarketSelectService } from './market-select.service';

interface Offer {
  readonly matches: readonly Match[];
  readonly options: readonly MarketSelectOption[];
  readonly key: string;
  /** The column that the device keeps. */
  readonly stored: number;
}

/** For a field of an element that shows matches: which of their markets it shows, and the way to choose another one. */
export class MarketChoice {
  private readonly types = inject(PrimaryMarketTypesService).types;
  private readonly service = inject(MarketSelectService);
  private readonly modalOutlet = inject(ModalOutletService);

  private readonly columns = computed(() => getMarketSelectOptions(this.matches()), { equal: hasSameColumns });
  readonly options = computed<readonly MarketSelectOption[]>(() =>
    this.columns().map((column) => ({ ...column, name: this.types().get(column.primaryColumn)?.name ?? '' })),
  );
  private readonly key = computed(() => {
    const columns = this.columns().map(({ primaryColumn }) => primaryColumn);
    // As devices have it stored.
    return `mmarket-select/0_${columns.join('_')}`;
  });
  private readonly offer = computed<Offer>(() => ({
    matches: this.matches(),
    options: this.options(),
    key: this.key(),
    stored: this.service.getSubjectStore(this.key())(),
  }));

  /** The market in force. Nothing while the matches have none. */
  readonly selected = linkedSignal<Offer, MarketSelectOption | undefined>({
    source: this.offer,
    computation: (offer, previous) =>
      (previous && keepShown(offer, previous.source, previous.value)) ??
      findColumn(offer.options, offer.stored) ??
      offer.options[0],
    equal: (a, b) => a?.primaryColumn === b?.primaryColumn && a?.name === b?.name && a?.id === b?.id,
  }).asReadonly();
  /** The captions of its odds, and whether its line stands before them. */
  readonly type = computed(() => this.types().get(this.selected()?.primaryColumn ?? NaN));

  constructor(private readonly matches: () => readonly Match[]) {
    effect(() => {
      const { key, stored } = this.offer();
      const shown = this.selected()?.primaryColumn;
      if (shown !== undefined && shown !== stored) {
        this.service.choose(key, shown);
      }
    });
  }

  openModal(): void {
    const choose = (column: number) => this.choose(column);
    this.service.currentParams.set({ marketSelectId: this.key(), options: this.options(), choose });
    void this.modalOutlet.open('market-select-modal');
  }

  /** Other matches may have come into the list while the sheet was open, with other markets. */
  private choose(column: number): void {
    if (findColumn(this.options(), column)) {
      this.service.choose(this.key(), column);
    }
  }
}

/** In a list that is on screen already, matches come and go. The odds under a finger stay those of the same market. */
function keepShown(
  { matches, options, key }: Offer,
  before: Offer,
  shown: MarketSelectOption | undefined,
): MarketSelectOption | undefined {
  if (key === before.key) {
    return undefined;
  }
  const ids = new Set(matches.map(({ id }) => id));
  return before.matches.some(({ id }) => ids.has(id)) ? findColumn(options, shown?.primaryColumn) : undefined;
}

function findColumn(
  options: readonly MarketSelectOption[],
  column: number | undefined,
): MarketSelectOption | undefined {
  return options.find(({ primaryColumn }) => primaryColumn === column);
}

function hasSameColumns(a: readonly OfferedColumn[], b: readonly OfferedColumn[]): boolean {
  return (
    a.length === b.length &&
    a.every(({ id, primaryColumn }, index) => id === b[index]!.id && primaryColumn === b[index]!.primaryColumn)
  );
}
