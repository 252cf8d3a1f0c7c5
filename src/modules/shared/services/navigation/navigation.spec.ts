import { Location, LocationStrategy } from '@angular/common';
import { Component, ErrorHandler, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { NavigationDirectionTypes } from '@modules/shared/enums/navigation-direction-types.enum';
import { EmptyComponent, FrameComponent } from '@testing/frame.component';
import { take } from 'rxjs';
import { ModalOutletService } from './modal-outlet.service';
import { NavigationDirectionService } from './navigation-direction.service';
import { NavigationZvkService } from './navigation-zvk.service';
import { NumberedHistoryStrategy } from './numbered-history.strategy';

const directionsRead: NavigationDirectionTypes[] = [];

/** Asks how the user came while it is created, as lists do. */
@Component({ selector: 'list-page', template: '' })
class PageComponent {
  constructor() {
    inject(NavigationDirectionService)
      .getDirection()
      .pipe(take(1))
      .subscribe((direction) => directionsRead.push(direction));
  }
}

describe('navigation', () => {
  let router: Router;
  const handleError = vi.fn();

  beforeEach(async () => {
    handleError.mockClear();
    TestBed.configureTestingModule({
      providers: [
        provideRouter([
          { path: 'br/ajuda', component: PageComponent },
          { path: 'br/contato', component: PageComponent },
          { path: 'br/closed', component: PageComponent, canActivate: [() => false] },
          { path: 'error', outlet: 'modal', component: EmptyComponent },
          { path: 'bet-detail/:id', outlet: 'modal', component: EmptyComponent },
          { path: 'refusable', outlet: 'modal', component: EmptyComponent },
          { path: 'refused', outlet: 'modal', component: EmptyComponent, canActivate: [() => false] },
        ]),
        { provide: LocationStrategy, useExisting: NumberedHistoryStrategy },
        { provide: ErrorHandler, useValue: { handleError } },
      ],
    });
    router = TestBed.inject(Router);
    TestBed.createComponent(FrameComponent).autoDetectChanges();
    await router.navigateByUrl('/br/ajuda?a=1');
  });

  describe('of dialogs', () => {
    let outlet: ModalOutletService;
    beforeEach(() => (outlet = TestBed.inject(ModalOutletService)));

    it('opens, replaces and closes them above the page, which keeps its query', async () => {
      expect(await outlet.open('error')).toBe(true);
      expect(router.url).toBe('/br/ajuda(modal:error)?a=1');
      expect(await outlet.replace('bet-detail/7', { queryParams: { b: 2 } })).toBe(true);
      expect(router.url).toBe('/br/ajuda(modal:bet-detail/7)?a=1&b=2');
      expect(await outlet.replace(['bet-detail', '8', { type: 'sms' }])).toBe(true);
      expect(router.url).toBe('/br/ajuda(modal:bet-detail/8;type=sms)?a=1');
      expect(await outlet.open('error', { queryParams: { a: 1, b: 2 } })).toBe(true);
      expect(router.url).toBe('/br/ajuda(modal:error)?a=1&b=2');
      expect(await outlet.close()).toBe(true);
      expect(router.url).toBe('/br/ajuda?a=1');
      await router.navigateByUrl('/br/ajuda(modal:error)?redirect=%2Fbr');
      expect(await outlet.close()).toBe(true);
      expect(router.url).toBe('/br/ajuda');
    });

    it('answers false and stays on the page when a dialog is refused, unknown or overtaken', async () => {
      expect(await outlet.open('refused')).toBe(false);
      expect(handleError).not.toHaveBeenCalled();
      expect(await outlet.open('nowhere')).toBe(false);
      expect(handleError).toHaveBeenCalledOnce();
      expect(await Promise.all([outlet.open('error'), router.navigateByUrl('/br/contato')])).toEqual([false, true]);
      expect(router.url).toBe('/br/contato');
    });

    it.each<[string, (outlet: ModalOutletService, router: Router) => Promise<boolean>, string]>([
      ['dialog', (outlet) => outlet.replace('bet-detail/7'), '/br/ajuda(modal:bet-detail/7)?a=1'],
      ['page', (_, router) => router.navigateByUrl('/br/contato'), '/br/contato'],
    ])('leaves the last word to a %s that is asked for right after another dialog', async (_, ask, end) => {
      for (const start of ['/br/ajuda?a=1', '/br/ajuda(modal:refusable)?a=1']) {
        await router.navigateByUrl(start);
        expect(await Promise.all([outlet.replace('error'), ask(outlet, router)])).toEqual([false, true]);
        expect(router.url).toBe(end);
      }
    });
  });

  it('one press of the back or forward button passes over entries that show the same page', async () => {
    const outlet = TestBed.inject(ModalOutletService);
    TestBed.inject(NavigationDirectionService);
    router.setUpLocationChangeListener();
    await router.navigateByUrl('/br/contato');
    for (const id of ['7', '8']) {
      await outlet.open(['bet-detail', id]);
      await outlet.close();
    }
    await router.navigateByUrl('/br/contato?a=1');
    await router.navigateByUrl('/br/contato', { replaceUrl: true });
    await router.navigateByUrl('/br/ajuda');
    for (const [step, end] of [
      [-1, '/br/contato'],
      [-1, '/br/ajuda?a=1'],
      [1, '/br/contato'],
      [1, '/br/ajuda'],
    ] as const) {
      TestBed.inject(Location).historyGo(step);
      await vi.waitFor(() => expect(router.url).toBe(end));
    }
  });

  it("leaves a page's own steps to what lies over it, and passes over them once nothing is open", async () => {
    const history = TestBed.inject(NumberedHistoryStrategy);
    let open = 0;
    history.cover = { isOpen: () => open > 0, closeUppermost: () => open-- };
    router.setUpLocationChangeListener();
    const page = () => [router.url, history.path(), open];
    const cover = (count: number) => {
      open = count;
      history.takeOwnSteps(count);
    };
    const press = async (step: number, end: ReturnType<typeof page>) => {
      history.historyGo(step);
      await vi.waitFor(() => expect(page()).toEqual(end));
    };
    await router.navigateByUrl('/br/contato');
    cover(2);
    await router.navigateByUrl('/br/contato?a=2', { replaceUrl: true });
    await press(-1, ['/br/contato?a=2', '/br/contato?a=2', 1]);
    await press(-1, ['/br/contato?a=2', '/br/contato?a=2', 0]);
    await press(-1, ['/br/ajuda?a=1', '/br/ajuda?a=1', 0]);

    await press(1, ['/br/contato?a=2', '/br/contato?a=2', 0]);
    cover(1);
    open = 0;
    await press(-1, ['/br/ajuda?a=1', '/br/ajuda?a=1', 0]);
    cover(1);
    open = 0;
    await router.navigateByUrl('/br/contato');
    await press(-1, ['/br/ajuda?a=1', '/br/ajuda?a=1', 0]);
    expect(history.getEntryNumber()).toBe(1);
  });

  it('names a dialog of the web-components bundle in the fragment', async () => {
    const zvk = TestBed.inject(NavigationZvkService);
    await zvk.navigateToZVKModal('register', '');
    expect(router.url).toBe('/br/ajuda?a=1#modal-register');
    await TestBed.inject(ModalOutletService).open('error');
    await zvk.navigateToZVKAuthologicRegister();
    expect(router.url).toBe('/br/ajuda?a=1#modal-register$fromAuthologic');
    zvk.setIsAuthologicEnabled(true);
    await zvk.navigateToZVKRegister();
    expect(router.url).toBe('/br/ajuda?a=1#modal-register-selection');
  });

  it('tells a page that opens how the user came', async () => {
    const directions = TestBed.inject(NavigationDirectionService);
    router.setUpLocationChangeListener();
    const open = async (address: string) => {
      await router.navigateByUrl(address);
      return directionsRead.at(-1);
    };
    expect(await open('/br/contato')).toBe(NavigationDirectionTypes.forwardByRouter);

    TestBed.inject(Location).back();
    await vi.waitFor(() => expect(router.url).toBe('/br/ajuda?a=1'));
    expect(directionsRead.at(-1)).toBe(NavigationDirectionTypes.backByBrowserButton);
    TestBed.inject(Location).forward();
    await vi.waitFor(() => expect(router.url).toBe('/br/contato'));
    expect(directionsRead.at(-1)).toBe(NavigationDirectionTypes.forwardByRouter);
    TestBed.inject(Location).back();
    await vi.waitFor(() => expect(router.url).toBe('/br/ajuda?a=1'));
    expect(await open('/br/contato')).toBe(NavigationDirectionTypes.forwardByRouter);

    directions.setNavigateFromBreadcrumb();
    expect(await open('/br/ajuda')).toBe(NavigationDirectionTypes.backByBreadcrumb);
    expect(await open('/br/contato')).toBe(NavigationDirectionTypes.forwardByRouter);
  });

  it('forgets a step back that a guard refuses', async () => {
    const directions = TestBed.inject(NavigationDirectionService);
    directions.setNavigateFromBreadcrumb();
    await router.navigateByUrl('/br/closed');
    await router.navigateByUrl('/br/contato');
    expect(directionsRead.at(-1)).toBe(NavigationDirectionTypes.forwardByRouter);
  });
});
