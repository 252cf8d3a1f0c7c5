/*
 * Changes one flag of `RateButtonComponent` and inherits the rest of its class; template and
 * styles are named again because Angular does not inherit them from a parent's decorator.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatTooltip } from '@angular/material/tooltip';
import { RateButtonComponent } from './rate-button.component';

/** The odds button of lists that name their columns. */
@Component({
  selector: 'rate-button-4',
  imports: [MatTooltip],
  templateUrl: './rate-button.component.html',
  styleUrl: './rate-button.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RateButton4Component extends RateButtonComponent {
  protected override readonly namesColumns = true;
}
