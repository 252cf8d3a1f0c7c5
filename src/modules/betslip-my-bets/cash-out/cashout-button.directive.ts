import { computed, Directive, ElementRef, inject, input, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { MyBet } from '@modules/shared/models/my-bet';
import { PressedOffer } from '@modules/shared/services/page/pressed-offer';
import { interval } from 'rxjs';

/** In milliseconds: for so long before it comes down, a finger can't turn back any more. */
const ON_ITS_WAY = 400;
const LOOK_INTERVAL = 100;

/**
 * Pays bets out with a single press. A press counts only if the button has neither moved nor changed its bets for 400 ms
 * before it, and if the same bets pay no less at its end than at its beginning.
 */
@Directive({
  selector: 'button[cashoutOf]',
  host: { '(pointerdown)': 'beginByHand()', '(keydown)': 'beginByKey($event)', '(click)': 'end($event)' },
})
export class CashoutButtonDirective {
  /** The bets, with what each pays now. */
  readonly cashoutOf = input.required<readonly MyBet[]>();
  readonly cashout = output();

  private readonly button = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly pressedOffer = inject(PressedOffer);
  private readonly offer = computed(() => `cash-out ${this.cashoutOf().map(({ id }) => id)}`);
  private readonly price = computed(() =>
    this.cashoutOf().reduce((sum, { earlyAmount }) => sum + (earlyAmount ?? 0), 0),
  );
  private place = placeOf(this.button);
  private lastOffer?: string;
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

  /** A key also counts on a button that has just moved: the focus moves along with the button. */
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

  /**
   * The button has moved when both of its places have changed. Scrolling changes only its place on the screen; where
   * the button sticks to an edge of the screen, only that in the page.
   */
  private look(): void {
    const { onScreen, inPage } = this.place;
    this.place = placeOf(this.button);
    const hasMoved = this.place.onScreen !== onScreen && this.place.inPage !== inPage;
    const { lastOffer = this.offer() } = this;
    this.lastOffer = this.offer();
    if (hasMoved || this.lastOffer !== lastOffer) {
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
