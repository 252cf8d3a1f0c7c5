import { Injectable } from '@angular/core';

/**
 * Shifts each character of a text by one of the key. This hides nothing from anybody who tries: it is only the form of
 * the codes that are printed and scanned, and it must stay the same on both sides.
 */
@Injectable({ providedIn: 'root' })
export class ValueEncryptionService {
  encode(text: string, key: string): string {
    return this.shift(text, key, 1);
  }

  decode(encoded: string, key: string): string {
    return this.shift(encoded, key, -1);
  }

  /** The key over and over, until it is `length` characters long. */
  adjustKey(key: string, length: number): string {
    if (!key) {
      throw new Error('A value needs a key that is not empty.');
    }
    return key.repeat(Math.ceil(length / key.length)).slice(0, length);
  }

  private shift(text: string, key: string, direction: 1 | -1): string {
    const longKey = this.adjustKey(key, text.length);
    // A code beyond 16 bits begins again at 0, in both directions.
    const shiftAt = (index: number): string =>
      String.fromCharCode(text.charCodeAt(index) + direction * longKey.charCodeAt(index));
    return Array.from({ length: text.length }, (_, index) => shiftAt(index)).join('');
  }
}
