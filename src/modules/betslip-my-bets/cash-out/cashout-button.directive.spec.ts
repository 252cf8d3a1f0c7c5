import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { MyBet } from '@modules/shared/models/my-bet';
import { CashoutButtonDirective } from './cashout-button.directive';

const bet = (id: number, earlyAmount: number) => ({ id, earlyAmount }) as MyBet;

@Component({
  imports: [CashoutButtonDirective],
  template: '<button type="button" [cashoutOf]="bets()" (cashout)="paid.push(bets())"></button>',
})
class Offer {
  readonly bets = signal([bet(1, 47.5)]);
  readonly paid: (readonly MyBet[])[] = [];
}

describe('a button that cashes bets out', () => {
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());

  function draw() {
    const fixture = TestBed.createComponent(Offer);
    document.body.append(fixture.nativeElement);
    fixture.detectChanges();
    const button: HTMLElement = fixture.nativeElement.querySelector('button');
    const change = (...bets: MyBet[]) => {
      fixture.componentInstance.bets.set(bets);
      fixture.detectChanges();
    };
    return { button, change, paid: fixture.componentInstance.paid };
  }

  const down = (button: HTMLElement) => button.dispatchEvent(new Event('pointerdown', { bubbles: true }));
  const up = (button: HTMLElement) => button.dispatchEvent(new MouseEvent('click', { detail: 1 }));
  const key = (button: HTMLElement, repeat = false, name = ' ') =>
    button.dispatchEvent(new KeyboardEvent('keydown', { key: name, bubbles: true, repeat }));

  it.each<[string, MyBet[], number]>([
    ['stays', [bet(1, 47.5)], 1],
    ['rises', [bet(1, 50)], 1],
    ['falls', [bet(1, 12.56)], 0],
    ['is that of another bet by then', [bet(2, 50)], 0],
    ['has taken in another bet by then', [bet(1, 47.5), bet(2, 50)], 0],
  ])('counts a press during which its offer %s: %j, %i time(s)', (_, offer, times) => {
    const { button, change, paid } = draw();
    vi.advanceTimersByTime(1000);
    down(button);
    change(...offer);
    up(button);
    expect(paid).toHaveLength(times);

    change(bet(1, 47.5));
    key(button);
    change(...offer);
    key(button, true);
    button.click();
    expect(paid).toHaveLength(2 * times);
    // What the user has seen by now can be taken.
    vi.advanceTimersByTime(1000);
    down(button);
    up(button);
    expect(paid).toHaveLength(2 * times + 1);
  });

  it('counts no press of a finger that was on its way when the button came, or took in another bet', () => {
    const { button, change, paid } = draw();
    const press = () => {
      down(button);
      up(button);
      return paid.length;
    };
    expect(press()).toBe(0);
    vi.advanceTimersByTime(1000);
    expect(press()).toBe(1);
    change(bet(1, 47.5), bet(2, 50));
    expect(press()).toBe(1);
    vi.advanceTimersByTime(500);
    expect(press()).toBe(2);
  });

  it('counts the press of a screen reader whose user has gone on from another offer by key', () => {
    const { button, change, paid } = draw();
    key(button, false, 'Tab');
    change(bet(2, 50));
    up(button);
    expect(paid).toHaveLength(1);
  });
});
