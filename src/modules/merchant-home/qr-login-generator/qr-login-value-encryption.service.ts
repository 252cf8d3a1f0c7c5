import { inject, Injectable } from '@angular/core';
import { ValueEncryptionService } from '@modules/shared/services/converters/value-encryption.service';

/** Writes the text of a cashier's printed sign-in. The PIN isn't part of it. */
@Injectable({ providedIn: 'root' })
export class QrLoginValueEncryptionService {
  private readonly encryption = inject(ValueEncryptionService);

  createLoginQrValue(login: string, password: string, pin: string): string {
    return `merchant:${this.encryption.encode(`${login} ${password}`, pin)}`;
  }
}
