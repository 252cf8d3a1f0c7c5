import { inject, Injectable } from '@angular/core';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { BetType } from '@modules/betslip/enums/bet-type.enum';
import { BehaviorSubject, map, Subject } from 'rxjs';
import { BetslipErrorEntry } from './betslip-error-entry';
import { EError } from './betslip-error.enum';

const CLOSEABLE: ReadonlySet<EError> = new Set([
  EError.Conflict,
  EError.LiveBetsSystem,
  EError.MaximumSelectionsNumber,
  EError.MinimumSelectionsNumber,
  EError.RatesChanged,
  EError.StakeLimit,
  EError.LossLimitReached,
  EError.FixedStakeLowerTax,
  EError.FixedStakeBonus,
  EError.FixedStakeAlreadyPlaced,
  EError.FixedStakeMultiSingle,
]);

const OF_EACH_TYPE: ReadonlySet<EError> = new Set([EError.WinnigsLimitExceed, EError.LimitLowerThanMinimumStake]);

/** The notices of the betslip: whoever finds something to tell shows one here, and the screens follow. */
@Injectable({ providedIn: 'root' })
export class ErrorsService {
  private readonly settings = inject(BetslipSettingsService);

  /** The bet type whose notices stand in the panel. Written by the betslip. */
  activeType?: BetType;

  private readonly entries = createEntries();
  private readonly timers = new Map<string, ReturnType<typeof setTimeout>>();

  /** All notices, in the order in which they are shown, whenever one was shown or hidden. */
  readonly errorsChanged = new Subject<readonly BetslipErrorEntry[]>();
  readonly visibleErrorsChanged = this.errorsChanged.pipe(map((entries) => entries.filter(({ visible }) => visible)));
  readonly errorInvoked = new Subject<BetslipErrorEntry>();
  readonly errorHidden = new Subject<BetslipErrorEntry>();
  readonly isAnyErrorVisible$ = new BehaviorSubject(false);

  getErrors(): readonly BetslipErrorEntry[] {
    return this.entries;
  }

  getError(id: EError): BetslipErrorEntry {
    return this.entries.find((entry) => entry.id === id)!;
  }

  isAnyErrorVisible(): boolean {
    return this.entries.some(({ visible }) => visible);
  }

  isErrorVisible({ visible, showOnBetslipType }: BetslipErrorEntry, type: BetType): boolean {
    return visible || !!showOnBetslipType?.[type];
  }

  /** Whether the notice's line stands while that type is active. Two notices stand for each type by itself. */
  isLineShown(id: EError, type = this.activeType): boolean {
    const { visible, showOnBetslipType } = this.getError(id);
    return showOnBetslipType && type !== undefined ? !!showOnBetslipType[type] : visible;
  }

  isErrorCloseable(id: EError): boolean {
    return this.getError(id).closeable;
  }

  setVisibilityById(id: EError, visible: boolean, type?: BetType): void {
    const entry = this.getError(id);
    entry.visible = visible;
    if (entry.showOnBetslipType && type !== undefined) {
      entry.showOnBetslipType[type] = visible;
    }
    this.errorsChanged.next([...this.entries]);
    this.isAnyErrorVisible$.next(this.isAnyErrorVisible());
  }

  /** With `autoHide` the notice stays for its time, whatever hides it meanwhile without force. */
  showError(id: EError, autoHide = false, type?: BetType): void {
    this.setVisibilityById(id, true, type);
    if (autoHide) {
      const key = timerKey(id, type);
      this.stopTimer(key);
      const hide = () => {
        this.timers.delete(key);
        this.hideError(id, false, type);
      };
      this.timers.set(key, setTimeout(hide, this.settings.timers.error));
    }
    this.errorInvoked.next(this.getError(id));
  }

  hideError(id: EError, force = false, type?: BetType): void {
    const key = timerKey(id, type);
    if (this.timers.has(key) && !force) {
      return;
    }
    const entry = this.getError(id);
    if (entry.visible) {
      this.errorHidden.next(entry);
    }
    this.setVisibilityById(id, false, type);
    this.stopTimer(key);
  }

  hideErrorImmediately(id: EError, type?: BetType): void {
    this.stopTimer(timerKey(id, type));
    this.hideError(id, false, type);
  }

  /** A notice stands for as long as its reason holds; one that hides itself, for its time. */
  keep(id: EError, isDue: boolean, type?: BetType): void {
    if (isDue !== this.isLineShown(id, type)) {
      this[isDue ? 'showError' : 'hideError'](id, false, type);
    }
  }

  /** Notices that hide themselves stay until then. */
  hideAllErrors(): void {
    this.entries.forEach(({ id }) => this.hideError(id));
  }

  private stopTimer(key: string): void {
    clearTimeout(this.timers.get(key));
    this.timers.delete(key);
  }
}

function timerKey(id: EError, type: BetType | undefined): string {
  return `${id},${type}`;
}

/** In the order of the codes, but for the rules of a bonus, which stand beside its other notice. */
function createEntries(): readonly BetslipErrorEntry[] {
  const ids = Object.values(EError).filter((id): id is EError => typeof id === 'number');
  ids.splice(ids.indexOf(EError.BonusSettingsRestrictions), 1);
  ids.splice(ids.indexOf(EError.BonusFundsTooLow), 0, EError.BonusSettingsRestrictions);
  return ids.map((id) => ({
    id,
    closeable: CLOSEABLE.has(id),
    visible: false,
    ...(OF_EACH_TYPE.has(id) && { showOnBetslipType: {} }),
  }));
}
