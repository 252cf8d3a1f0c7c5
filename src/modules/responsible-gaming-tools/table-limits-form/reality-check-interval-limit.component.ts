/*
 * Renders one table row that offers the intervals of the player's licence and writes the picked
 * one into the form it is given. The limit names the control, the form group holds it, and the
 * licence type decides the options. The row sends nothing itself: a choice only changes the form's
 * value, and the form's owner saves it.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormGroup } from '@angular/forms';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { UserQueries } from '@modules/shared/user/user-queries';
import { limitTime } from '../limit-time';
import { intervalLabel, intervalsFor, RealityCheckLimit, shortIntervalLabel } from './reality-check';

/** The row of the limits in which players choose how often they are shown what they have played. */
@Component({
  selector: 'tr[reality-check-interval-limit]',
  imports: [ModalComponent, ZvkIconComponent],
  templateUrl: './reality-check-interval-limit.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RealityCheckIntervalLimitComponent {
  readonly limit = input.required<RealityCheckLimit>();
  /** Holds the interval's control. */
  readonly formGroupInstance = input.required<FormGroup>();
  readonly limitsEditMode = input(false);
  readonly isSending = input(false);

  /**
   * Undefined as long as the stream has emitted nothing, and intervalsFor then gives no options.
   */
  protected readonly licenseType = toSignal(inject(UserQueries).getUserLicenseType());
  protected readonly limitsSelectOptions = computed(() => intervalsFor(this.licenseType()));
  protected readonly control = computed(() => this.formGroupInstance().controls[this.limit().controlName]);
  protected readonly selectRealityCheckInterval = viewChild.required(ModalComponent);

  protected readonly label = intervalLabel;
  protected readonly shortLabel = shortIntervalLabel;
  protected readonly time = limitTime;

  protected select(minutes: number): void {
    void this.selectRealityCheckInterval().close();
    // A group without a control of that name gives undefined: the modal closes and nothing is
    // written.
    this.control()?.setValue(minutes);
  }
}
