import { Injectable } from '@angular/core';

/** What the outside device check has collected. */
interface DeviceCheck {
  readonly blackbox: string;
  readonly finished: boolean;
}

export interface DeviceCheckFields {
  readonly io_blackbox: string;
  readonly io_blackbox_finished: boolean;
  readonly io_fp_blackbox: string;
  readonly io_fp_blackbox_finished: boolean;
}

declare global {
  interface Window {
    IGLOO?: { readonly getBlackbox?: () => DeviceCheck };
    ioGetBlackbox?: () => DeviceCheck;
    fpGetBlackbox?: () => DeviceCheck;
  }
}

/** Reads the outside device check against fraud, where the page has its script. */
@Injectable({ providedIn: 'root' })
export class IovationService {
  getBlackbox(): DeviceCheck | undefined {
    return read(() => (window.IGLOO?.getBlackbox ? window.IGLOO.getBlackbox() : window.ioGetBlackbox?.()));
  }

  /** The newer script has no such record. */
  getFpBlackbox(): DeviceCheck | undefined {
    return read(() => (window.IGLOO?.getBlackbox ? undefined : window.fpGetBlackbox?.()));
  }

  /** Adds what there is to the given record. */
  extendPayLoad(payload: object): void {
    const check = this.getBlackbox();
    const firstPartyCheck = this.getFpBlackbox();
    Object.assign(
      payload,
      check && { io_blackbox: check.blackbox, io_blackbox_finished: check.finished },
      firstPartyCheck && {
        io_fp_blackbox: firstPartyCheck.blackbox,
        io_fp_blackbox_finished: firstPartyCheck.finished,
      },
    );
  }

  getIovationData(): DeviceCheckFields {
    const fields = { io_blackbox: '', io_blackbox_finished: false, io_fp_blackbox: '', io_fp_blackbox_finished: false };
    this.extendPayLoad(fields);
    return fields;
  }
}

/** The script is not ours: whatever happens in it, the sign-in goes on. */
function read(check: () => DeviceCheck | undefined): DeviceCheck | undefined {
  try {
    return check();
  } catch {
    return undefined;
  }
}
