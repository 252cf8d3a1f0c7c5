/*
 * Gives each tab body the active bet type, read once at creation and then kept current by the type
 * service's stream.
 */
import { Directive, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BetType } from '@modules/betslip/enums/bet-type.enum';
import { TypeService } from '@modules/betslip/services/stakes/type.service';

/** The body of one tab of the betslip. */
@Directive()
export abstract class BetslipTypeBaseComponent {
  private readonly type = inject(TypeService);

  /**
   * Templates reach only members of their class, so the enum is offered as one.
   */
  protected readonly Type = BetType;
  activeType = this.type.activeType;

  constructor() {
    this.type.activeTypeChanged.pipe(takeUntilDestroyed()).subscribe((type) => (this.activeType = type));
  }
}
