/*
 * Draws the head of the promotion page from the editors' texts and copies the code on a click. One
 * signal records that the copy has worked, and the button's class, its icon and the message all
 * follow it. The element with the status role is there from the start, so that screen readers
 * announce the message when it appears inside.
 */
import { Clipboard } from '@angular/cdk/clipboard';
import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { AssetsSrcDirective } from '@modules/shared/assets-src/assets-src.directive';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { PromoCodeContent } from './promo-code-content';

/**
 * Both the button's label and the clipboard take the code from here, so what is copied is what the
 * user sees.
 */
const PROMO_CODE = 'kr500';

/** The head of the page: what the code is worth, and the button that copies it and says so once it has. */
@Component({
  selector: 'promo-code-hero',
  imports: [AssetsSrcDirective, ZvkIconComponent],
  template: `
    <header class="sb-text sb-text--head hero-section">
      <img alt="hero-section-text" assetsSrc="img/landings/promo-code/hero-section-text.png" />
      <div [innerHTML]="texts().content"></div>
      <button
        type="button"
        class="btn btn--big btn--main btn--with-icon btn-promo"
        [class.btn-promo-checked]="promoCodeCopiedToClipboard()"
        (click)="copyToClipboard()"
      >
        <zvk-icon [name]="promoCodeCopiedToClipboard() ? 'tick' : 'copy'" />
        <span [innerHTML]="texts().button"></span> {{ promoCode }}
      </button>
      <div role="status">
        @if (promoCodeCopiedToClipboard()) {
          <p class="btn-promo-cloud btn-promo-cloud-in" [innerHTML]="texts().buttonCloud"></p>
        }
      </div>
    </header>
  `,
  styles: `
    img {
      display: block;
      max-width: 100%;
      max-height: 120px;
      margin-bottom: var(--kv-s3);
    }
    .btn-promo {
      margin-top: var(--kv-s4);
    }
    .btn-promo-cloud {
      margin-top: var(--kv-s2);
      font: var(--kv-type-name);
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PromoCodeHeroComponent {
  /**
   * The empty default lets the template read its fields before the texts have arrived; those parts
   * are blank until then.
   */
  readonly texts = input<PromoCodeContent>({});

  private readonly clipboard = inject(Clipboard);

  protected readonly promoCode = PROMO_CODE;
  /**
   * Nothing here sets it back to false, so the tick and the message stay as long as the component
   * does.
   */
  protected readonly promoCodeCopiedToClipboard = signal(false);

  protected copyToClipboard(): void {
    // `copy` returns false when the browser refuses. The button then stays as it was, and the user
    // can try again.
    if (this.clipboard.copy(PROMO_CODE)) {
      this.promoCodeCopiedToClipboard.set(true);
    }
  }
}
