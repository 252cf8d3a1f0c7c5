import { Pipe, PipeTransform } from '@angular/core';

/** A text without its percent escapes; one with a broken escape stays as it is. */
@Pipe({ name: 'decodeUrl' })
export class DecodeUrlPipe implements PipeTransform {
  transform<T extends string | null | undefined>(value: T): T | string {
    if (!value) {
      return value;
    }
    try {
      return decodeURIComponent(value);
    } catch {
      return value;
    }
  }
}
