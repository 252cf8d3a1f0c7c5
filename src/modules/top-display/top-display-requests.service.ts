/*
 * Carries out on the second screen what arrives through TopDisplayService.message. A changed
 * selection goes on to the betslip without an answer; other actions become state, partly in
 * TopDisplayService and partly in couponData, from which the page decides what to draw. A request
 * that was carried out is answered with DONE. Listening begins in the constructor, so somebody has
 * to inject the service before a message can be heard, and it goes on while pages come and go.
 */
import { DOCUMENT, inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { SelectionsIds } from '@modules/betslip/services/picks/bets-list';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { BetslipService } from '@modules/betslip/services/betslip.service';
import { ReadAction, readAction } from '@modules/core/api/terminal/top-display/read-action';
import { TopDisplayAction, TopDisplaySelectedAction } from '@modules/core/api/terminal/top-display/top-display-action';
import { TopDisplayRequest } from '@modules/core/api/terminal/top-display/top-display-message';
import { TopDisplayService } from '@modules/core/api/terminal/top-display/top-display.service';
import { relayLeapMessage } from '@modules/leap-virtual-sports/relay-leap-message';
import { isObject } from '@modules/shared/helpers/pure-utils';
import { Match } from '@modules/shared/models/match';
import { Subject } from 'rxjs';
import { CouponSummary, SummaryOfBetslip } from './coupon-summary';

const DONE = JSON.stringify({ status: 'ok' });

/** Does what the main screen asks for, whichever page this screen shows. Its records change in place. */
@Injectable({ providedIn: 'root' })
export class TopDisplayRequests {
  private readonly display = inject(TopDisplayService);
  private readonly betslip = inject(BetslipService);
  private readonly bets = inject(BetsService);
  private readonly document = inject(DOCUMENT);
  /**
   * Undefined where the environment has no terminal part; displayDefault then takes the carousel.
   */
  private readonly choice = inject(EnvironmentHelper).environment.terminal?.topDisplayDefault;

  /**
   * The two halves come in separate messages, and takeSummary replaces one while it keeps the
   * other.
   */
  couponData: { betsData?: SummaryOfBetslip; couponRateBoostData?: CouponSummary['couponRateBoostData'] } = {};
  /** For the half of a game that this screen shows. */
  readonly leapMessage$ = new Subject<unknown>();
  /**
   * The record received last, against which takeSelections finds what has been removed.
   */
  private selectionsIds?: SelectionsIds;
  private isRelaying = false;

  constructor() {
    this.display.message.subscribe((request) => this.handle(request));
  }

  selectCarousel(): void {
    this.select(TopDisplaySelectedAction.carousel);
  }

  selectTv2(): void {
    this.select(TopDisplaySelectedAction.tv2);
  }

  /** Without an address it shows the last one. */
  selectLottery(address?: string): void {
    if (address) {
      this.display.setUpLotteryUrl(address);
    }
    // Unlike select, this leaves the match as it is. Without any address so far, iframeSrc becomes
    // null.
    this.display.selectedAction = TopDisplaySelectedAction.lottery;
    this.display.iframeSrc = this.display.lotteryUrl ?? null;
  }

  /** What the screen shows while the main one asks for nothing. */
  displayDefault(): void {
    if (this.choice === 'lottery') {
      this.selectLottery();
    } else if (this.choice === 'tv2') {
      this.selectTv2();
    } else {
      this.selectCarousel();
    }
  }

  handleUpdateCssClass({ value, addClass }: { readonly value?: unknown; readonly addClass?: unknown }): void {
    // One text may hold several names: " a  b " gives a and b. The empty pieces have to go, since
    // toggle throws on an empty name.
    const names = String(value ?? '')
      .split(/\s+/)
      .filter(Boolean);
    // Only a real true adds the names; anything else, a missing addClass too, removes them.
    names.forEach((name) => this.document.body.classList.toggle(name, addClass === true));
  }

  private handle({ data, response }: TopDisplayRequest): void {
    const told = readAction(data);
    if (told?.action === TopDisplayAction.CHANGE_SELECTION) {
      this.takeSelections(toRecord(told.data)['selectionsIds']);
    } else if (told && this.carryOut(told)) {
      response(DONE);
    }
  }

  /** False when nothing can be made of it. */
  private carryOut({ action, data }: ReadAction): boolean {
    // Data that is no object gives an empty record, so the reads by key below find undefined
    // instead of throwing.
    const record = toRecord(data);
    switch (action) {
      case TopDisplayAction.MATCH:
        return this.showMatch(record['match']);
      case TopDisplayAction.LOTTERY:
        this.selectLottery(typeof data === 'string' ? data : undefined);
        return true;
      case TopDisplayAction.IFRAME_SRC:
        this.display.selectedAction = TopDisplaySelectedAction.iframeSrc;
        this.display.iframeSrc = typeof record['iframeSrc'] === 'string' ? record['iframeSrc'] : null;
        return true;
      case TopDisplayAction.START_LEAP_COMMUNICATION:
        this.startRelay();
        return true;
      case TopDisplayAction.COUPON_SUMMARY:
        this.takeSummary(record);
        return true;
      case TopDisplayAction.LEAP_MESSAGE_UPPER:
        this.leapMessage$.next(data);
        return true;
      case TopDisplayAction.UPDATE_CSS_CLASS:
        this.handleUpdateCssClass(record);
        return true;
      // Answered, but nothing is done. Without a case of its own it would fall to the default and
      // change what the screen shows.
      case TopDisplayAction.LEAP_MESSAGE_LOWER:
        return true;
      default:
        // VIDEO ends here, as does an action that has no case above.
        this.displayDefault();
        return true;
    }
  }

  private select(action: TopDisplaySelectedAction): void {
    // Both are cleared along with the choice, because the page draws a frame for these actions as
    // long as iframeSrc is set.
    Object.assign(this.display, { selectedAction: action, match: null, iframeSrc: null });
  }

  private showMatch(match: unknown): boolean {
    this.display.selectedAction = TopDisplaySelectedAction.visualization;
    if (!isObject(match)) {
      return false;
    }
    // A match with neither id doesn't replace the one before: after match 1 with a livescoreproId,
    // match 2 without ids leaves match 1 in place.
    if (match['livescoreproId'] || match['scoreframeId']) {
      this.display.match = match as unknown as Match;
    }
    return true;
  }

  private takeSummary({ couponData, couponRateBoostData }: CouponSummary): void {
    // Only the bets bring up the coupon. A boost that comes alone is kept for later and leaves the
    // view as it is.
    if (couponData) {
      this.couponData = { ...this.couponData, betsData: couponData };
      this.display.selectedAction = TopDisplaySelectedAction.couponSummary;
    }
    if (couponRateBoostData) {
      this.couponData = { ...this.couponData, couponRateBoostData };
    }
  }

  /** The odds of these selections are marked on this screen, too. */
  private takeSelections(told: unknown): void {
    const ids = toRecord(told) as SelectionsIds;
    const former = Object.keys(this.selectionsIds ?? {});
    // Bets are deleted only when the number of ids falls. From 11 and 12 to 11 and 13 it stays at
    // two, so nothing goes; from there to 13 alone it falls to one, and 11 is deleted.
    if (former.length > Object.keys(ids).length) {
      former.filter((id) => !Object.hasOwn(ids, id)).forEach((id) => this.bets.deleteBetId(id));
    }
    this.selectionsIds = ids;
    // Published after the deletions, so that listeners find the removed bets gone.
    this.betslip.changeSelection.next(ids);
  }

  private startRelay(): void {
    // The listener stays on the window, so a repeated request must not add a second one, which
    // would send each message twice.
    if (!this.isRelaying) {
      this.isRelaying = true;
      this.document.defaultView!.addEventListener('message', (event) =>
        relayLeapMessage('lower', event, () => this.display.sendLeapMessageToLowerScreen(event)),
      );
    }
  }
}

function toRecord(data: unknown): Readonly<Record<string, unknown>> {
  return isObject(data) ? data : {};
}
