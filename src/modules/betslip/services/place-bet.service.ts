/* eslint-disable @typescript-eslint/no-empty-function */
import { Injectable } from '@angular/core';
import { MyBet } from '@modules/shared/models/my-bet';
import { BehaviorSubject, Observable, ReplaySubject, Subject } from 'rxjs';
import { EError } from '@modules/betslip-errors-list/betslip-error.enum';
import { BetslipBet } from '../classes/betslip-bet';
import { BetType } from '../enums/bet-type.enum';
import {
  BetInProgress,
  BetslipCouponData,
  PlaceBetErrorResponse,
  PlaceBetRequest,
  PlaceBetRequestBet,
  PlacedBet,
  PlacedSelectionRate,
  ServerSelection,
  SystemData,
} from '../models/place-bet';

/** The summary of a placed system. */
export interface PlacedSystemSummary {
  /**
   * Taken from the type of MyBet, so the two cannot drift apart.
   */
  readonly betItems: MyBet['bets'][number]['betItems'];
  /**
   * Either one text or a list of them: readers have to handle both forms.
   */
  readonly types: string | readonly string[];
  readonly numberOfBets: number;
}

/** Places the betslip, and tells the app of each betslip that is being placed, was placed or was refused. */
@Injectable({ providedIn: 'root' })
export class PlaceBetService {
  /**
   * A plain Subject keeps nothing: who subscribes after an emission has missed it. Null is a legal
   * value here and in the two nullable subjects below, so subscribers must check before reading
   * fields.
   */
  readonly betInProgress$ = new Subject<BetInProgress | null>();
  readonly betPlacedSubject = new Subject<PlacedBet | null>();
  /** Of fast bets alone. */
  readonly betPlacedSuccess$ = new Subject<PlacedBet>();
  readonly betRejectedSubject = new Subject<PlaceBetErrorResponse | null>();
  readonly betPrintedSubject$ = new Subject<BetslipCouponData>();
  /** Coupons to print. */
  readonly couponInitialized = new Subject<BetslipCouponData>();
  /**
   * Late subscribers get the last value at once, but nobody gets anything before the first call of
   * setPlaceBetButtonReady. No default is implied.
   */
  readonly placeBetButtonReady$ = new ReplaySubject<boolean>(1);
  /**
   * Has a value from the start, unlike the button's readiness above: a subscriber hears false
   * immediately if nothing was blocked before.
   */
  readonly blockedPlaceBet$ = new BehaviorSubject(false);
  /**
   * Whether the confirmation is to be shown; the subject below carries the answer to it. Neither
   * replays, so the listener for the answer must be subscribed before it is given.
   */
  readonly betPlaceShowConfirmSubject$ = new Subject<boolean>();
  readonly betPlaceConfirmedSubject$ = new Subject<boolean>();

  readonly VIBRATION_TIME = 400;
  readonly ukgcRestrictionEErrorId = EError.UkgcRestriction;
  canBePlaced = true;
  showProcessingModal = false;
  showConfirmOrCancelButtons = false;
  hasUserPermissionToPlaceBet = true;
  /**
   * Undefined until something sets it, as is systemData.
   */
  blockedReason?: string;
  anyBetsSelected = false;
  isUserLogged = false;
  /**
   * The array is readonly, so an update replaces it as a whole instead of pushing into it.
   */
  placedSelections: readonly PlacedSelectionRate[] = [];
  systemData?: SystemData;

  placeBet(): void {}

  checkIfCanBePlaced(): boolean {
    return false;
  }

  canPlaceSingle(): boolean {
    return false;
  }

  canPlaceCombi(): boolean {
    return false;
  }

  canPlaceSystem(): boolean {
    return false;
  }

  canPlaceFastBet(_bet: BetslipBet): boolean {
    return false;
  }

  /**
   * The part of a request that does not depend on the bets, which is why they are omitted from the
   * type. Null has to be handled by the caller, as with the other prepare methods.
   */
  prepareSharedData(_forCoupon = false): Omit<PlaceBetRequest, 'bets'> | null {
    return null;
  }

  prepareBet(_bets: readonly BetslipBet[], _stakePerItem?: number, _totalStake?: number): PlaceBetRequestBet | null {
    return null;
  }

  prepareSingleBets(_forCoupon = false): PlaceBetRequest | null {
    return null;
  }

  prepareCombiBets(_forCoupon = false): PlaceBetRequest | null {
    return null;
  }

  prepareSystemBets(_forCoupon = false): PlaceBetRequest | null {
    return null;
  }

  getCouponData(_type: BetType): BetslipCouponData | null {
    return null;
  }

  getFastBetCouponData(_bet: BetslipBet): BetslipCouponData | null {
    return null;
  }

  initializeCouponPrint(): void {}

  printAnonymousCoupon(): void {}

  handlePlaceBetError(_error: unknown, _queueId: number): void {}

  updateSelectionsFromServer(_selections: readonly ServerSelection[], _bets: readonly BetslipBet[]): void {}

  updateMerchantCouponSummary(): void {}

  prepareSystemData(_bet: MyBet, _asList = false): PlacedSystemSummary {
    return { betItems: [], types: '', numberOfBets: 0 };
  }

  /**
   * Sets the given state rather than flipping it: two calls with true leave the modal shown.
   */
  toggleProcessingModal(isShown: boolean): void {
    this.showProcessingModal = isShown;
  }

  /**
   * Works in one direction; showing the buttons again means setting the field.
   */
  hideCancelOrConfirmButtons(): void {
    this.showConfirmOrCancelButtons = false;
  }

  hasShortRegistrationLimit(_wins: readonly number[]): boolean {
    return false;
  }

  clearBetslipData(): void {}

  clearBonus(): void {}

  /**
   * Hands out a view without next, so that callers can listen but not emit through it. The getters
   * below do the same, and each keeps the timing of its subject: this one starts silent.
   */
  getBetPlaced(): Observable<PlacedBet | null> {
    return this.betPlacedSubject.asObservable();
  }

  getBetPrinted(): Observable<BetslipCouponData> {
    return this.betPrintedSubject$.asObservable();
  }

  getplaceBetButtonReady(): Observable<boolean> {
    return this.placeBetButtonReady$.asObservable();
  }

  setPlaceBetButtonReady(isReady: boolean): void {
    this.placeBetButtonReady$.next(isReady);
  }

  /**
   * Emits the current state on subscription, then each change.
   */
  getBlockedPlaceBet(): Observable<boolean> {
    return this.blockedPlaceBet$.asObservable();
  }

  /**
   * Is lost if nobody is subscribed at that moment.
   */
  setBetPlaceShowConfirm(isShown: boolean): void {
    this.betPlaceShowConfirmSubject$.next(isShown);
  }

  betPlaceShowConfirm(): Observable<boolean> {
    return this.betPlaceShowConfirmSubject$.asObservable();
  }

  setBetPlaceConfirm(isConfirmed: boolean): void {
    this.betPlaceConfirmedSubject$.next(isConfirmed);
  }

  betPlaceConfirmed(): Observable<boolean> {
    return this.betPlaceConfirmedSubject$.asObservable();
  }
}
