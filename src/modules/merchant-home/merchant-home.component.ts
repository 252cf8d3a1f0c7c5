/*
 * Gives the cashier's home template two router commands, each opening a tool in the modal outlet.
 * It holds no state and fetches nothing.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { BarcodeTypeLabelComponent } from '@modules/shared/assets-src/barcode-type-label.component';
import { BodyClass } from '@modules/shared/directives/body-class';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';

/** A cashier's tools, in place of the offer that players see on the home page. */
@Component({
  selector: 'merchant-home',
  imports: [BarcodeTypeLabelComponent, RouterLink, ZvkIconComponent],
  templateUrl: './merchant-home.component.html',
  styleUrl: './merchant-home.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
@BodyClass(['temp-new-body-bg'])
export class MerchantHomeComponent {
  /**
   * Names the modal outlet alone, so the router leaves the page in the primary outlet where it is
   * while the scanner opens over it.
   */
  protected readonly scanner = ['/', { outlets: { modal: ['qrcode-scanner'] } }];
  protected readonly loginGenerator = ['/', { outlets: { modal: ['qr-login-generator'] } }];
}
