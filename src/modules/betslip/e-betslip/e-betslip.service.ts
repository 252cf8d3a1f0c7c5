import { inject, Injectable } from '@angular/core';
import { readRefusal, Refusal } from '@modules/shared/forms/read-refusal';
import { operatorNow } from '@modules/shared/helpers/operator-time';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { defer, finalize, Observable, Subject } from 'rxjs';
import { BaseBetslipService } from '../base/base-betslip.service';
import { EBetslipFormat } from '../enums/e-betslip-format.enum';
import { BetslipStorageData } from '../models/betslip-storage-data';
import { BetsService } from '../services/picks/bets.service';
import { writeJsonPayload, writeTextPayload } from './betslip-payload';

/** The number under which a betslip was stored. The betslips gateway writes it as `cache_id`. */
export interface BetslipCacheAnswer {
  readonly id?: string;
  readonly cache_id?: string;
}

/** Stores the betslip, so that a shop can take it by its number. */
@Injectable({ providedIn: 'root' })
export class EBetslipService extends BaseBetslipService {
  private readonly bets = inject(BetsService);
  private readonly storage = inject(LocalStorageService);
  private readonly cacheUrl = `${this.betslipUrl}cache/`;

  readonly eBetslipPlacedSubject = new Subject<BetslipCacheAnswer>();
  /** What the server says of it; empty when it didn't answer. */
  readonly eBetslipRejectedSubject = new Subject<Refusal>();
  showProcessingModal = false;

  postBetslipCache(): Observable<BetslipCacheAnswer> {
    return defer(() => {
      this.bets.saveBetsToLocalStorage();
      const body = { ttl: this.calculateTTL(), payload: this.prepareStringData() };
      return this.http.post<BetslipCacheAnswer>(this.cacheUrl, body, { headers: this.headers, withCredentials: true });
    });
  }

  /** The dialogs tell how it ends. */
  postBetslipCacheWithModal(): void {
    if (this.showProcessingModal) {
      return;
    }
    this.showProcessingModal = true;
    this.postBetslipCache()
      .pipe(finalize(() => (this.showProcessingModal = false)))
      .subscribe({
        next: (answer) => this.eBetslipPlacedSubject.next(answer),
        error: (error: unknown) => this.eBetslipRejectedSubject.next(readRefusal(error)),
      });
  }

  private prepareStringData(): string {
    const section: BetslipStorageData = this.storage.getLocalStorage(LocalStorageNamespace.BETSLIP);
    return this.environment.eBetslipFormat === EBetslipFormat.STRING
      ? writeTextPayload(section)
      : writeJsonPayload(section);
  }

  /** In seconds until the last match begins; below 0 when it has begun. */
  private calculateTTL(): number {
    const starts = this.bets.getAllBets().map(({ match }) => Date.parse(match.date));
    return Math.trunc((Math.max(...starts) - operatorNow()) / 1000);
  }
}
