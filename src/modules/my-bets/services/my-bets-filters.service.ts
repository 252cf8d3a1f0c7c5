import { Injectable } from '@angular/core';
import { MessageBaseService } from '@modules/shared/services/helpers/message-base.service';

export interface StatusFilter {
  /** Empty for all bets. */
  readonly statusValue?: string;
  /** Where the bets were placed; empty for everywhere. */
  readonly creationTypeValue?: string;
}

export interface DateFilter {
  readonly dateFromValue?: Date | '';
  /** The start of the day after the last one. */
  readonly dateToValue?: Date | '';
}

export interface MyBetsFilterMessage {
  /** Set for everything that changes what a list asks for. */
  readonly isApiFilter?: true;
  readonly filteredObject?: StatusFilter & DateFilter;
  /** It is about the dates. */
  readonly additionalFilters?: true;
  /** The former dates count no more. */
  readonly clear?: true;
  readonly hide?: true;
}

/** By which filters the lists of bets and of results go. Only who listens at the time learns of a filter. */
@Injectable({ providedIn: 'root' })
export class MyBetsFiltersService extends MessageBaseService<MyBetsFilterMessage> {
  statusFilter(filteredObject: StatusFilter): void {
    this.sendMessage({ isApiFilter: true, filteredObject });
  }

  apiAdditionalFilter(filteredObject: DateFilter): void {
    this.sendMessage({ isApiFilter: true, filteredObject, additionalFilters: true });
  }

  clearApiAdditionalFilter(): void {
    this.sendMessage({ isApiFilter: true, filteredObject: {}, additionalFilters: true, clear: true });
  }

  /** For pages that have no use for the additional filters. */
  hide(): void {
    this.sendMessage({ hide: true });
  }
}
