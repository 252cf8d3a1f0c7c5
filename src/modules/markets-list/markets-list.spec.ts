import { ComponentFixture, TestBed } from '@angular/core/testing';
import { BetslipSelection } from '@modules/betslip/classes/betslip-selection';
import { BetslipService } from '@modules/betslip/services/betslip.service';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { ScenicViewContainer } from '@modules/shared/enums/scenic-view-container.enum';
import { SingleViewType } from '@modules/shared/enums/single-view-type.enum';
import { NearScreen } from '@modules/shared/helpers/near-screen';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { Participants } from '@modules/shared/models/participants';
import { Rate } from '@modules/shared/models/rate';
import { Selection } from '@modules/shared/models/selection';
import { SingleViewTypeService } from '@modules/shared/services/page/single-view-type.service';
import { provideRouterState } from '@store/router-state.providers';
import { FavouriteMarketsService } from './favourite-markets.service';
import { LinesOfRows } from './lines-of-rows.service';
import { ListsInTurn } from './lists-in-turn.service';
import { MarketItemComponent } from './market-item.component';
import { MarketsListComponent } from './markets-list.component';

const OPEN = { isVisible: true, isSuspended: false, isLive: true };
const match = new Match({ ...OPEN, id: 7, participants: new Participants('Avaí', 'Vitória'), sportsGroups: [] });

function market(id: number, label: string, odds: readonly number[], changes: Partial<Market> = {}): Market {
  const selections = odds.map((decimal, order) => {
    const name = `${changes.line ?? label}${'+-='[order]}`;
    return new Selection({ id: id * 10 + order, isSuspended: false, name, order, rate: new Rate({ decimal }) });
  });
  return new Market({ ...OPEN, id, matchId: 7, label, name: label, selections, ...changes });
}

const line = (id: number, odds: readonly number[], place: number, changes?: Partial<Market>) =>
  market(id, 'total', odds, { line: place, ...changes });
/** The second one is the most balanced. */
const lines = [line(1, [1.4, 2.9], 1.5), line(2, [1.85, 1.95], 2.5), line(3, [2.6, 1.5], 3.5)] as const;

beforeEach(() => {
  const nearScreen: Pick<NearScreen, 'watch'> = {
    watch: (_, tell) => {
      tell({ isIntersecting: true } as IntersectionObserverEntry);
      return () => undefined;
    },
  };
  TestBed.configureTestingModule({
    providers: [provideRouterState(), LinesOfRows, ListsInTurn, { provide: NearScreen, useValue: nearScreen }],
  });
});

