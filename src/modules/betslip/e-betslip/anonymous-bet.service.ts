/*
 * Loads a betslip by its number and puts it in place of the one in local storage.
 * handleAnonymousBet feeds a code into one stream: getBetslipCache fetches the payload, a lookup
 * adds markets or names depending on its form, and write stores the result and announces it. The
 * loaded betslip waits in load until betCheckSubject fires; check then compares it with what local
 * storage holds by that time and emits the differences on dataReadySubject. A check without a
 * waiting load reports nothing.
 */
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MarketsRepository } from '@modules/core/api-repository/markets-repository.service';
import { encodePathSegment } from '@modules/shared/helpers/encode-path-segment';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { catchError, EMPTY, map, Observable, of, Subject, switchMap, takeUntil } from 'rxjs';
import { BaseBetslipService } from '../base/base-betslip.service';
import { BetType } from '../enums/bet-type.enum';
import { BetslipStorageData, StoredBetslipBet } from '../models/betslip-storage-data';
import { BetsService } from '../services/picks/bets.service';
import { WithdrawnPicks } from '../services/picks/withdrawn-picks';
import { LoadedBetslipEvents } from '../services/loaded-betslip-events';
import { AnonymousBetDifferences, ChangedOdds, SelectionsLookupRow } from './anonymous-bet-differences';
import { LoadedBet, LoadedBetslip, readPayload } from './betslip-payload';

const { BETSLIP } = LocalStorageNamespace;
const NO_BETSLIP = readPayload('{}');

/** A loaded betslip, and what the offer has told of its selections. */
interface Load {
  readonly betslip: LoadedBetslip;
  /**
   * Stays empty for the JSON form, which is why only a text betslip can yield finished.
   */
  readonly rows: readonly SelectionsLookupRow[];
}

/** Names by the ids of markets and selections. */
type Names = ReadonlyMap<string, string>;

/** Puts a betslip that was stored under a number in place of the present one, and tells what has changed since. */
@Injectable({ providedIn: 'root' })
export class AnonymousBetService extends BaseBetslipService {
  private readonly bets = inject(BetsService);
  private readonly markets = inject(MarketsRepository);
  private readonly storage = inject(LocalStorageService);
  private readonly events = inject(LoadedBetslipEvents);
  private readonly withdrawn = inject(WithdrawnPicks);
  private readonly isApi2 = this.environment.api2Enabled;

  readonly dataReadySubject = new Subject<AnonymousBetDifferences>();
  /** A betslip could not be loaded, which leaves the present one as it is. */
  readonly failed$ = new Subject<unknown>();

  private readonly codes$ = new Subject<string>();
  /** What the restored betslip is to be compared with, once. */
  private load?: Load;

