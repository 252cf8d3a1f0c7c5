import { inject, Injectable } from '@angular/core';
import { emptyMerchantLoginData, MerchantLoginData } from '@modules/shared/models/merchant-login-data';
import { ValueEncryptionService } from '@modules/shared/services/converters/value-encryption.service';

/** Reads a cashier's sign-in from the printed code. A wrong PIN gives other texts, which the operator refuses. */
@Injectable({ providedIn: 'root' })
export class QrcodeLoginValueDecodingService {
  private readonly encryption = inject(ValueEncryptionService);

  getDecodedMerchantData(value: string, pin: string): MerchantLoginData {
    if (!value || !pin) {
      return emptyMerchantLoginData;
    }
    const [login = '', password = ''] = this.encryption.decode(value, pin).split(' ');
    return new MerchantLoginData(login, password);
  }
}
