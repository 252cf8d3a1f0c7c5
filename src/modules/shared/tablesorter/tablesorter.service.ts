import { Injectable } from '@angular/core';
import { MessageBaseService } from '../services/helpers/message-base.service';

export interface SortMessage {
  /** In its new order; missing where the server sorts. */
  readonly sortedObject?: unknown[];
  /** As whoever sorts has named it. */
  readonly property: string;
}

/** Sorts lists in place, and tells every listener of each order that somebody wants. */
@Injectable({ providedIn: 'root' })
export class TablesorterService extends MessageBaseService<SortMessage> {
  /** By the value at a path, such as "match.date". */
  sortBy(list: unknown[] | undefined, property: string, isDescending = false): void {
    list?.sort(this.dynamicSort((isDescending ? '-' : '') + property));
    this.sendMessage({ sortedObject: list, property });
  }

  /** Compares two records; a "-" before the path turns the order round. What can't be compared counts as equal. */
  dynamicSort(property: string): (one: unknown, other: unknown) => number {
    const direction = property.startsWith('-') ? -1 : 1;
    const path = direction < 0 ? property.slice(1) : property;
    // A comparison would take null for 0, and anything compared with undefined counts as equal.
    const valueOf = (record: unknown) => (this.getPropByString(record, path) ?? undefined) as number;
    return (one, other) => {
      const [left, right] = [valueOf(one), valueOf(other)];
      return left < right ? -direction : left > right ? direction : 0;
    };
  }

  /** The record itself without a path. */
  getPropByString(record: unknown, path?: string): unknown {
    return path
      ? path.split('.').reduce<unknown>((value, name) => (value as Record<string, unknown> | null)?.[name], record)
      : record;
  }
}
