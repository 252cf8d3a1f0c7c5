import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { Device } from '../enums/device.enum';
import { phoneBridge } from '../phone-bridge/phone-bridge';
import { MobileGuardService } from './mobile-guard.service';

@Injectable({ providedIn: 'root' })
export class DeviceTypeService {
  private readonly config = inject(EnvironmentHelper).config;
  private readonly mobileGuard = inject(MobileGuardService);

  /** The kind of device that every request names. */
  get device(): Device {
    if (this.config.app === 'terminal') {
      return Device.terminal;
    }
    if (MobileGuardService.isPWA()) {
      return Device.pwa;
    }
    if (this.mobileGuard.isMobileApp) {
      return Device.mobileApp;
    }
    return this.mobileGuard.isMobile ? Device.mobile : Device.web;
  }

  /** The phone's own id, with which the phone app signs in as a terminal. */
  get mobileDeviceId(): string {
    const id = this.device === Device.mobileApp ? phoneBridge()?.device?.uuid : undefined;
    return id ?? 'mobiletest';
  }
}
