/*
 * Keeps the open state of a list in a signal and reads the chosen form from RateService, so the
 * label follows that service wherever the change was made. A choice goes to the service first and
 * then to the function that the page around the app may offer. Clicks outside the element close
 * the list, while the toggle can also scroll it into view.
 */
import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RateService } from '@modules/core/api/rate/rate.service';
import { RateFormat } from '@modules/shared/models/rate-format';
import '@modules/shared/external-communication/vo4-helpers';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';

/** When the list has its new height. */
const SCROLL_DELAY = 100;

/** Shows in which form odds are written, and lets the user choose another for the whole app. */
@Component({
  selector: 'rate-format-select',
  imports: [ZvkIconComponent],
  templateUrl: './rate-format-select.component.html',
  styleUrl: './rate-format-select.component.scss',
  host: { '(document:click)': 'onDocumentClick($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RateFormatSelectComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly rateService = inject(RateService);

  /** Whether opening and closing bring the box into view. */
  readonly scrollEnabled = input(true);

  protected readonly formats: readonly { readonly value: RateFormat; readonly label: string }[] = [
    { value: 'decimal', label: 'Decimal' },
    { value: 'fractional', label: 'Fracional' },
    { value: 'american', label: 'Americano' },
  ];
  protected readonly isOpen = signal(false);
  /**
   * With requireSync, toSignal throws unless the stream gives a value on subscription, so the
   * state is never undefined.
   */
  protected readonly rateFormatState = toSignal(this.rateService.type, { requireSync: true });
  protected readonly currentLabel = computed(
    () => this.formats.find(({ value }) => value === this.rateFormatState())?.label,
  );

  protected changeRateType(format: RateFormat): void {
    this.rateService.saveRateFormat(format);
    // Each step is optional: without vo4, its betslip or the function, the choice has still gone
    // to the service.
    window.vo4?.betslip?.rateFormat?.(format);
  }

  protected dropdownToggle(): void {
    this.isOpen.update((isOpen) => !isOpen);
    if (this.scrollEnabled()) {
      setTimeout(() => this.element.scrollIntoView({ behavior: 'smooth' }), SCROLL_DELAY);
    }
  }

  /**
   * The click that opens the list reaches the document too; it comes from inside the element, so
   * it doesn't close the list again.
   */
  protected onDocumentClick({ target }: Event): void {
    if (target instanceof Node && !this.element.contains(target)) {
      this.isOpen.set(false);
    }
  }
}
