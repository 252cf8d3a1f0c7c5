import { Directive, effect, inject, input, untracked } from '@angular/core';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { isObject } from '@modules/shared/helpers/pure-utils';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { BetOnActionConfig } from '@modules/user-manager/models/bet-on-action-config';

interface GameOptions {
  readonly baseUrl: string;
  readonly lang: string;
  readonly token: string | null;
  readonly currency: string | null;
  readonly contentElement: string;
  readonly scrollingElement: string;
  readonly isInitializedManually: boolean;
}

declare global {
  interface Window {
    /** Both come with the game's script. */
    startGame?: (options: GameOptions) => void;
    stopGame?: () => void;
  }
}

/** Runs the game in its element once the script has loaded, anew for each token and currency, until the element goes. */
@Directive({
  selector: '[betOnActionInitiator]',
  host: { '(window:message)': 'onShowLoginDialog($event)' },
})
export class BetOnActionInitiatorDirective {
  readonly config = input.required<BetOnActionConfig>();
  /** The element as the script finds it. */
  readonly containerId = input.required<string>();
  readonly apiToken = input.required<string | null>();
  readonly isScriptLoaded = input(false);

  private readonly settings = inject(BetslipSettingsService);
  private readonly navigation = inject(NavigationService);

  constructor() {
    effect((onCleanup) => {
      // The user's currency may come later than their token.
      const [token, currency] = [this.apiToken(), this.settings.getCurrency()];
      if (this.isScriptLoaded()) {
        untracked(() => this.startGame(token, currency));
        onCleanup(() => window.stopGame?.());
      }
    });
  }

  /** The game asks for a sign-in. */
  protected onShowLoginDialog({ data }: MessageEvent<unknown>): void {
    if (isObject(data) && data['event'] === 'show-login-dialog') {
      void this.navigation.navigateToLogin();
    }
  }

  private startGame(token: string | null, currency: string | null): void {
    const { url, lang } = this.config();
    window.startGame?.({
      baseUrl: url,
      lang,
      token,
      currency,
      contentElement: this.containerId(),
      scrollingElement: 'html',
      isInitializedManually: true,
    });
  }
}
