import { inject, Injectable } from '@angular/core';
import { SettingsService } from '@modules/core/api/settings/settings.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import { Subject } from 'rxjs';
import { fixedJackpots } from './fixed-jackpots';
import { Jackpot, JackpotStake } from './jackpot';

/** The pools and the bets on them. No server takes such bets yet: nothing is sent. */
@Injectable({ providedIn: 'root' })
export class JackpotService {
  private readonly user = inject(UserQueries);
  private readonly settings = inject(SettingsService);

  /** The stake of each bet that counts as placed: the picks have done their work. */
  readonly betPlacedSubject = new Subject<JackpotStake>();

  getJackpots(): Promise<readonly Jackpot[]> {
    return Promise.resolve(fixedJackpots);
  }

  /** The first one for an id that none has. */
  async getJackpotById(id: string): Promise<Jackpot | undefined> {
    const jackpots = await this.getJackpots();
    return jackpots.find((jackpot) => jackpot.id === id) ?? jackpots[0];
  }

  /** The user's, or the one in which visitors see amounts. */
  async getCurrency(): Promise<string> {
    return this.user.currency.value ?? (await this.settings.getSettings()).betslip?.defaultCurrency ?? '';
  }

  placeBet(stake: JackpotStake): void {
    this.betPlacedSubject.next(stake);
  }
}
