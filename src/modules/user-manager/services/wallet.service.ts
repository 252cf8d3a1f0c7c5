/*
 * Builds the requests for games and bonuses and shapes their answers for the callers. Game
 * addresses come from one builder, lists go through `getPage`, and changes are posted as encoded
 * forms through `send`. Two calls turn a failure into a value: `getGame` into a failure record and
 * `dstGetSessionInfo` into null; elsewhere the error reaches the subscriber. The service keeps no
 * answers, so each subscription asks the server again.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { HttpUserManagerService } from '@modules/core/api/user-manager/http-user-manager.service';
import { walletApiAddresses } from '@modules/core/api/wallet-api-addresses';
import { readRefusal } from '@modules/shared/forms/read-refusal';
import { mapLang } from '@modules/shared/helpers/map-lang';
import { operatorNow } from '@modules/shared/helpers/operator-time';
import { UnderscoreToCamelCaseService } from '@modules/shared/services/converters/underscore-to-camel-case.service';
import { catchError, map, Observable, of } from 'rxjs';
import { BetOnActionConfig, BetOnActionRecord } from '../models/bet-on-action-config';
import { BonusQueueDirection } from '../models/bonus-status.enum';
import { isActiveBonus, isExpiredBonus } from '../models/given-bonus';
import { PageOf } from '../models/page-of';
import {
  DstSessionInfo,
  FreespinsPage,
  GameFailure,
  GameFrame,
  QueuedBonus,
  UserBonus,
  UserBonusPage,
} from '../models/wallet-records';

/** Either form, by provider. */
interface GameAnswer {
  /**
   * Where this is present it decides alone: the flat fields below are then ignored, even if it has
   * no `game_url`.
   */
  readonly config?: { readonly game_url?: string; readonly origin?: string };
  readonly iframe_src?: string;
  readonly iframe_src_top?: string;
  readonly origin?: string;
}

/** The client of the wallet API for games and bonuses. */
@Injectable({ providedIn: 'root' })
export class WalletService {
  private readonly http = inject(HttpUserManagerService);
  private readonly keys = inject(UnderscoreToCamelCaseService);
  /**
   * Put before the addresses without a separator, so the slash between them has to be part of one
   * of the two.
   */
  private readonly base = inject(EnvironmentHelper).environment.gatewaysUrl.walletApi;

  /**
   * The language passes through `mapLang` first: 230000 with `br` and both flags ends in
   * `230000/?lang=pt&as_json=1&is_mobile=1`.
   */
  getGameUrl(gameId: number | string, lang?: string, asJson = false, mobile = false): string {
    const language = lang ? `/?lang=${mapLang(lang)}` : '';
    return `${this.base}${walletApiAddresses.gameUrl}${gameId}${language}${asJson ? '&as_json=1' : ''}${mobile ? '&is_mobile=1' : ''}`;
  }

  /** Never fails: what went wrong comes as a record of its own. */
  getGame(gameId: number | string, lang?: string, asJson = false, mobile = false): Observable<GameFrame | GameFailure> {
    // `catchError` stands after `map`, so an error thrown while the frame is read also becomes a
    // failure record, then with status 0.
    return this.http.get<GameAnswer>(this.getGameUrl(gameId, lang, asJson, mobile)).pipe(
      map((answer) => readFrame(answer, mobile)),
      catchError((error: unknown) => of(readFailure(error))),
    );
  }

  getBetOnActionConfig(
    gameId: number | string,
    lang?: string,
    asJson = false,
    mobile = false,
  ): Observable<BetOnActionConfig> {
    // Only the `config` part of the answer is used. A failed request isn't caught here, so callers
    // need an error handler of their own.
    return this.http
      .get<{ readonly config: BetOnActionRecord }>(this.getGameUrl(gameId, lang, asJson, mobile))
      .pipe(map(({ config }) => BetOnActionConfig.fromJson(config)));
  }

  getBetslipGame(gameId: number | string, lang?: string, asJson = false): Observable<string> {
    // The answer stays unparsed text, also when `asJson` asks the server for JSON.
    return this.http.get(this.getGameUrl(gameId, lang, asJson), { loadingBar: true, responseType: 'text' });
  }

