import { Location } from '@angular/common';
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { NavigationDirectionTypes } from '@modules/shared/enums/navigation-direction-types.enum';
import { firstValueFrom } from 'rxjs';
import { EmptyComponent, FrameComponent } from '../../../../testing/frame.component';
import { ModalOutletService } from './modal-outlet.service';
import { NavigationDirectionService } from './navigation-direction.service';
import { NavigationZvkService } from './navigation-zvk.service';

describe('navigation', () => {
  let router: Router;
  const handleError = vi.fn();

  beforeEach(async () => {
    handleError.mockClear();
    TestBed.configureTestingModule({
      providers: [
        provideRouter([
          { path: 'br', children: [{ path: ':page', component: EmptyComponent }] },
          { path: 'error', outlet: 'modal', component: EmptyComponent },
          { path: 'bet-detail/:id', outlet: 'modal', component: EmptyComponent },
          { path: 'refused', outlet: 'modal', component: EmptyComponent, canActivate: [() => false] },
        ]),
        { provide: ErrorHandler, useValue: { handleError } },
      ],
    });
    router = TestBed.inject(Router);
    TestBed.createComponent(FrameComponent);
    await router.navigateByUrl('/br/ajuda?a=1');
  });

  describe('of dialogs', () => {
    let outlet: ModalOutletService;
    beforeEach(() => (outlet = TestBed.inject(ModalOutletService)));

    it('opens, replaces and closes them above the page', async () => {
      expect(await outlet.open('error', { queryParamsHandling: 'preserve' })).toBe(true);
      expect(router.url).toBe('/br/ajuda(modal:error)?a=1');
      expect(await outlet.replace('bet-detail/7', { queryParams: { b: 2 } })).toBe(true);
      expect(router.url).toBe('/br/ajuda(modal:bet-detail/7)?b=2');
      expect(await outlet.replace(['bet-detail', '8', { type: 'sms' }])).toBe(true);
      expect(router.url).toBe('/br/ajuda(modal:bet-detail/8;type=sms)');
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
  });

  it('names a dialog of the web-components bundle in the fragment', async () => {
    const zvk = TestBed.inject(NavigationZvkService);
    await zvk.navigateToZVKModal('register', '');
    expect(router.url).toBe('/br/ajuda?a=1#modal-register');
    await TestBed.inject(ModalOutletService).open('error');
    await zvk.navigateToZVKAuthologicRegister();
    expect(router.url).toBe('/br/ajuda#modal-register$fromAuthologic');
    zvk.setIsAuthologicEnabled(true);
    await zvk.navigateToZVKRegister();
    expect(router.url).toBe('/br/ajuda#modal-register-selection');
  });

  it('knows a step back until the next step forward', async () => {
    const directions = TestBed.inject(NavigationDirectionService);
    router.setUpLocationChangeListener();
    const direction = () => firstValueFrom(directions.getDirection());
    await router.navigateByUrl('/br/contato');
    expect(await direction()).toBe(NavigationDirectionTypes.forwardByRouter);

    TestBed.inject(Location).back();
    await vi.waitFor(() => expect(router.url).toBe('/br/ajuda?a=1'));
    expect(await direction()).toBe(NavigationDirectionTypes.backByBrowserButton);

    await router.navigateByUrl('/br/contato');
    expect(await direction()).toBe(NavigationDirectionTypes.forwardByRouter);

    directions.setNavigateFromBreadcrumb();
    await router.navigateByUrl('/br/ajuda');
    expect(await direction()).toBe(NavigationDirectionTypes.backByBreadcrumb);
  });
});
