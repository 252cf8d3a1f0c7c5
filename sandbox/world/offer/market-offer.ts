import { MarketJson, OfferStatusJson, SelectionJson } from '@modules/shared/models/offer-json';
import { Outlook } from '../games/game';
import { Outcome, SelectionPatch } from '../world';
import { MarketKind, Sides, marketGroups } from './market-kind';
import { nextOdds, oddsFor, rateOf } from './odds';
import { imbalanceOf, isDecided, isPossible, sharesOf } from './shares';

/** Where a kind stands among those of its sport. */
export interface KindPlace {
  readonly kind: MarketKind;
  readonly classId: number;
  readonly position: number;
  /** The column of the match lists that shows this kind. */
  readonly columnId: number | null;
}

/** One market of a match. Its record is a new one after every change. */
export class MarketOffer {
  record: MarketJson;
  /** How evenly the odds are spread: 0 for even chances. */
  imbalance = 0;

  /** All that the market has; its record leaves out those that are missing. */
  private selections: SelectionJson[] = [];
  private heldStatus: OfferStatusJson | null = null;
  /** Few markets have any. */
  private heldSelections?: Map<string, SelectionPatch>;

  constructor(
    readonly place: KindPlace,
    public line: number | null,
    ids: { readonly matchId: string; readonly marketId: string },
    private readonly sides: Sides,
  ) {
    const { kind } = place;
    this.record = {
      market_id: ids.marketId,
      match_id: ids.matchId,
      is_primary: place.columnId !== null && place.position === 1,
      primary_column: kind.lines ? null : place.columnId,
      markets_group: marketGroups[kind.group],
      markets_class_id: place.classId,
      name: typeof kind.name === 'string' ? kind.name : kind.name(sides),
      names: { en: kind.en },
      label: kind.label,
      position: place.position,
      line,
      fixed_stake: null,
      state: { status: 'open' },
      selections: [],
    };
  }

  /** Takes new odds and a new state; true when the record changed. */
  update(outlook: Outlook, isStopped: boolean): boolean {
    const { kind } = this.place;
    const chances = outlook[kind.subject];
    return this.price(chances ? sharesOf(kind, chances, this.line) : [], isStopped);
  }

  price(shares: readonly number[], isStopped: boolean): boolean {
    if (isDecided(shares)) {
      return this.hold('closed');
    }
    const isCertain = Math.max(...shares) > 0.985;
    const status = this.heldStatus ?? (isStopped || isCertain ? 'suspended' : 'open');
    return this.replace(status, isStopped ? this.selections : this.priced(shares));
  }

  /** By selection id. Stakes go back where nobody can have won, as after a draw that was not on offer. */
  outcomes(final: Outlook): [string, Outcome][] {
    const { kind } = this.place;
    const shares = sharesOf(kind, final[kind.subject] ?? [], this.line);
    const hasWinner = shares.some(isPossible);
    return this.selections.map(({ selection_id: id }, index) => [
      id,
      hasWinner ? (isPossible(shares[index] ?? 0) ? 'won' : 'lost') : 'returned',
    ]);
  }

  /** Keeps the market in this state, whatever its odds do. */
  hold(status: OfferStatusJson): boolean {
    this.heldStatus = status;
    return this.replace(status, this.selections);
  }

  /** Whether match lists show this line in the column of its kind. */
  setMain(isMain: boolean): boolean {
    const column = isMain ? this.place.columnId : null;
    if (this.record.primary_column === column) {
      return false;
    }
    this.record = { ...this.record, primary_column: column };
    return true;
  }

  /** Another line under the same id; the names of the selections follow, the odds with the next ones. */
  moveLine(line: number): void {
    this.line = line;
    this.record = { ...this.record, line };
    this.setSelections(
      this.selections.map((selection, index) => {
        const { name } = this.place.kind.selections[index] ?? selection;
        return { ...selection, name: this.nameOf(name) };
      }),
    );
  }

  /** A special offer, for one bet with at most this stake. */
  fixStake(stake: number | null): void {
    this.record = { ...this.record, fixed_stake: stake };
  }

  hasSelection(selectionId: string): boolean {
    return this.selections.some(({ selection_id: id }) => id === selectionId);
  }

  holdSelection(selectionId: string, patch: SelectionPatch): void {
    this.heldSelections ??= new Map<string, SelectionPatch>();
    this.heldSelections.set(selectionId, { ...this.heldSelections.get(selectionId), ...patch });
    this.setSelections(
      this.selections.map((selection) => (selection.selection_id === selectionId ? this.held(selection) : selection)),
    );
  }

  /** Moves one odd by a step, whatever it is worth. */
  moveOdds(index: number, isHigher: boolean): void {
    this.setSelections(
      this.selections.map((selection, place) =>
        place === index && selection.rate
          ? { ...selection, rate: rateOf(nextOdds(selection.rate.decimal, isHigher)) }
          : selection,
      ),
    );
  }

  private replace(status: OfferStatusJson, selections: SelectionJson[]): boolean {
    if (status === this.record.state.status && selections === this.selections) {
      return false;
    }
    this.setSelections(selections, { status });
    return true;
  }

  private setSelections(selections: SelectionJson[], state = this.record.state): void {
    const held = this.heldSelections;
    const offered = held ? selections.filter(({ selection_id: id }) => !held.get(id)?.missing) : selections;
    this.selections = selections;
    this.record = { ...this.record, state, selections: offered };
  }

  /** The same list when no odds changed. */
  private priced(shares: readonly number[]): SelectionJson[] {
    const { selections: kinds, margin = 0.06, winners = 1, longestOdds = 251 } = this.place.kind;
    const sum = shares.reduce((all, share) => all + share, 0);
    this.imbalance = imbalanceOf(shares);
    const former = this.selections;
    const number = this.record.market_id.slice(this.record.market_id.indexOf(':') + 1);
    let isChanged = former.length === 0;
    const selections = kinds.map((selectionKind, index) => {
      const share = shares[index] as number;
      const odds = rateOf(oddsFor((share / sum) * winners, margin, longestOdds));
      const before = former[index];
      const selection = this.held({
        selection_id: before?.selection_id ?? `${number}-${index + 1}`,
        name: before?.name ?? this.nameOf(selectionKind.name),
        order: index + 1,
        status: isPossible(share) ? 'open' : 'closed',
        rate: isPossible(share) ? odds : (before?.rate ?? odds),
      });
      if (before && before.status === selection.status && before.rate === selection.rate) {
        return before;
      }
      isChanged = true;
      return selection;
    });
    return isChanged ? selections : former;
  }

  private held(selection: SelectionJson): SelectionJson {
    const held = this.heldSelections?.get(selection.selection_id);
    return held
      ? {
          ...selection,
          status: held.status ?? selection.status,
          rate: held.decimal === undefined ? selection.rate : rateOf(held.decimal),
        }
      : selection;
  }

  private nameOf(name: string | ((sides: Sides, line: number) => string)): string {
    return typeof name === 'string' ? name : name(this.sides, this.line ?? 0);
  }
}
