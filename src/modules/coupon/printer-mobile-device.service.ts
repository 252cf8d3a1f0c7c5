/*
 * Connects a Bluetooth printer through the phone's bridge when a merchant signs in, and remembers
 * whether that worked. Nothing happens before watchMerchantLoggedIn is called, and isAvailable
 * stays false until a connection succeeds.
 */
import { inject, Injectable } from '@angular/core';
import { phoneBridge } from '@modules/shared/phone-bridge/phone-bridge';
import { UserQueries } from '@modules/shared/user/user-queries';
import { filter } from 'rxjs';

/** The small printer that a cashier carries beside the phone. */
@Injectable({ providedIn: 'root' })
export class PrinterMobileDeviceService {
  private readonly isMerchant$ = inject(UserQueries).isMerchant$;
  private _isAvailable = false;

  get isAvailable(): boolean {
    return this._isAvailable;
  }

  watchMerchantLoggedIn(): void {
    this.isMerchant$.pipe(filter(Boolean)).subscribe(() => void this.connect());
  }

  print(_picture: string): void {
    // No such printer takes pictures yet.
  }

  private async connect(): Promise<void> {
    try {
      // Without a bridge or its printer part this line throws, and the catch below treats that
      // like a failed connection: the printer counts as unavailable.
      const printers = phoneBridge()!.bluetoothPrinter!;
      const [first] = await printers.list();
      await printers.connect(first!);
      this._isAvailable = true;
    } catch (error) {
      console.error('Error', error);
      this._isAvailable = false;
    }
  }
}
