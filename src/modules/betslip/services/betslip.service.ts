import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { EError } from '@modules/betslip-errors-list/betslip-error.enum';
import { ErrorsService } from '@modules/betslip-errors-list/errors.service';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { roundStake } from '@modules/shared/helpers/round-stake';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { BehaviorSubject, distinctUntilChanged, filter, map, skip, startWith, Subject } from 'rxjs';
import { decorateCurrency } from '../base/betslip-amounts';
import { BetslipBet } from '../classes/betslip-bet';
import { BetslipSelection } from '../classes/betslip-selection';
import { UserInputSource } from '../enums/user-input-source.enum';
import { BetTypeKey, StakeField, StoredStake } from '../models/betslip-storage-data';
import { SelectionsIds } from './picks/bets-list';
import { BetsService } from './picks/bets.service';
import { TypeCombiService } from './stakes/type-combi.service';
import { TypeSingleService } from './stakes/type-single.service';
import { TypeSystemService } from './stakes/type-system.service';
import { TypeService } from './stakes/type.service';
import { UserService } from './user.service';

const { BETSLIP_SETTINGS } = LocalStorageNamespace;
const EXTRA_BUTTONS_KEY = 'showMobileExtraButtons';

/** Takes the presses on odds: each puts its selection into the betslip, or takes it out again. */
@Injectable({ providedIn: 'root' })
export class BetslipService {
  private readonly bets = inject(BetsService);
  private readonly type = inject(TypeService);
  private readonly single = inject(TypeSingleService);
  private readonly combi = inject(TypeCombiService);
  private readonly system = inject(TypeSystemService);
  private readonly user = inject(UserService);
  private readonly errors = inject(ErrorsService);
  private readonly settings = inject(BetslipSettingsService);
  private readonly storage = inject(LocalStorageService);
  private readonly navigation = inject(NavigationService);

  /** Takes a selection in, or out when it is in already. */
  readonly addSelection = new Subject<BetslipSelection>();
  /** While false, `addSelection` does nothing: a fast bet is being placed. */
  allowNewSelection = true;
  /** The ids of the selections in the betslip, at each change of their number. */
  readonly changeSelection = new BehaviorSubject<SelectionsIds | null>(null);
  /** Opens and closes the options of the betslip. */
  readonly toggleMobileOptionsSubject = new Subject<boolean>();
  readonly toggleMobileCalculationsInfoModalSubject = new Subject<boolean>();
  showMobileExtraButtons =
    this.storage.getValue<boolean>(BETSLIP_SETTINGS, EXTRA_BUTTONS_KEY) ??
    (inject(MobileGuardService).isMobile || !!inject(EnvironmentHelper).config.traits.hasPhoneBetslip);
  /** The stake of a link, or of a placed bet that was copied. It stays until another one comes. */
  queryParamStake?: number;

  constructor() {
    this.addSelection
      .pipe(
        filter(() => this.allowNewSelection),
        takeUntilDestroyed(),
      )
      .subscribe((selection) => {
        if (this.addNewSelection(selection)) {
          this.fillInStake();
        }
      });
    this.bets.betsChanged
      .pipe(
        map(({ bets }) => bets.length),
        startWith(0),
        distinctUntilChanged(),
        skip(1),
        takeUntilDestroyed(),
      )
      .subscribe((count) => {
        this.changeSelection.next({ ...this.bets.selectionsIds });
        if (count === 0) {
          this.resetTotalStake();
        }
      });
  }

  get currency(): string {
    return this.settings.currency();
  }

  getBets(): readonly BetslipBet[] {
    return this.bets.getAllBets();
  }

  getSelectionsIds(): SelectionsIds {
    return this.bets.selectionsIds;
  }

  /** True when a bet was added, false when it was refused; nothing when the selection went out or can't be chosen. */
  addNewSelection(selection: BetslipSelection): boolean | undefined {
    const bet = this.createNewBetFromBetslipSelection(selection);
    return this.bets.checkIfSuspendedOrNotVisible(bet) ? undefined : this.addNewBet(bet);
  }

