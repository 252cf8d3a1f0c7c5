import { ValueEncryptionService } from '@modules/shared/services/converters/value-encryption.service';

/** The login as the device stores it: not at a glance to be read. */
export class HiddenLogin {
  constructor(
    private readonly encryption: ValueEncryptionService,
    private readonly deviceId: string,
  ) {}

  encode(login: string): string {
    return this.encryption.encode(login, this.deviceId);
  }

  decode(encoded: string): string {
    return this.encryption.decode(encoded, this.deviceId);
  }
}
