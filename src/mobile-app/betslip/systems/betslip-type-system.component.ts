/*
 * Shows the picks of the system above its variants and follows which part of the tab is active.
 * The active part is read once for the start, then a stream keeps it up to date. After the first
 * render the variants are scrolled into view if there are no combinations to play yet.
 */
import {
  afterNextRender,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BetslipActionsTypesButtonsComponent } from '@mobile-app/betslip/actions/betslip-actions-types-buttons.component';
import { BetslipEventsComponent } from '@mobile-app/betslip/bets/betslip-events.component';
import { BetslipTypeBaseComponent } from '@mobile-app/betslip/bets/betslip-type-base.component';
import { TypeSystemService } from '@modules/betslip/services/stakes/type-system.service';
import { BetslipSystemsComponent } from './betslip-systems.component';
import { SystemsTabService } from './systems-tab.service';

/** The tab of the system: its picks, then the variants to play. */
@Component({
  selector: 'betslip-type-system',
  imports: [BetslipActionsTypesButtonsComponent, BetslipEventsComponent, BetslipSystemsComponent],
  template: `
    <betslip-events />
    <betslip-actions-types-buttons />
    <betslip-systems />
  `,
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipTypeSystemComponent extends BetslipTypeBaseComponent {
  private readonly tabs = inject(SystemsTabService);

  // Set by some hosts; they change nothing here.
  readonly isBonus = input(false, { transform: booleanAttribute });
  readonly isBetbuilder = input(false, { transform: booleanAttribute });

  /**
   * Read as an element, since scrolling needs the host node and not the component.
   */
  private readonly variants = viewChild.required(BetslipSystemsComponent, { read: ElementRef });
  activeSystemsTab = this.tabs.activeSystemsTab;

  constructor() {
    super();
    this.tabs.activeSystemsTabChanged.pipe(takeUntilDestroyed()).subscribe((tab) => (this.activeSystemsTab = tab));
    // Injected here because the callback below runs outside the injection context.
    const system = inject(TypeSystemService);
    afterNextRender(() => {
      // Nothing can be placed before one is chosen, and they stand below all picks.
      if (system.getAllCombinationsNumber(false) === 0) {
        // With 'nearest' nothing moves if the variants are fully in view already.
        this.variants().nativeElement.scrollIntoView({ block: 'nearest' });
      }
    });
  }
}
