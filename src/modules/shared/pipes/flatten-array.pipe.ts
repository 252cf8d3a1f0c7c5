import { Pipe, PipeTransform } from '@angular/core';

type Nested<T> = T | readonly Nested<T>[];

/** All entries of a list and of the lists inside it, in their order; nothing for a value that is no list. */
@Pipe({ name: 'flattenArray' })
export class FlattenArrayPipe implements PipeTransform {
  transform<T>(value: readonly Nested<T>[] | null | undefined): T[] | undefined {
    return Array.isArray(value) ? (value.flat(Infinity) as T[]) : undefined;
  }
}
