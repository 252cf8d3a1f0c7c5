import { inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { BetslipTypes } from '@modules/shared/enums/betslip-types.enum';
import type { MyBet, MyBetStatus } from '@modules/shared/models/my-bet';
import { PayoutGrossNetTrehshold } from './payout-gross-net-trehshold.enum';
import { payoutOf } from './payout-of';

/** A printed coupon has less than a placed bet. */
type SummaryBet = Pick<MyBet, 'type'> & Partial<Pick<MyBet, 'bonusInfo'>>;

const RETURNED: readonly MyBetStatus[] = ['return', 'half lost', 'early cashout'];

/**
 * Which lines the summary of a placed bet has, and the amounts that no server tells. Each screen creates its own, as a
 * field, and takes from it the summary `of` a bet; or tells it several bets that were cashed out together.
 */
export class SummaryHelper {
  private betData?: Partial<MyBet> | null;
  private multiMyBetsData?: readonly MyBet[];

  constructor(private readonly hasCommission = inject(EnvironmentHelper).config.traits.hasCommission) {}

  /** Another one, for this bet alone: a `computed` may ask for it. */
  of(bet?: SummaryBet | null): SummaryHelper {
    const summary = new SummaryHelper(!!this.hasCommission);
    summary.setBetData(bet);
    return summary;
  }

  setBetData(bet?: SummaryBet | null): void {
    this.betData = bet;
  }

  /** Takes a newer version of the bet, if there is one. */
  updateBetData(bet?: SummaryBet | null): void {
    this.betData = bet ?? this.betData;
  }

  /** The first of them becomes the current bet. They stay when another bet is told. */
  setMultiMyBetsData(bets: readonly MyBet[]): void {
    this.multiMyBetsData = bets;
    this.betData = bets[0];
  }

  isSingle(): boolean {
    return this.betData?.type === BetslipTypes.single && this.betData.bets?.length === 1;
  }

  isMultiSingle(): boolean {
    return this.betData?.type === BetslipTypes.single && (this.betData.bets?.length ?? 0) > 1;
  }

  isCombi(): boolean {
    return this.betData?.type === BetslipTypes.combi;
  }

  isSystem(): boolean {
    return this.betData?.type === BetslipTypes.system;
  }

  isStatusOpen(): boolean {
    return this.betData?.status?.label === 'open';
  }

  isStatusWon(): boolean {
    return this.betData?.status?.label === 'won';
  }

  isStatusReturn(): boolean {
    return this.betData?.status?.label === 'return' && !this.isStatusHalfWon() && !this.isStatusHalfLost();
  }

  isStatusHalfWon(): boolean {
    return this.hasPick('half won');
  }

  isStatusHalfLost(): boolean {
    return this.hasPick('half lost');
  }

  get currency(): string | undefined {
    return this.betData?.currency;
  }

  get showStatus(): boolean {
    return !!this.betData;
  }

  get showTotalStake(): boolean {
    return !!this.betData;
  }

  get showTotalRate(): boolean {
    return this.isCombi();
  }

  get showStakeTax(): boolean {
    return (this.betData?.totalStake?.tax ?? 0) > 0;
  }

  get showPossPayout(): boolean {
    return this.isStatusOpen() && (this.isSingle() || this.isCombi());
  }

  get showMaxPossWin(): boolean {
    return this.isStatusOpen() && (this.isMultiSingle() || this.isSystem());
  }

  get showMinPossWin(): boolean {
    return this.showMaxPossWin;
  }

  get showTotalWin(): boolean {
    return this.isOfKnownKind() && this.hasWon() && !this.isStatusHalfLost();
  }

  get showTotalTaxWin(): boolean {
    const { gross = 0 } = this.betData?.payout ?? {};
    return gross >= PayoutGrossNetTrehshold.treshold && this.isOfKnownKind() && this.hasWon();
  }

  get showTotalReturn(): boolean {
    return this.isOfKnownKind() && (this.isStatusReturn() || this.isStatusHalfLost());
  }

  get showPayout(): boolean {
    return !!this.betData && !this.isStatusOpen();
  }

  get showBonus(): boolean {
    return !!this.betData?.bonusInfo?.bonusCode;
  }

  get showIndicator(): boolean {
    return this.showBonus && (this.betData?.bonusInfo?.bonusWinMultiplier ?? 0) > 1;
  }

  /** What came back for combinations with a returned selection. */
  get totalReturn(): number | undefined {
    return this.betData?.bets
      ?.filter(({ betItems }) => betItems.some(({ status }) => RETURNED.includes(status.label)))
      .reduce((sum, { payout }) => sum + payout.gross, 0);
  }

  /** Of all bets that were told together, or of the current one. */
  get payoutCalculated(): number | undefined {
    if (this.multiMyBetsData) {
      return this.multiMyBetsData.reduce((sum, bet) => sum + this.getPayoutCalculated(bet), 0);
    }
    return this.betData?.bets && this.getPayoutCalculated(this.betData as MyBet);
  }

  get commission(): number | undefined {
    const { totalStake, payout, earlyAmount } = this.betData ?? {};
    const paid = (payout?.gross ?? 0) > 0 ? payout?.gross : earlyAmount;
    return this.hasCommission && totalStake && paid && paid > 0 ? totalStake.gross - paid : undefined;
  }

  /** "10%" for winnings that were multiplied by 1.1; empty without a boost. */
  get boost(): string {
    const value = this.betData?.bonusInfo?.rateBoost?.value;
    return value ? `${Math.round(100 * (value - 1))}%` : '';
  }

  getPayoutCalculated(bet: Pick<MyBet, 'payout' | 'status'>): number {
    return payoutOf(bet);
  }

  /** All decisions at once, for this bet if one is given. */
  getSelectedMultiMyBetsData(bet?: MyBet) {
    this.updateBetData(bet);
    return {
      commission: this.commission,
      showStakeTax: this.showStakeTax,
      showTotalRate: this.showTotalRate,
      showTotalTaxWin: this.showTotalTaxWin,
      boost: this.boost,
      showMaxPossWin: this.showMaxPossWin,
      showMinPossWin: this.showMinPossWin,
      showPossPayout: this.showPossPayout,
      showTotalWin: this.showTotalWin,
      showTotalReturn: this.showTotalReturn,
      totalReturn: this.totalReturn,
      showBonus: this.showBonus,
      showIndicator: this.showIndicator,
      isStatusOpen: this.isStatusOpen(),
    };
  }

  private hasWon(): boolean {
    return this.isStatusWon() || this.isStatusHalfWon();
  }

  private isOfKnownKind(): boolean {
    return this.isSingle() || this.isMultiSingle() || this.isCombi() || this.isSystem();
  }

  private hasPick(label: MyBetStatus): boolean {
    return !!this.betData?.bets?.some(({ betItems }) => betItems.some(({ status }) => status.label === label));
  }
}
