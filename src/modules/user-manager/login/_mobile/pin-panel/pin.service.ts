import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { BehaviorSubject } from 'rxjs';
import { DeviceKey } from './device-key';

const { LOGIN_MOBILE2 } = LocalStorageNamespace;
const STORED_HASH = 'storedHash';
const WRONG_PINS = 'wrongPins';
const SEPARATOR = ' ';
/** Stands before a sealed record. Older ones lack it: anybody could read them. */
const SEALED = 'sealed:';
const NONCE_LENGTH = 12;

/** Keeps login and password on the device, sealed with the device's key and the user's PIN. */
@Injectable()
export class PinService {
  private readonly deviceStorage = inject(LocalStorageService);
  private readonly deviceKey = inject(DeviceKey);
  private readonly isEnabled = !!inject(EnvironmentHelper).environment.pinAuthEnabled;

  /** True while the sign-in with a PIN runs. */
  readonly wait$ = new BehaviorSubject(false);

  isAvailable(): boolean {
    return this.isEnabled && this.deviceKey.isSupported;
  }

  /** Whether the device holds a record. */
  isActive(): boolean {
    return this.getCachedHash() !== '';
  }

  getCachedHash(): string {
    const hash = this.deviceStorage.getValue<unknown>(LOGIN_MOBILE2, STORED_HASH);
    return typeof hash === 'string' ? hash : '';
  }

  cacheHash(hash: string): void {
    this.deviceStorage.setValue(LOGIN_MOBILE2, STORED_HASH, hash);
  }

  cleanUpHash(): void {
    this.deviceStorage.clearLocalStorage(LOGIN_MOBILE2);
  }

  /** Gives how many have been wrong in a row, also before the dialog was closed and opened anew: a PIN is soon guessed. */
  countWrongPin(): number {
    const count = Number(this.deviceStorage.getValue(LOGIN_MOBILE2, WRONG_PINS) ?? 0) + 1;
    this.deviceStorage.setValue(LOGIN_MOBILE2, WRONG_PINS, count);
    return count;
  }

  forgetWrongPins(): void {
    this.deviceStorage.deleteValue(LOGIN_MOBILE2, WRONG_PINS);
  }

  /** Its user sets a new PIN. */
  deleteReadableHash(): void {
    if (this.isActive() && !this.getCachedHash().startsWith(SEALED)) {
      this.cleanUpHash();
    }
  }

  async encrypt(login: string, password: string, pin: string): Promise<string> {
    const nonce = crypto.getRandomValues(new Uint8Array(NONCE_LENGTH));
    const text = new TextEncoder().encode(login + SEPARATOR + password);
    const sealed = await crypto.subtle.encrypt(lock(nonce, pin), await this.deviceKey.get(), text);
    return SEALED + btoa(String.fromCharCode(...nonce, ...new Uint8Array(sealed)));
  }

  /** Two empty texts when the PIN doesn't open the record. */
  async decrypt(hash: string, pin: string): Promise<readonly [login: string, password: string]> {
    const key = await this.deviceKey.get();
    try {
      const bytes = Uint8Array.from(atob(hash.slice(SEALED.length)), (character) => character.charCodeAt(0));
      const lockOfRecord = lock(bytes.slice(0, NONCE_LENGTH), pin);
      const text = await crypto.subtle.decrypt(lockOfRecord, key, bytes.slice(NONCE_LENGTH));
      const [login = '', ...password] = new TextDecoder().decode(text).split(SEPARATOR);
      return [login, password.join(SEPARATOR)];
    } catch {
      return ['', ''];
    }
  }
}

function lock(nonce: Uint8Array<ArrayBuffer>, pin: string): AesGcmParams {
  return { name: 'AES-GCM', iv: nonce, additionalData: new TextEncoder().encode(pin) };
}
