import { inject, Injectable } from '@angular/core';
import { UnfinishedWork } from '@modules/shared/services/navigation/unfinished-work.service';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import { BehaviorSubject, defer } from 'rxjs';
import { CouponDrawingService } from './coupon-drawing.service';
import type { DrawnCoupon } from './draw-coupon';
import type { CouponData } from './models/coupon-data';
import { CouponPrinterService } from './printers/coupon-printer.service';

/** In milliseconds: somebody has to put paper in. */
export const RETRY_TIME = 10_000;

interface QueueEntry {
  readonly draw: (isShort: boolean) => Promise<DrawnCoupon>;
  /** Tells whether it has gone to a printer. */
  readonly finish: (isPrinted: boolean) => void;
}

/** Prints coupons one after the other. Whoever has something for the paper hands it over here, and is done with it. */
@Injectable({ providedIn: 'root' })
export class CouponService {
  private readonly printer = inject(CouponPrinterService);
  private readonly drawing = inject(CouponDrawingService);
  private readonly snackbar = inject(SnackbarService);
  private readonly work = inject(UnfinishedWork);
  private readonly user = inject(UserQueries);

  /** Says `false` at the start and each time that a coupon has gone to the printer, or was given up. */
  readonly couponInPrint = new BehaviorSubject(false);

  private readonly couponsDataQueue: QueueEntry[] = [];
  private isPrinting = false;
  /** What the printer says to the coupon whose turn it is; empty while it prints. */
  private refusal = '';

  /** Resolves with whether it has gone to a printer. The record may be changed or queued again meanwhile. */
  addCouponDataToQueue(record: CouponData, isCopy = false): Promise<boolean> {
    // Somebody else may be signed in by the time that there is paper.
    const data = {
      ...record,
      isCopy,
      username: this.user.username,
      isLoggedAsPlayer: this.user.isUserTypePlayer(),
      isLoggedAsMerchant: this.user.isUserTypeMerchant(),
    };
    return this.add((isShort) => this.drawing.draw(data, isShort));
  }

  /** The shop's copy, right after the coupon itself. */
  addCouponDataCopyToQueue(record: CouponData): Promise<boolean> {
    return this.addCouponDataToQueue(record, true);
  }

  /** A finished picture, such as a payment provider's voucher. It waits its turn like any coupon. */
  addImageToQueue(address: string): Promise<boolean> {
    const image = this.drawing.loadImage(address);
    return this.add(async () => this.drawing.drawImage(await image));
  }

  private add(draw: QueueEntry['draw']): Promise<boolean> {
    return new Promise((finish) => {
      this.couponsDataQueue.push({ draw, finish });
      // It may be somebody else's, who hasn't seen why no paper comes.
      this.showRefusal();
      this.work.follow(defer(() => this.printQueue())).subscribe();
    });
  }

  private async printQueue(): Promise<void> {
    if (this.isPrinting) {
      return;
    }
    this.isPrinting = true;
    for (let entry = this.couponsDataQueue[0]; entry; entry = this.couponsDataQueue[0]) {
      const isPrinted = await this.print(entry);
      this.refusal = '';
      this.couponsDataQueue.shift();
      entry.finish(isPrinted);
      this.couponInPrint.next(false);
    }
    this.isPrinting = false;
  }

  /** Only what can't be drawn, or stays too long for the printer, is given up. */
  private async print({ draw }: QueueEntry): Promise<boolean> {
    let isShort = false;
    while (this.printer.isAvailable) {
      const coupon = await draw(isShort).catch((error: unknown) => console.error('A coupon cannot be drawn:', error));
      if (!coupon) {
        return false;
      }
      const refusal = this.handOver(coupon.picture);
      if (refusal === undefined) {
        return true;
      }
      if (refusal !== this.refusal) {
        this.refusal = refusal;
        this.showRefusal();
      }
      if (!isTooBig(refusal)) {
        await new Promise((resolve) => setTimeout(resolve, RETRY_TIME));
      } else if (isShort || !coupon.hasShortForm) {
        return false;
      } else {
        isShort = true;
      }
    }
    console.warn('WARNING printer not detected');
    return false;
  }

  /** Once for all coupons that come together. */
  private showRefusal(): void {
    const { refusal, snackbar } = this;
    if (refusal && !snackbar.messageQueue.some(({ content }) => content === refusal)) {
      snackbar.show({ notTranslatedContent: refusal });
    }
  }

  /** Hands the picture to the printer, and gives its objection if it has one. */
  private handOver(picture: HTMLCanvasElement): string | undefined {
    try {
      this.printer.print(picture);
      return undefined;
    } catch (error) {
      return error instanceof Error ? error.message : String(error);
    } finally {
      // The browser takes its time to free a canvas, and machines run for weeks.
      picture.width = 0;
    }
  }
}

function isTooBig(refusal: string): boolean {
  return refusal.includes('5002') || refusal.includes('Printout is too big');
}
