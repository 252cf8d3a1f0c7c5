import { computed, DestroyRef, Directive, ElementRef, inject, input, output } from '@angular/core';
import { StandingRows } from '@modules/shared/helpers/standing-rows';
import type { MyBet } from '@modules/shared/models/my-bet';
import { PressedOffer } from '@modules/shared/services/page/pressed-offer';

/** In milliseconds: for so long before it comes down, a finger can't turn back any more. */
const ON_ITS_WAY = 400;

/**
 * Pays bets out with a single press. A press counts only if the button has neither moved nor changed its bets for 400 ms
 * before it, and if the same bets pay no less at its end than at its beginning.
 */
@Directive({
  selector: 'button[cashoutOf]',
  host: {
    '[attr.data-cashes-out]': 'standsSince()',
    '(pointerdown)': 'beginByHand()',
    '(keydown)': 'beginByKey($event)',
    '(click)': 'end($event)',
  },
})
export class CashoutButtonDirective {
  /** The bets, with what each pays now. */
  readonly cashoutOf = input.required<readonly MyBet[]>();
  readonly cashout = output();

  private readonly pressedOffer = inject(PressedOffer);
  private readonly offer = computed(() => `cash-out ${this.cashoutOf().map(({ id }) => id)}`);
  private readonly price = computed(() =>
    this.cashoutOf().reduce((sum, { earlyAmount }) => sum + (earlyAmount ?? 0), 0),
  );
  /** When it has come for these bets. Whoever shields it from second presses reads that from its attribute. */
  protected readonly standsSince = computed(() => {
    this.offer();
    return performance.now();
  });

  constructor() {
    const button = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    inject(DestroyRef).onDestroy(inject(StandingRows).add(button));
  }

  protected beginByHand(): void {
    if (performance.now() - this.standsSince() >= ON_ITS_WAY) {
      this.begin();
    }
  }

  /** A key also counts on a button that has just moved: the focus moves along with the button. */
  protected beginByKey({ key, repeat }: KeyboardEvent): void {
    if (!repeat && (key === 'Enter' || key === ' ')) {
      this.begin();
    }
  }

  protected end(click: MouseEvent): void {
    if (this.pressedOffer.hasChosen(click, this.offer(), this.price())) {
      this.cashout.emit();
    }
  }

  private begin(): void {
    this.pressedOffer.begin(this.offer(), this.price());
  }
}