  createNewBetFromBetslipSelection(
    { selection, market, match, isApi2, fromVo4 }: BetslipSelection,
    isBanker = false,
  ): BetslipBet {
    return {
      selection: { ...selection },
      market: { ...market },
      match: { ...match },
      isBanker,
      isActive: true,
      isSuspendedOrNotVisible: false,
      stake: 0,
      errors: [],
      isApi2,
      fromVo4,
    };
  }

  addNewBet(bet: BetslipBet): boolean | undefined {
    if (this.bets.deleteBetId(bet.selection.id)) {
      return undefined;
    }
    if (this.bets.getNumberOfActiveBets() >= this.type.getActiveTypeState().maxNumberOfBets) {
      this.errors.showError(EError.MaximumSelectionsNumber, true);
      return false;
    }
    return this.bets.addNewBet({ ...bet, stake: this.single.stakePerBet });
  }

  /** Until the user has typed a stake, that of the operator's settings stands in the field. */
  setSuggestedBetAmount(): void {
    if (!this.user.getLocalChange().touched?.['type-single']) {
      const amount = this.settings.getSuggestedBetAmount();
      this.single.copyTotalStake(amount);
      this.single.setTotalStakeToLocalStorage(amount);
      this.user.registerUserInputInLocalStorage('type-single', 'totalStake', amount, UserInputSource.app);
    }
  }

  /**
   * The stake that picks have brought along. It holds for those that come later, too. Without a real amount they get the
   * suggested one.
   */
  takeStake(stake: number, isForCombination: boolean): void {
    const amount = roundStake(stake);
    const isAmount = amount > 0 && Number.isFinite(amount);
    this.queryParamStake = isAmount ? amount : undefined;
    if (isAmount) {
      this.single.copyTotalStake(amount);
      this.single.setTotalStakeToLocalStorage(amount);
      this.user.registerUserInputInLocalStorage('type-single', 'totalStake', amount, UserInputSource.app);
      if (isForCombination) {
        this.combi.copyTotalStake(amount);
        this.user.registerUserInputInLocalStorage('type-combi', 'totalStake', amount, UserInputSource.app);
      }
    }
  }

  resetTotalStake(): void {
    [this.single, this.combi, this.system].forEach((type) => type.setNewTotalStake(0));
  }

  /** Sets the highest stake that the server allows. */
  onBetMax(): void {
    if (this.checkIfLoggedIn()) {
      this.registerUserInputInLocalStorage('type-single', 'stake', 0);
      this.type.activeService.onBetMax();
    }
  }

  /** Leads to the sign-in if nobody is signed in. */
  checkIfLoggedIn(): boolean {
    if (!this.user.logged && this.navigation.checkIfShowLoginModal()) {
      void this.navigation.navigateToLogin();
    }
    return this.user.logged;
  }

  /** The amount alone, with two decimals, also where a currency stands behind it. */
  undecorateCurrency(value: StoredStake): string {
    return decorateCurrency(parseFloat(String(value)));
  }

  /** Remembers what was typed last, so that the other stakes follow it. */
  registerUserInputInLocalStorage(
    type: BetTypeKey,
    field: StakeField,
    value: StoredStake = 0,
    source = UserInputSource.user,
  ): void {
    this.user.registerUserInputInLocalStorage(type, field, this.undecorateCurrency(value), source);
  }

  changeShowMobileExtraButtons(isShown: boolean): void {
    this.showMobileExtraButtons = isShown;
    this.storage.setValue(BETSLIP_SETTINGS, EXTRA_BUTTONS_KEY, isShown);
  }

  private fillInStake(): void {
    if (this.queryParamStake) {
      this.user.registerUserInputInLocalStorage('type-combi', 'totalStake', this.queryParamStake, UserInputSource.app);
      this.single.copyTotalStake(this.queryParamStake);
      this.combi.copyTotalStake(this.queryParamStake);
    } else {
      this.setSuggestedBetAmount();
    }
  }
}
