/*
 * Drives the filter through a real router and follows one address through presses and navigation.
 * It checks both directions: the address lights the buttons, and a press rewrites the address.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideRouterState } from '@store/router-state.providers';
import { MatchVizuTypeFilterComponent } from './match-vizu-type-filter.component';
import { MatchVizuTypeFilterService } from './match-vizu-type-filter.service';

it('keeps the chosen kinds of pictures in the address, beside the list of live matches only', async () => {
  // The two routes differ in the subPage mark, which the component reads from the store.
  const routes = [
    { path: 'live', data: { subPage: 'live' }, children: [] },
    { path: 'other', children: [] },
  ];
  TestBed.configureTestingModule({ providers: [provideRouter(routes), provideRouterState()] });
  const router = TestBed.inject(Router);
  const { shouldBeVisible$ } = TestBed.inject(MatchVizuTypeFilterService);
  const fixture = TestBed.createComponent(MatchVizuTypeFilterComponent);
  // Queried afresh each time after rendering settles, as the buttons come and go with the
  // template.
  const buttons = async () => {
    await fixture.whenStable();
    return [...(fixture.nativeElement as HTMLElement).querySelectorAll('button')];
  };
  const active = async () =>
    (await buttons()).flatMap(({ ariaPressed, textContent }) => (ariaPressed === 'true' ? textContent.trim() : []));
  const press = async (index: number) => (await buttons())[index]!.click();

  await router.navigateByUrl('/live?page=2&matchVizuFilter=true');
  // The page is live, but the service hasn't yet said that the filter should be visible.
  expect(await buttons()).toEqual([]);
  shouldBeVisible$.next(true);
  expect(await active()).toEqual(['Vizu']);

  // Index 0 is Tv and index 2 is Vizu. page=2 has to survive both presses.
  await press(0);
  await vi.waitFor(() => expect(router.url).toBe('/live?page=2&matchVizuFilter=true&matchTvFilter=true'));
  expect(await active()).toEqual(['Tv', 'Vizu']);
  await press(2);
  await vi.waitFor(() => expect(router.url).toBe('/live?page=2&matchTvFilter=true'));

  // Visibility is still true here, so it is the missing mark that hides the buttons.
  await router.navigateByUrl('/other');
  expect(await buttons()).toEqual([]);
});