  getFreespinsQueue(page = 1): Observable<FreespinsPage> {
    return this.getPage(walletApiAddresses.krSpinsQueue, page);
  }

  getUserBonusQueue(page = 1): Observable<PageOf<QueuedBonus>> {
    return this.getPage(walletApiAddresses.bonusQueue, page);
  }

  /** With the server's own keys. */
  getMyBonuses(page = 1): Observable<PageOf<Readonly<Record<string, unknown>>>> {
    return this.getPage(walletApiAddresses.listBonuses, page);
  }

  /** `count` and the pages are those of all bonuses. */
  fetchActiveBonusList(page = 1): Observable<UserBonusPage> {
    return this.fetchBonuses(page, isActiveBonus);
  }

  fetchExpiredBonusList(page: number): Observable<UserBonusPage> {
    return this.fetchBonuses(page, isExpiredBonus);
  }

  reorderUserBonusQueueItem(direction: BonusQueueDirection, item: number): Observable<unknown> {
    return this.send(walletApiAddresses.reorderBonusQueueItem, { dir: direction, item });
  }

  cancelBonusQueue(item: number): Observable<unknown> {
    return this.send(walletApiAddresses.cancelBonusQueue, { item });
  }

  cancelBonus(item: number): Observable<unknown> {
    return this.send(walletApiAddresses.cancelBonus, { item });
  }

  /** Null when the request fails. */
  dstGetSessionInfo(): Observable<DstSessionInfo | null> {
    // A refusal such as 403 and a lost connection both end as null, so the caller can't tell them
    // apart.
    return this.http
      .get<DstSessionInfo>(this.base + walletApiAddresses.dstGetSessionInfoUrl)
      .pipe(catchError(() => of(null)));
  }

  /**
   * The choice is made here, within the one page that was fetched. A page may therefore come out
   * shorter than `paginateBy`, or empty while others still hold matching bonuses.
   */
  private fetchBonuses(page: number, belongs: (bonus: UserBonus, now: number) => boolean): Observable<UserBonusPage> {
    return this.getPage(walletApiAddresses.listBonuses, page).pipe(
      map((answer) => {
        // Renames the keys of `answer` itself, which is why the result isn't used. It has to run
        // before the lines below read the object under its new type.
        this.keys.toCamelCase(answer);
        const bonuses = answer as unknown as UserBonusPage;
        // Read once, so that all bonuses of the page are measured against the same moment.
        const now = operatorNow();
        // An answer without `results` gives an empty list; the other fields are passed on as they
        // came.
        return { ...bonuses, results: (bonuses.results ?? []).filter((bonus) => belongs(bonus, now)) };
      }),
    );
  }

  /**
   * `Entry` is merely what the caller declares: nothing here checks or converts the records.
   */
  private getPage<Entry>(address: string, page: number): Observable<PageOf<Entry>> {
    return this.http.get(this.base + address, { params: { page } });
  }

  private send(address: string, values: object): Observable<unknown> {
    return this.http.post(this.base + address, this.http.createUrlEncoding(values));
  }
}

function readFrame({ config, ...frame }: GameAnswer, mobile: boolean): GameFrame {
  // A missing address stays undefined instead of becoming text with a suffix. With `mobile`,
  // `g?a=1` becomes `g?a=1&mobileapp=1`.
  const address = config ? config.game_url : frame.iframe_src;
  const iframeSrc = address && mobile ? `${address}&mobileapp=1` : address;
  return config
    ? { iframeSrc, origin: config.origin }
    : { iframeSrc, iframeSrcTop: frame.iframe_src_top, origin: frame.origin };
}

/**
 * The two statuses differ: the outer one is the HTTP number, the inner one the server's own word,
 * such as 403 and `casino_game_blocked`. What isn't an HTTP error gets 0 outside and an empty text
 * inside.
 */
function readFailure(error: unknown): GameFailure {
  const { error: body, status = 0 } = error instanceof HttpErrorResponse ? error : {};
  return {
    error: { errorMessage: readRefusal(error).error_message ?? '', status: String(body?.status ?? '') },
    status,
  };
}
