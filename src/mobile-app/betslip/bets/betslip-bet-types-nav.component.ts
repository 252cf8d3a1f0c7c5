/*
 * Draws one button per bet type and reports presses to the type service. A press changes nothing
 * here directly: the new active type and the states come back through two streams, so the tabs
 * show what the service decided. Each change of type also tells the system service whether the
 * system is now the active one.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BetType } from '@modules/betslip/enums/bet-type.enum';
import { TypeState } from '@modules/betslip/models/type-state';
import { TypeSystemService } from '@modules/betslip/services/stakes/type-system.service';
import { TypeService } from '@modules/betslip/services/stakes/type.service';

/**
 * The Record type makes the compiler demand a name for each BetType, so a new type can't be added
 * without its label.
 */
const NAMES: Readonly<Record<BetType, string>> = {
  [BetType.Single]: 'simples',
  [BetType.Combi]: 'combinada',
  [BetType.System]: 'sistema',
};

/** The tabs of the betslip. One that the picks don't allow can be pressed, too: the notices then say why it stays closed. */
@Component({
  selector: 'betslip-bet-types-nav',
  template: `
    @for (state of typeStates; track state.id) {
      <button
        type="button"
        class="btn btn--big btn--bg-primary"
        [class.is-active]="state.active"
        [class.disabled]="state.disabled"
        [attr.aria-pressed]="state.active"
        (click)="setActiveType(state.id)"
      >
        {{ names[state.id] }}
      </button>
    }
  `,
  styleUrl: './betslip-bet-types-nav.component.scss',
  // The states change in place.
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipBetTypesNavComponent {
  private readonly type = inject(TypeService);

  protected readonly names = NAMES;
  activeType = this.type.activeType;
  /**
   * Read once for the first drawing; later lists arrive through typeStateChanged.
   */
  typeStates: readonly TypeState[] = this.type.getTypeStates();

  constructor() {
    const system = inject(TypeSystemService);
    this.type.activeTypeChanged.pipe(takeUntilDestroyed()).subscribe((activeType) => {
      this.activeType = activeType;
      // Called for the other types too, with false, so that leaving the system switches it off.
      system.setActiveTypeSystem(activeType === BetType.System);
    });
    this.type.typeStateChanged.pipe(takeUntilDestroyed()).subscribe((states) => (this.typeStates = states));
  }

  setActiveType(type: BetType): void {
    this.type.onChangeActiveType(type);
  }
}
