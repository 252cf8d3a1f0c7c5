/*
 * Runs the promoted updater with the real engine against a local sandbox server, and checks that
 * odds changed while the user was away appear after the return. The order is essential: load, go
 * inactive, change the odds, become active again.
 */
import { TestBed } from '@angular/core/testing';
import { VisibilityService } from '@modules/core/visibility/visibility.service';
import { provideMatchesEngine } from '@modules/matches-container/engine/provide-matches-engine';
import { DataStorage } from '@modules/matches-container/updaters/data-storage';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { startSandbox } from '@sandbox/start-sandbox';
import { Browser } from '@sandbox/testing/browser';
import { provideSandbox } from '@testing/provide-sandbox';
import { TopFivePromotedUpdater } from './top-five-promoted-updater';

it('shows the odds of now to a user who was away for a moment', async () => {
  // Port 0 lets the system pick a free one.
  const sandbox = await startSandbox({ port: 0 });
  const operator = new Browser(sandbox.address);
  TestBed.configureTestingModule({
    providers: [provideSandbox(sandbox), provideMatchesEngine(), TopFivePromotedUpdater],
  });
  let markets: readonly MarketApi2[] = [];
  TestBed.inject(DataStorage).marketsVisible$.subscribe((list) => (markets = list));
  TestBed.inject(TopFivePromotedUpdater).init();
  await vi.waitFor(() => expect(markets.length).toBeGreaterThan(0));

  const { activityChangeSubject$ } = TestBed.inject(VisibilityService);
  activityChangeSubject$.next(false);
  // Taken after the wait above, which ensures that there is a first market.
  const { id } = markets[0]!.selections[0]!;
  await operator.control('PATCH', `selections/${id}`, { decimal: 21 });
  activityChangeSubject$.next(true);
  // Searches the latest markets at each call, as every emission replaces the array; a selection
  // that is missing for a while gives undefined and the wait goes on.
  const shownOdds = () =>
    markets.flatMap(({ selections }) => selections).find((selection) => selection.id === id)?.rate;
  await vi.waitFor(() => expect(shownOdds()?.decimal).toBe(21), { timeout: 3000 });

  // Destroying the injector first ends the updater's subscriptions before their server stops.
  TestBed.resetTestingModule();
  await sandbox.stop();
});
