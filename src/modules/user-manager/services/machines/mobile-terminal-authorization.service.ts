import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { isRefusal } from '@modules/core/api-repository/keep-trying';
import { SignedId } from '@modules/core/api/terminal/terminal-host';
import { DeviceTypeService } from '@modules/shared/device/device-type.service';
import { UserType } from '@modules/shared/enums/user-type.enum';
import { UserInfo } from '@modules/shared/models/user-info';
import { DeviceAuthorizationService } from './device-authorization.service';

/** Who is using the phone app. A cashier's phone signs for itself, by its device id; players need no such thing. */
@Injectable({ providedIn: 'root' })
export class MobileTerminalAuthorizationService extends DeviceAuthorizationService {
  private readonly deviceType = inject(DeviceTypeService);
  private readonly pages = inject(Router);

  protected override canAuthorize(): boolean {
    return true;
  }

  protected override getSignedId(token: unknown): Promise<SignedId> {
    const { phonePrivateKey = '' } = this.environment.merchant;
    return this.generateSignedId(token, this.deviceType.mobileDeviceId, phonePrivateKey);
  }

  protected override needsTerminalAuth({ user_type: type, restore_password: needsPassword }: UserInfo): boolean {
    return (
      !needsPassword &&
      ((this.userType !== UserType.merchant && type === UserType.merchant) || this.forceNeedsTerminalAuth)
    );
  }

  /** A phone that the operator refuses isn't registered yet, which can be done there. Without an answer it tries again. */
  protected override handleTerminalAuthError(error: unknown): void {
    if (isRefusal(error)) {
      void this.pages.navigateByUrl('/en/mapping-settings');
    }
  }
}
