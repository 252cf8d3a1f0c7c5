import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { provideRouterState } from '@store/router-state.providers';
import { TimeFiltersQueryParamsComponent } from './time-filters-query-params.component';

describe('the filter in the address', () => {
  let harness: RouterTestingHarness;
  let router: Router;

  async function visit(address: string): Promise<void> {
    TestBed.configureTestingModule({
      providers: [provideRouter([{ path: '**', component: TimeFiltersQueryParamsComponent }]), provideRouterState()],
    });
    harness = await RouterTestingHarness.create(address);
    router = TestBed.inject(Router);
  }

  function marked(): string[] {
    harness.detectChanges();
    return [...harness.routeNativeElement!.querySelectorAll('.is-active')].map(({ textContent }) => textContent.trim());
  }

  async function press(label: string): Promise<unknown[]> {
    const chips = [...harness.routeNativeElement!.querySelectorAll<HTMLElement>('.sb-bet-nav__item')];
    chips.find(({ textContent }) => textContent.trim() === label)!.click();
    await harness.fixture.whenStable();
    return [router.url, ...marked()];
  }

  it.each([
    ['/liga', ['todos']],
    ['/liga?filterByMatchTime=3', ['3 h']],
    ['/liga?filterByMatchTime=5&filterByTv=false', ['todos', 'TV']],
    ['/liga?filterByMatchTime=abc&filterByTv=', ['todos']],
  ])('%s marks %j', async (address, expected) => {
    await visit(address);
    expect(marked()).toEqual(expected);
  });

  it('is written by the chips, beside every other parameter', async () => {
    await visit('/liga?page=2&filterByMatchTime=3');
    expect(await press('8 h')).toEqual(['/liga?page=2&filterByMatchTime=8', '8 h']);
    expect(await press('TV')).toEqual(['/liga?page=2&filterByMatchTime=8&filterByTv=true', '8 h', 'TV']);
    expect(await press('8 h')).toEqual(['/liga?page=2&filterByTv=true', 'todos', 'TV']);
    expect(await press('TV')).toEqual(['/liga?page=2', 'todos']);
    expect(await press('todos')).toEqual(['/liga?page=2', 'todos']);
  });

  it('follows the address, as after the back button', async () => {
    await visit('/liga?filterByMatchTime=3');
    await router.navigateByUrl('/liga?filterByMatchTime=24');
    expect(marked()).toEqual(['24 h']);
  });
});
