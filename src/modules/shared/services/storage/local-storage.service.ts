import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import { LocalStorageNamespace } from './local-storage-namespace.enum';

export type StoredValues = Record<string, unknown>;
/** Nothing for a value that JSON leaves out. */
type ValueTexts = Readonly<Record<string, string | undefined>>;

/**
 * Settings, flags and small caches on the device. Reads come from memory; a change writes only the values that this page
 * has changed. Another page's changes stay there, and show only in `getLocalStorage`, and to whoever takes them over.
 */
@Injectable({ providedIn: 'root' })
export class LocalStorageService {
  /** The namespace of each change. Listeners run when memory has the change and the device doesn't yet. */
  readonly localStorageChanged = new Subject<LocalStorageNamespace>();

  private readonly loaded = new Map<LocalStorageNamespace, StoredValues>();
  /** Each value as this page has last read or written it, in JSON. */
  private readonly known = new Map<LocalStorageNamespace, ValueTexts>();
  /** The whole entry, with all that was taken over. */
  private readonly texts = new Map<LocalStorageNamespace, string | null>();

  initialize(namespace: LocalStorageNamespace): void {
    this.load(namespace);
  }

  /** Nothing for a key that isn't there; null for one that holds null. */
  getValue<T>(namespace: LocalStorageNamespace, key: string): T | undefined {
    const values = this.load(namespace);
    return Object.hasOwn(values, key) ? (values[key] as T) : undefined;
  }

  setValue(namespace: LocalStorageNamespace, key: string, value: unknown): void {
    this.load(namespace)[key] = value;
    this.persist(namespace);
  }

  deleteValue(namespace: LocalStorageNamespace, key: string): void {
    delete this.load(namespace)[key];
    this.persist(namespace);
  }

  clearLocalStorage(namespace: LocalStorageNamespace): void {
    this.updateLocalStorage(namespace, {});
  }

  /** Replaces the whole namespace. */
  updateLocalStorage(namespace: LocalStorageNamespace, values: object): void {
    this.loaded.set(namespace, { ...values });
    this.persist(namespace, true);
  }

  /** What the device holds now, whatever is in memory. */
  getLocalStorage(namespace: LocalStorageNamespace): StoredValues {
    try {
      const values: unknown = JSON.parse(localStorage.getItem(namespace) || '{}');
      return isRecord(values) ? values : {};
    } catch (error) {
      console.error(`cannot read "${namespace}" from the device`, error);
      return {};
    }
  }

  /**
   * Takes over a value that another page has written since, with the values that belong to it. Gives the former value
   * as this page knew it; nothing at all when no other page has written.
   */
  takeOver(
    namespace: LocalStorageNamespace,
    key: string,
    ...others: readonly string[]
  ): { readonly former: unknown } | undefined {
    const values = this.load(namespace);
    const text = readText(namespace);
    if (text === null || text === this.texts.get(namespace)) {
      return undefined;
    }
    this.texts.set(namespace, text);
    const now = this.getLocalStorage(namespace);
    if (!Object.hasOwn(now, key)) {
      return undefined;
    }
    const former = values[key];
    const taken = Object.fromEntries([key, ...others].map((name) => [name, now[name]]));
    Object.assign(values, taken);
    this.known.set(namespace, { ...this.known.get(namespace), ...toTexts(taken) });
    return { former };
  }

  private load(namespace: LocalStorageNamespace): StoredValues {
    let values = this.loaded.get(namespace);
    if (!values) {
      this.texts.set(namespace, readText(namespace));
      values = this.getLocalStorage(namespace);
      this.loaded.set(namespace, values);
      this.known.set(namespace, toTexts(values));
    }
    return values;
  }

  protected persist(namespace: LocalStorageNamespace, isWhole = false): void {
    this.localStorageChanged.next(namespace);
    try {
      const values = this.load(namespace);
      const texts = toTexts(values);
      const former = readText(namespace);
      const text = JSON.stringify(isWhole ? values : this.merge(namespace, values, texts));
      localStorage.setItem(namespace, text);
      this.known.set(namespace, texts);
      if (isWhole || former === this.texts.get(namespace)) {
        this.texts.set(namespace, text);
      }
    } catch (error) {
      console.error(`cannot keep "${namespace}" on the device`, error);
    }
  }

  /** What the device holds by now, with the values that this page has changed. */
  private merge(namespace: LocalStorageNamespace, values: StoredValues, texts: ValueTexts): StoredValues {
    const known = this.known.get(namespace) ?? {};
    const changed = Object.keys({ ...known, ...texts }).filter((key) => known[key] !== texts[key]);
    return { ...this.getLocalStorage(namespace), ...Object.fromEntries(changed.map((key) => [key, values[key]])) };
  }
}

function toTexts(values: StoredValues): ValueTexts {
  return Object.fromEntries(Object.entries(values).map(([key, value]) => [key, JSON.stringify(value)]));
}

function readText(namespace: LocalStorageNamespace): string | null {
  try {
    return localStorage.getItem(namespace);
  } catch {
    return null;
  }
}

function isRecord(value: unknown): value is StoredValues {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}
