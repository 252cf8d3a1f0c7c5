import { Injectable } from '@angular/core';
import { phoneBridge } from '@modules/shared/phone-bridge/phone-bridge';

@Injectable({ providedIn: 'root' })
export class KeepAwakeService {
  /** The phone's screen stays on while the app is open: matches are followed without touching it. */
  keepAwake(): void {
    phoneBridge()?.screen?.keepAwake();
  }
}
