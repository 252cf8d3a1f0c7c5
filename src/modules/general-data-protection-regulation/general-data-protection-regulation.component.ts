import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DialogPlaceholderComponent } from '@modules/shared/placeholder/dialog-placeholder.component';

/** Asks a player for the consent to be written to. */
@Component({
  selector: 'general-data-protection-regulation',
  imports: [DialogPlaceholderComponent],
  template: '<dialog-placeholder />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GeneralDataProtectionRegulationComponent {}
