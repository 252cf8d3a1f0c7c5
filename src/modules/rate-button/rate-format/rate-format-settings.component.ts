/*
 * Shows the current odds format, saves the one the user picks and then closes its own modal frame.
 * The format lives in RateService; the dialog reads it as a signal.
 */
import { ChangeDetectionStrategy, Component, inject, OnDestroy, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RateService } from '@modules/core/api/rate/rate.service';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { RateFormat } from '@modules/shared/models/rate-format';

/** The dialog in which the user picks the form of all odds. */
@Component({
  selector: 'rate-format-settings',
  imports: [ModalComponent],
  templateUrl: './rate-format-settings.component.html',
  styleUrl: './rate-format-settings.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RateFormatSettingsComponent implements OnDestroy {
  private readonly rateService = inject(RateService);
  private readonly frame = viewChild.required(ModalComponent);

  /**
   * With requireSync the signal has a format from the start; a source that doesn't emit on
   * subscription would throw.
   */
  protected readonly rateFormatState = toSignal(this.rateService.type, { requireSync: true });

  /**
   * Runs whichever way the dialog is left, so the block doesn't outlast it.
   */
  ngOnDestroy(): void {
    this.rateService.setBlockModal(false);
  }

  changeRateType(format: RateFormat): void {
    this.rateService.saveRateFormat(format);
    void this.frame().close();
  }
}
