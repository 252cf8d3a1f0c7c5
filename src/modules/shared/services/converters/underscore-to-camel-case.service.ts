import { Injectable } from '@angular/core';

/** Turns the servers' names into the form that the app's records use. */
@Injectable({ providedIn: 'root' })
export class UnderscoreToCamelCaseService {
  /** Renames the keys of the value itself, and of all records and lists inside. */
  toCamelCase(value: unknown): void {
    if (!this.isObject(value) || this.isDate(value)) {
      return;
    }
    for (const [key, content] of Object.entries(value)) {
      this.replaceKeyInObject(value, key);
      this.toCamelCase(content);
    }
  }

  replaceKeyInObject(record: object, key: string): void {
    const newKey = this.removeUnderscoresFromKey(key);
    if (newKey !== key) {
      const fields = record as Record<string, unknown>;
      fields[newKey] = fields[key];
      delete fields[key];
    }
  }

  /** Leading underscores stay, and so does the word behind them. */
  removeUnderscoresFromKey(key: string): string {
    return this.joinWords(key.split('_'), '_');
  }

  dashCaseToCamelCase(name: string): string {
    return this.joinWords(name.split('-'), '-');
  }

  firstCharToUpperCase(text: string): string {
    return text.charAt(0).toUpperCase() + text.slice(1);
  }

  isDate(value: unknown): value is Date {
    return value instanceof Date;
  }

  isString(value: unknown): value is string {
    return typeof value === 'string';
  }

  isObject(value: unknown): value is object {
    return typeof value === 'object' && value !== null;
  }

  private joinWords(words: readonly string[], leadingSeparator: string): string {
    return words.reduce((name, word) => {
      if (name === '') {
        return word || leadingSeparator;
      }
      return name.endsWith('_') ? name + (word || '_') : name + this.firstCharToUpperCase(word);
    }, '');
  }
}