  constructor() {
    super();
    // switchMap drops a load that is still running when another code arrives, so the latest code
    // wins.
    this.codes$
      .pipe(
        switchMap((code) =>
          this.getBetslipCache(code).pipe(
            catchError((error: unknown) => {
              // Reached when the cache request or the lookup after it fails, since both run in
              // this inner stream. Storage is untouched at that point because write is the last
              // step.
              this.failed$.next(error);
              // Ends just this load. An error let through would end the subscription to codes$,
              // and later codes would do nothing.
              return EMPTY;
            }),
            // Whoever has opened a link meanwhile wants its picks.
            takeUntil(this.bets.replaced$),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe();
    this.events.betCheckSubject.pipe(takeUntilDestroyed()).subscribe(() => this.check());
  }

  /** Loads the betslip with this number. An unknown one changes nothing. */
  handleAnonymousBet(code: string): void {
    this.codes$.next(code);
  }

  /** How the betslip that the device holds differs from the loaded one. */
  getDifferences({ betslip, rows }: Load): AnonymousBetDifferences {
    // Read at the time of the check, so it reflects what has become of the bets since write stored
    // them.
    const now = this.storage.getValue<readonly StoredBetslipBet[]>(BETSLIP, 'bets') ?? [];
    const activeType = this.storage.getValue<BetType>(BETSLIP, 'activeType') ?? BetType.Single;
    // Each loaded bet with its stored counterpart, or with undefined when it is no longer there.
    const pairs = betslip.bets.map((bet) => [bet, findStored(now, bet)] as const);
    const rate = pairs.flatMap(([bet, stored]) => (stored ? compareOdds(bet, stored) : []));
    const finished = pairs
      .filter(([, stored]) => !stored)
      .flatMap(([bet]) => rows.find(({ event_id: id }) => String(id) === String(bet.matchId)) ?? [])
      .map(({ event_name, market_name }) => ({ event_name, market_name }));
    // count includes bets that couldn't be read or found. A text of three bets with one unknown
    // selection has count 3; if the other two are still stored, the difference is 2 - 3 = -1.
    const difference = now.length - betslip.count;
    return {
      ...(rate.length > 0 && { rate }),
      ...(finished.length > 0 && { finished }),
      ...(difference !== 0 && { selectionsLength: { before: betslip.count, after: now.length, difference } }),
      ...(betslip.activeType !== activeType && { activeType: { before: betslip.activeType, after: activeType } }),
      ...(betslip.bets.length === 0 && { noBets: true }),
    };
  }

  private getBetslipCache(code: string): Observable<unknown> {
    const address = `${this.betslipUrl}cache/${encodePathSegment(code)}`;
    return this.http.get<{ readonly payload?: unknown } | null>(address, { headers: this.headers }).pipe(
      map((answer) => (typeof answer?.payload === 'string' ? readPayload(answer.payload) : NO_BETSLIP)),
      switchMap((betslip) => (betslip.isText ? this.findMarkets(betslip) : this.findNames(betslip))),
    );
  }

  /** The text form knows only the selections. */
  private findMarkets(betslip: LoadedBetslip): Observable<void> {
    // Each bet takes its market and match from the row that lists its selection. A bet in no row
    // is dropped, but count stays as it was, so the loss still shows in selectionsLength.
    return this.getOddsSelections(betslip.bets.map(({ selectionId }) => selectionId)).pipe(
      map((rows) => {
        const bets = betslip.bets.flatMap((bet) => {
          // The strict comparison works because readTextBet has turned the id into a number, as
          // the rows have it.
          const row = rows.find(({ selections }) => selections.some(({ id }) => id === bet.selectionId));
          return row ? [{ ...bet, marketId: row.market_id, matchId: row.event_id }] : [];
        });
        this.write({ betslip: { ...betslip, bets }, rows });
      }),
    );
  }

  private getOddsSelections(ids: readonly LoadedBet['selectionId'][]): Observable<readonly SelectionsLookupRow[]> {
    const address = `${this.url}selections/?selections=${ids.join()}&with_closed=true`;
    // Without ids no request goes out; the empty list still emits once, so write runs.
    return ids.length > 0 ? this.http.get<readonly SelectionsLookupRow[]>(address, { headers: this.headers }) : of([]);
  }

  /** Whoever has stored the betslip may have written anything. The first generation names its records itself. */
  private findNames(betslip: LoadedBetslip): Observable<void> {
    const ids = betslip.bets.map(({ marketId }) => String(marketId));
    const markets$ = this.isApi2 && ids.length > 0 ? this.markets.getMarketsDescByIds(ids) : of([]);
    return markets$.pipe(
      map((markets) => {
        // Markets and their selections share one map; if an id occurs twice, the last name stays.
        const names = markets
          .flatMap((market) => [market, ...market.selections])
          .map(({ id, name }) => [id, name] as const);
        this.write({ betslip, rows: [] }, new Map(names));
      }),
    );
  }

  private write(load: Load, names: Names = new Map()): void {
    const { activeType, stakes, bets } = load.betslip;
    // Set before the events go out, so that a check set off by betLoadedSubject finds it.
    this.load = load;
    this.events.betReadySubject.next();
    // The new created time makes this a different betslip for MobileMultiBetslipService, which
    // tells betslips apart by it.
    this.storage.updateLocalStorage(BETSLIP, {
      activeType,
      ...stakes,
      created: Date.now(),
      bets: bets.map((bet) => this.toStoredBet(bet, names)),
    } satisfies BetslipStorageData);
    // Comes after the update, so whoever reads the storage on this event gets the new bets.
    this.events.betLoadedSubject.next();
  }

  /** The offer adds what is missing as soon as the bet comes back. */
  private toStoredBet({ odds, stake, isBanker, isActive, ...ids }: LoadedBet, names: Names): StoredBetslipBet {
    // marketId and matchId are present by now: readBet rejects a JSON bet without them, and
    // findMarkets adds them to text bets. The cast only satisfies the types; with isApi2 false the
    // ids are numbers at run time.
    const [selectionId, marketId, matchId] = [ids.selectionId, ids.marketId!, ids.matchId!].map((id) =>
      this.isApi2 ? String(id) : Number(id),
    ) as [string, string, string];
    const state = { isSuspended: false, isVisible: true };
    const match = { date: '', isLive: false, sportsGroups: [], stats: {}, participants: {} };
    return {
      stake,
      isBanker,
      isActive,
      isApi2: this.isApi2,
      isSuspendedOrNotVisible: false,
      selection: { id: selectionId, name: names.get(selectionId) ?? '', rate: { decimal: odds }, isSuspended: false },
      market: { id: marketId, name: names.get(marketId) ?? '', matchId, ...state },
      match: { id: matchId, ...match, ...state },
    };
  }

  private check(): void {
    // Taken out before comparing, so a later check without a new load neither reports again nor
    // clears withdrawn.
    const { load } = this;
    this.load = undefined;
    const differences = load && this.getDifferences(load);
    if (load) {
      // The differences tell of them.
      this.withdrawn.forget();
    }
    if (differences && Object.keys(differences).length > 0) {
      this.dataReadySubject.next(differences);
    }
  }
}

function findStored(bets: readonly StoredBetslipBet[], { selectionId }: LoadedBet): StoredBetslipBet | undefined {
  // Ids can be numbers on one side and strings on the other, so they are compared as text.
  return bets.find(({ selection }) => String(selection?.id) === String(selectionId));
}

function compareOdds({ odds: before }: LoadedBet, { selection, market, match }: StoredBetslipBet): ChangedOdds[] {
  const after = Number(selection?.rate.decimal);
  const { home = '', away = '' } = match?.participants ?? {};
  // Unchanged odds yield no entry, even when the bet is suspended. A move from 1.5 to 1.8 yields
  // one with increased true and decreased false.
  return after === before
    ? []
    : [
        {
          name: market?.name ?? '',
          participants: { home, away },
          before,
          after,
          isSuspended: [match, market, selection].some((record) => record?.isSuspended),
          increased: before < after,
          decreased: before > after,
        },
      ];
}