describe('the markets of a match', () => {
  let fixture: ComponentFixture<MarketsListComponent>;
  const element = () => fixture.nativeElement as HTMLElement;

  async function show(markets: readonly Market[], inputs: { match?: Match; container?: ScenicViewContainer } = {}) {
    fixture ??= TestBed.createComponent(MarketsListComponent);
    Object.entries({ match, markets, ...inputs }).forEach(([name, value]) =>
      fixture.componentRef.setInput(name, value),
    );
    await fixture.whenStable();
    return shown();
  }

  /** For each row its odds; one with a slider is marked. */
  const shown = () =>
    [...element().querySelectorAll('markets-row')].map((row) => {
      const names = [...row.querySelectorAll('.market-entry:not(.is-hidden) .odds__name')].map(
        ({ textContent }) => textContent,
      );
      return (row.querySelector('markets-list-slider') ? '⟷ ' : '') + names.join(' ');
    });

  async function press(text: string): Promise<void> {
    [...element().querySelectorAll('button')].find(({ textContent }) => textContent.includes(text))!.click();
    await fixture.whenStable();
  }

  async function moveSlider(place: number): Promise<void> {
    const slider = element().querySelector<HTMLInputElement>('input')!;
    slider.value = String(place);
    slider.dispatchEvent(new Event('input'));
    await fixture.whenStable();
  }

  afterEach(() => (fixture = undefined!));

  it.each<[string, readonly Market[], readonly string[]]>([
    [
      'share a row by their label',
      [market(1, 'a', [2, 3]), market(2, 'b', [2, 3]), market(3, 'a', [4, 5])],
      ['⟷ a+ a-', 'b+ b-'],
    ],
    ['show the most balanced line', lines, ['⟷ 2.5+ 2.5-']],
    ['show the first of two such lines', [line(1, [2, 2], 1), line(2, [2, 2], 2)], ['⟷ 1+ 1-']],
    ['need no slider for one line', [line(1, [2, 2], 1)], ['1+ 1-']],
    ['need no slider without lines', [line(1, [2, 2], 0), line(2, [2, 2], 0)], ['0+ 0- 0+ 0-']],
    ['need no slider with three choices', [lines[0], line(4, [2, 3, 4], 2)], ['1.5+ 1.5- 2+ 2- 2=']],
    ['are left out when they belong to another match', [market(1, 'a', [2], { matchId: 8 })], ['']],
  ])('%s', async (_, markets, rows) => {
    expect(await show(markets)).toEqual(rows);
  });

  it('keep the chosen line for as long as its market is there', async () => {
    await show(lines);
    await moveSlider(2);
    expect(shown()).toEqual(['⟷ 3.5+ 3.5-']);
    const slider = element().querySelector('input');
    expect(await show([line(4, [2, 2], 0.5), ...lines])).toEqual(['⟷ 3.5+ 3.5-']);
    expect(await show([lines[1], lines[2]])).toEqual(['⟷ 3.5+ 3.5-']);
    expect([element().querySelector('input') === slider, slider!.value]).toEqual([true, '1']);
    const moved = line(3, [2.6, 1.5], 4.5);
    TestBed.inject(MatchesService).marketUpdater.next({ action: 'update', visibilityChanged: false, market: moved });
    expect(await show([lines[1], moved])).toEqual(['⟷ 4.5+ 4.5-']);
    expect(await show([lines[0], lines[1]])).toEqual(['⟷ 2.5+ 2.5-']);
  });

  it('stand in a list when the user wants to see all lines, until the next match', async () => {
    await show(lines);
    await press('exibir tudo');
    expect(shown()).toEqual(['1.5+ 1.5- 2.5+ 2.5- 3.5+ 3.5-']);
    expect(element().querySelectorAll('h2').length).toBe(1);
    await press('ocultar lista');
    expect(shown()).toEqual(['⟷ 2.5+ 2.5-']);
    await press('exibir tudo');
    const ofNext = lines.map((market) => new Market({ ...market, matchId: 8 }));
    expect(await show(ofNext, { match: new Match({ ...match, id: 8 }) })).toEqual(['⟷ 2.5+ 2.5-']);
  });

  it('are only the pinned ones while their container wants it so, but all beside other matches', async () => {
    const favourites = TestBed.inject(FavouriteMarketsService);
    const markets = [market(1, 'a', [2]), market(2, 'b', [2])];
    await show(markets);
    element().querySelector<HTMLElement>('[aria-label="Fixar b"]')!.click();
    favourites.firstContainerAllMarketLabelsChange$.next(['a', 'b']);
    favourites.setIsFirstContainerFavouritesView(true);
    expect(await show([...markets])).toEqual(['b+']);
    expect(await show(markets, { container: ScenicViewContainer.second })).toEqual(['a+', 'b+']);
    TestBed.inject(SingleViewTypeService).singleViewType = SingleViewType.multi;
    expect(await show([...markets], { container: ScenicViewContainer.first })).toEqual(['a+', 'b+']);
  });
});

it('each selection of an entry with several markets goes into the betslip with its own', async () => {
  const picked: BetslipSelection[] = [];
  TestBed.inject(BetslipService).addSelection.subscribe((selection) => picked.push(selection));
  const fixture = TestBed.createComponent(MarketItemComponent);
  const selections = lines.flatMap((ofLine) => ofLine.selections.map((selection) => ({ market: ofLine, selection })));
  Object.entries({ match, market: lines[0], selections }).forEach(([name, value]) =>
    fixture.componentRef.setInput(name, value),
  );
  await fixture.whenStable();
  const buttons = [...(fixture.nativeElement as HTMLElement).querySelectorAll<HTMLElement>('.odds')];
  buttons.at(-1)!.click();
  expect(buttons.length).toBe(6);
  expect(picked.map(({ market: { id, line }, selection }) => [id, line, selection.name])).toEqual([[3, 3.5, '3.5-']]);
});
