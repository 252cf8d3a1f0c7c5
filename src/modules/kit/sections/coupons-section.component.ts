/*
 * Draws the sample coupons as pictures when the button is pressed. Each sample goes through the
 * same `drawCoupon` with the settings of the current edition, slightly changed, and comes back as
 * a data URL for an image. Nothing is sent to a printer.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { drawCoupon } from '@modules/coupon/draw-coupon';
import { KitExampleComponent } from '../kit-example.component';
import { CouponSample, couponSamples } from './coupon-samples';

/** Across 72 mm paper. */
const PAPER_WIDTH = 576;

/** Every coupon, a pixel for each dot of the printer. */
@Component({
  selector: 'coupons-section',
  imports: [KitExampleComponent],
  template: `
    <button type="button" class="btn btn--quiet" (click)="show()">Imprimir</button>
    @for (coupon of coupons(); track coupon.name) {
      <kit-example [name]="coupon.name"><img [src]="coupon.picture" [alt]="coupon.name" /></kit-example>
    }
  `,
  styles: `
    img {
      max-width: 100%;
      border: 1px solid var(--kv-edge);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CouponsSectionComponent {
  private readonly edition = inject(EnvironmentHelper);
  /**
   * Empty until the first press, so opening the kit page draws no coupon.
   */
  protected readonly coupons = signal<readonly { readonly name: string; readonly picture: string }[]>([]);

  protected async show(): Promise<void> {
    // The pictures keep the order of the samples and appear together. If one drawing fails, the
    // list stays as it was.
    this.coupons.set(await Promise.all(couponSamples.map((sample) => this.draw(sample))));
  }

  private async draw({ name, data, isShort = false, needsConfirmation = false }: CouponSample) {
    const { environment, config } = this.edition;
    const { terminal } = environment;
    // Turns on optional parts of the coupon so that the samples can show them. The spread makes a
    // copy, so the edition's own settings stay unchanged.
    const coupon = { ...terminal.coupon, printCouponNumber: true, printAmountOnCashout: true, lifeTimeInDays: 30 };
    // A width of 576 dots across 72 mm is 8 dots per millimetre.
    const { picture } = await drawCoupon(
      { ...data, username: 'santa-aurora-03' },
      {
        width: PAPER_WIDTH,
        address: 'Rua das Jabuticabeiras 214, Santa Aurora',
        rateType: 'decimal',
        payoutTaxThreshold: 0,
        isMobilePrinter: false,
        isShort,
        needsConfirmation,
        brand: config.brand,
        environment: { ...environment, terminal: { ...terminal, coupon, printLoginInfo: true } },
      },
    );
    return { name, picture: picture.toDataURL() };
  }
}
