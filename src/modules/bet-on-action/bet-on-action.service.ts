/*
 * Fetches the configuration of either game for the current user and tells whether the game may be
 * offered in the user's country. Each configuration is a stream that asks anew for another user or
 * after `retry()`. Failures travel as null values rather than errors, so the streams live on and
 * can be retried.
 */
import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { isTallTerminal } from '@modules/leap-virtual-sports/is-tall-terminal';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { CountryIsoShortcuts } from '@modules/shared/enums/country-iso-shortcuts.enum';
import { mapLang } from '@modules/shared/helpers/map-lang';
import { askForEachUser } from '@modules/user-manager/ask-for-each-user';
import { BetOnActionConfig } from '@modules/user-manager/models/bet-on-action-config';
import { UserQueries } from '@modules/shared/user/user-queries';
import { WalletService } from '@modules/user-manager/services/wallet.service';
import { catchError, defer, map, Observable, of, Subject } from 'rxjs';

/** The wallet's games: one for money, the other one free. */
const REAL_ID = 260000;
const FREE_TO_PLAY_ID = 260001;

declare global {
  interface Window {
    /** Read by the game's script. */
    BoaConfig?: { readonly isInitializedManually: boolean };
  }
}

@Injectable({ providedIn: 'root' })
export class BetOnActionService {
  private readonly wallet = inject(WalletService);
  private readonly mobileGuard = inject(MobileGuardService);
  private readonly user = inject(UserQueries);
  private readonly traits = inject(EnvironmentHelper).config.traits;
  /**
   * Must stand above the two configurations: fields are set in order, and `getConfig()` hands this
   * one on at once. Both streams listen to it, so one retry serves whichever is in use.
   */
  private readonly retried$ = new Subject<void>();

  readonly lang = mapLang(inject(EnvironmentHelper).config.locale);

  /** For whoever is signed in at the moment: undefined until it has come, null when it can't be had. */
  readonly betOnActionConfig$ = this.getConfig(REAL_ID);
  readonly betOnActionFTPConfig$ = this.getConfig(FREE_TO_PLAY_ID);

  /**
   * Only the UK can be refused, and only where the trait is set; any other country passes.
   */
  readonly isAvailable$ = this.user
    .getUserCountryIP()
    .pipe(map((country) => country !== CountryIsoShortcuts.UK || !this.traits.withholdsUkBetOnAction));

  /** Asks for the configurations once more. */
  retry(): void {
    this.retried$.next();
  }

  private getConfig(gameId: number): Observable<BetOnActionConfig | null | undefined> {
    const request = () => {
      // Set before the request, as the address of the script that reads it comes only with the
      // answer.
      window.BoaConfig = { isInitializedManually: true };
      const isMobile = this.mobileGuard.isMobile || isTallTerminal();
      // Caught inside the single request: an error further out would end the stream, and a later
      // retry would have nothing to restart.
      return this.wallet.getBetOnActionConfig(gameId, this.lang, true, isMobile).pipe(catchError(() => of(null)));
    };
    // `defer` runs the request afresh for each subscription, so the device is judged at the time
    // of asking.
    return askForEachUser(this.user, () => defer(request), this.retried$);
  }
}
