import { Pipe, PipeTransform } from '@angular/core';

export interface KeyValue<T> {
  readonly key: string;
  readonly value: T;
}

/** The entries of a record by their keys: capitals first, "10" before "9". */
@Pipe({ name: 'keys' })
export class KeysPipe implements PipeTransform {
  transform<T>(record: Readonly<Record<string, T>> | null | undefined): KeyValue<T>[] {
    return Object.entries(record ?? {})
      .map(([key, value]) => ({ key, value }))
      .sort((a, b) => (a.key < b.key ? -1 : 1));
  }
}
