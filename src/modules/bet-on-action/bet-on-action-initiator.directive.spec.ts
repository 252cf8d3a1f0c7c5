/*
 * Checks that the directive restarts the game when the currency changes. Both stubs write to one
 * list, so the test proves the order of starts and stops as well as their number.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BetOnActionConfig } from '@modules/user-manager/models/bet-on-action-config';
import { provideSettings } from '@testing/betslip';
import { provideUser, TestUser } from '@testing/test-user';
import { BetOnActionInitiatorDirective } from './bet-on-action-initiator.directive';

/**
 * Token and script state are fixed here, which leaves the currency as the only thing that changes.
 */
@Component({
  imports: [BetOnActionInitiatorDirective],
  template:
    '<div betOnActionInitiator containerId="#a" apiToken="abc" [config]="config" [isScriptLoaded]="true"></div>',
})
class PageComponent {
  protected readonly config = new BetOnActionConfig('abc', 'https://jogo.example', 'pt', 'https://jogo.example/a.js');
}

it('plays for the currency of the user, also when it comes later than the game', () => {
  const games: unknown[] = [];
  // The directive looks these functions up on `window` when it runs, so they must be there before
  // the first `detectChanges()`.
  vi.stubGlobal('startGame', ({ token, currency }: { token: string; currency: string }) =>
    games.push([token, currency]),
  );
  vi.stubGlobal('stopGame', () => games.push('stopped'));
  const user = new TestUser().become();
  TestBed.configureTestingModule({
    providers: [provideUser(user), provideSettings({ betslip: { defaultCurrency: 'BRL' } })],
  });
  const page = TestBed.createComponent(PageComponent);
  page.detectChanges();
  user.holdBalance({ balance: 100, currency: 'EUR' });
  page.detectChanges();
  page.destroy();
  // First the default BRL; then the effect's cleanup stops that game before EUR starts; the last
  // stop comes from `destroy()`.
  expect(games).toEqual([['abc', 'BRL'], 'stopped', ['abc', 'EUR'], 'stopped']);
  vi.unstubAllGlobals();
});
