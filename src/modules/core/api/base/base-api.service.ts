import { HttpHeaders } from '@angular/common/http';
import { ErrorHandler, inject } from '@angular/core';
import { Config } from '@modules/shared/helpers/config';
import { Observable, Subscription } from 'rxjs';
import { BaseService } from './base.service';

/** The addresses of the betslips, system and results services, and lists that are loaded by ranges and shown by pages. */
export abstract class BaseApiService extends BaseService {
  protected override url = this.environment.gatewaysUrl.sportsBookApi + Config.BASE_API_URL;
  protected override urlApi2 = this.environment.gatewaysUrl.sportsBookApi + Config.BASE_API_V2_URL;
  protected readonly offerUrl = Config.BASE_API_OFFER_URL;
  protected readonly resultsCenterUrl = Config.BASE_API_RESULTS_CENTER_URL;
  protected readonly jackpotUrl = Config.BASE_API_JACKPOT_URL;

  /** Where an edition names an address of their own for bets or settings, some requests have another form. */
  protected readonly hasBetslipsGateway = !!this.environment.gatewaysUrl.sportsBookApiV2Betslips;
  protected readonly hasSystemGateway = !!this.environment.gatewaysUrl.sportsBookApiV2System;
  protected readonly betslipUrl =
    this.environment.gatewaysUrl.sportsBookApiV2Betslips ||
    (this.environment.api2Enabled ? this.urlApi2 : this.url) + Config.BASE_API_BETSLIP_URL;
  protected readonly systemUrl = this.environment.gatewaysUrl.sportsBookApiV2System || this.url;

  /** How many items one request loads. */
  rangeSize = 60;
  /** How many items the screen shows at once; whoever pages sets it first. */
  itemsPerPage?: number;
  pagesPerRange = 1;
  /** Which range is loaded, from 0. */
  rangeOffset?: number;
  /** The loaded items are not those that are wanted. */
  isDirty = false;
  isRangeOffsetChanged = false;
  /** On the server, by its last answer. */
  totalItemsCount = 0;

  private readonly errorHandler = inject(ErrorHandler);
  private rangeLoad = Subscription.EMPTY;

  /** "items=60-119": the range that holds the wanted page. */
  protected getRangeValue(unit = ''): string {
    const first = (this.rangeOffset ?? 0) * this.rangeSize;
    return `${unit}=${first}-${first + this.rangeSize - 1}`;
  }

  /** Reads it from "items 0-59/245". */
  protected getTotalItemsCount(headers: HttpHeaders): void {
    const [, total] = (headers.get('Content-Range') ?? '').split('/');
    this.totalItemsCount = Number(total) || 0;
  }

  /** Turns to the range of a page, counted from 0. */
  protected setRangeOffset(page: number): void {
    if (!this.itemsPerPage) {
      throw new Error('define itemsPerPage in service');
    }
    this.pagesPerRange = this.rangeSize / this.itemsPerPage;
    const rangeOffset = Math.floor(page / this.pagesPerRange);
    if (rangeOffset !== this.rangeOffset) {
      this.rangeOffset = rangeOffset;
      this.isRangeOffsetChanged = true;
      this.markDirty();
    }
  }

  /** Neither what is loaded nor what is on its way is wanted any more. */
  protected markDirty(): void {
    this.isDirty = true;
    this.rangeLoad.unsubscribe();
  }

  /** Shows a page as soon as its range is there. A range that failed to load is asked for again by the next page. */
  protected openPage(page: number, load: () => Observable<unknown>, show: () => void): void {
    this.setRangeOffset(page);
    if (!this.isDirty) {
      show();
    } else if (this.rangeLoad.closed) {
      this.rangeLoad = load().subscribe({
        next: () => {
          this.isDirty = false;
          this.isRangeOffsetChanged = false;
          show();
        },
        error: (error: unknown) => this.errorHandler.handleError(error),
      });
    }
  }

  /** The items of a page, out of those of the loaded range. */
  protected cutPage<Item>(items: readonly Item[], page: number): Item[] {
    const itemsPerPage = this.itemsPerPage ?? items.length;
    const first = (page - (this.rangeOffset ?? 0) * this.pagesPerRange) * itemsPerPage;
    return items.slice(first, first + itemsPerPage);
  }
}
