import { computed, Directive, ElementRef, inject, input, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { MyBet } from '@modules/shared/models/my-bet';
import { PressedOffer } from '@modules/shared/services/page/pressed-offer';
import { interval } from 'rxjs';

/** In milliseconds: so long a finger has been on its way when it comes down, and couldn't turn back any more. */
const ON_ITS_WAY = 400;
const LOOK_INTERVAL = 100;

/**
 * Pays bets out with a single press, so that one has to mean it: what it takes has stood in its place since a moment before
 * it began, and pays no less when it ends. Any other press does nothing.
 */
@Directive({
  selector: 'button[cashoutOf]',
  host: { '(pointerdown)': 'beginByHand()', '(keydown)': 'beginByKey($event)', '(click)': 'end($event)' },
})
export class CashoutButtonDirective {
  /** With what they pay now. */
  readonly cashoutOf = input.required<readonly MyBet[]>();
  readonly cashout = output();

  private readonly button = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly pressedOffer = inject(PressedOffer);
  private readonly offer = computed(() => `cash-out ${this.cashoutOf().map(({ id }) => id)}`);
  private readonly price = computed(() =>
    this.cashoutOf().reduce((sum, { earlyAmount }) => sum + (earlyAmount ?? 0), 0),
  );
  private place = placeOf(this.button);
  private standsSince = performance.now();

  constructor() {
    interval(LOOK_INTERVAL)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.look());
  }

  protected beginByHand(): void {
    this.look();
    if (performance.now() - this.standsSince >= ON_ITS_WAY) {
      this.begin();
    }
  }

  /** The focus goes along with a button that moves. */
  protected beginByKey({ repeat }: KeyboardEvent): void {
    if (!repeat) {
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

  /** Who scrolls moves it on the screen alone, and what sticks to an edge of the screen moves in the page alone. */
  private look(): void {
    const { onScreen, inPage } = this.place;
    this.place = placeOf(this.button);
    if (this.place.onScreen !== onScreen && this.place.inPage !== inPage) {
      this.standsSince = performance.now();
    }
  }
}

function placeOf(element: HTMLElement): { readonly onScreen: number; readonly inPage: number } {
  let inPage = 0;
  for (let box: Element | null = element; box instanceof HTMLElement; box = box.offsetParent) {
    inPage += box.offsetTop;
  }
  return { onScreen: element.getBoundingClientRect().top, inPage };
}
