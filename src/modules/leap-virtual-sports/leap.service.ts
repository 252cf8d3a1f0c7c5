import { computed, inject, Injectable, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { TopDisplayAction } from '@modules/core/api/terminal/top-display/top-display-action';
import { TopDisplayService } from '@modules/core/api/terminal/top-display/top-display.service';
import { parseAddress } from '@modules/shared/helpers/address';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { askForEachUser } from '@modules/user-manager/ask-for-each-user';
import { GameFailure, GameFrame } from '@modules/user-manager/models/wallet-records';
import { UserQueries } from '@modules/shared/user/user-queries';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { WalletService } from '@modules/user-manager/services/wallet.service';
import { defer, map, Observable, of, Subject, take, tap } from 'rxjs';
import { readVirtualSports } from './cms-virtual-sport';
import { mapLeapLanguage } from './map-leap-language';
import { relayLeapMessage } from './relay-leap-message';

export interface LeapGame {
  readonly walletId: number;
  /** Whether the wallet is asked for the game's form for phones. */
  readonly isMobile: boolean;
  /** One half of it plays on the second screen. */
  readonly isOnBothScreens?: boolean;
}

/**
 * Runs one game of an outside provider at a time, for whoever is signed in: the wallet is asked for each of them anew,
 * and nothing is left for the next one.
 */
@Injectable({ providedIn: 'root' })
export class LeapService {
  private readonly cms = inject(CmsService);
  private readonly wallet = inject(WalletService);
  private readonly authorization = inject(AuthorizationService);
  private readonly topDisplay = inject(TopDisplayService);
  private readonly language = mapLeapLanguage(inject(EnvironmentHelper).config.locale);

  private readonly file = signal<unknown>(undefined);
  /** Undefined until the editors' file has come. */
  readonly virtualSportsList = computed(() => (this.file() === undefined ? undefined : readVirtualSports(this.file())));

  private openGame?: LeapGame;
  private readonly launched$ = new Subject<void>();
  private readonly answer = toSignal(
    askForEachUser(inject(UserQueries), () => defer(() => this.askWallet()), this.launched$),
  );
  /** The address of the open game, which holds the user's token. */
  readonly iframe = computed(() => {
    const answer = this.answer();
    return answer && 'iframeSrc' in answer ? withoutForcedMobile(answer.iframeSrc) : undefined;
  });
  /** What a terminal shows of it on its second screen. */
  readonly iframeTop = computed(() => {
    const answer = this.answer();
    return answer && 'iframeSrcTop' in answer ? answer.iframeSrcTop : undefined;
  });
  /** Why there is none. */
  readonly errorMessage = computed(() => {
    const answer = this.answer();
    return answer && 'error' in answer ? answer : undefined;
  });

  loadVirtualSportsList(): Observable<unknown> {
    return this.cms.virtualSportsList$.pipe(
      take(1),
      tap((file) => this.file.set(file ?? [])),
    );
  }

  /** Opens the game in place of the one before. Without one, nothing is open. */
  updateLeap(game?: LeapGame): void {
    if (this.iframe()) {
      // The game has moved the user's money, and nobody tells the app.
      this.authorization.intervalBalanceRequest();
    }
    this.openGame = game;
    this.launched$.next();
  }

  /** Asks for the open game once more. */
  retry(): void {
    this.launched$.next();
  }

  sendUpdateCssClassMessage(value: string, addClass: boolean): void {
    this.topDisplay.sendAction(TopDisplayAction.UPDATE_CSS_CLASS, { value, addClass });
  }

  /** Hands on what the game's half on this screen tells the other one. */
  sendLeapMessageToUpperScreen(event: MessageEvent): void {
    relayLeapMessage('upper', event, () => this.topDisplay.sendLeapMessageToUpperScreen(event));
  }

  private askWallet(): Observable<GameFrame | GameFailure | undefined> {
    if (!this.openGame) {
      return of(undefined);
    }
    const { walletId, isMobile, isOnBothScreens } = this.openGame;
    return this.wallet.getGame(walletId, this.language, true, isMobile).pipe(
      // An answer without an address is none.
      map((game) =>
        'error' in game || game.iframeSrc ? game : { status: 200, error: { errorMessage: '', status: '' } },
      ),
      map((game) => (isOnBothScreens && 'iframeSrc' in game ? this.share(game) : game)),
    );
  }

  /** The second screen gets its half, and the frame of this one the other half. */
  private share(game: GameFrame): GameFrame {
    this.topDisplay.sendAction(TopDisplayAction.START_LEAP_COMMUNICATION);
    this.topDisplay.sendAction(TopDisplayAction.IFRAME_SRC, { iframeSrc: `${game.iframeSrc}&terminal=1` });
    return { ...game, iframeSrc: `${game.iframeSrc}&terminal=2` };
  }
}

/** Else the provider would show the phone's form on every device. */
function withoutForcedMobile(address = ''): string {
  const url = parseAddress(address);
  if (!url?.searchParams.has('forceMobile')) {
    return address;
  }
  url.searchParams.delete('forceMobile');
  return url.href;
}
