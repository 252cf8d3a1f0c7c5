/*
 * Holds the state of the parts of the system tab for the whole app and announces changes. Whenever
 * the bets change, the error of the events part is worked out again, and the systems part may
 * become the active one. States are replaced and not changed, so a list sent out earlier stays as
 * it was.
 */
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BetType } from '@modules/betslip/enums/bet-type.enum';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { TypeService } from '@modules/betslip/services/stakes/type.service';
import { Subject } from 'rxjs';
import { SystemsTab } from './systems-tab.enum';

export interface SystemsTabState {
  readonly id: SystemsTab;
  readonly name: keyof typeof SystemsTab;
  readonly active: boolean;
  readonly error: boolean;
}

/**
 * The order must follow the enum values, as getSystemsTabState uses the tab as an index: Bankers
 * is 2 and stands third.
 */
const TABS = [SystemsTab.Systems, SystemsTab.Events, SystemsTab.Bankers];

/** Which part of the system tab is active, and which has something wrong in it. */
@Injectable({ providedIn: 'root' })
export class SystemsTabService {
  private readonly bets = inject(BetsService);
  private readonly type = inject(TypeService);

  systemTabStates: readonly SystemsTabState[] = TABS.map((id) => ({
    id,
    name: SystemsTab[id] as SystemsTabState['name'],
    active: id === SystemsTab.Systems,
    error: false,
  }));
  activeSystemsTab = SystemsTab.Systems;
  readonly activeSystemsTabChanged = new Subject<SystemsTab>();
  readonly systemsTabStateChanged = new Subject<readonly SystemsTabState[]>();

  constructor() {
    this.bets.betsChanged.pipe(takeUntilDestroyed()).subscribe(() => {
      // Comes first so that a list sent out by setActiveSystemsTab has the new error in it. By
      // itself it sends nothing.
      this.checkForBetsError();
      if (this.type.checkMinNumberOfBetsExceed(BetType.System)) {
        this.setActiveSystemsTab(SystemsTab.Systems);
      }
    });
  }

  /**
   * Field and states are both updated before either subject emits, so subscribers find them in
   * agreement.
   */
  setActiveSystemsTab(tab: SystemsTab): true {
    this.activeSystemsTab = tab;
    this.setActive(tab);
    this.activeSystemsTabChanged.next(tab);
    this.systemsTabStateChanged.next(this.systemTabStates);
    return true;
  }

  getActiveSystemsTabState(): SystemsTabState {
    return this.getSystemsTabState(this.activeSystemsTab);
  }

  getSystemsTabState(tab: SystemsTab): SystemsTabState {
    return this.systemTabStates[tab]!;
  }

  /** At most one is active. */
  setActive(tab: SystemsTab, isActive = true): void {
    // With isActive false no part stays active, whichever tab is given.
    this.systemTabStates = this.systemTabStates.map((state) => ({ ...state, active: state.id === tab && isActive }));
  }

  setError(tab: SystemsTab, hasError = true): void {
    this.systemTabStates = this.systemTabStates.map((state) =>
      state.id === tab ? { ...state, error: hasError } : state,
    );
  }

  checkForBetsError(): void {
    this.setError(SystemsTab.Events, this.bets.hasBetsError());
  }
}
