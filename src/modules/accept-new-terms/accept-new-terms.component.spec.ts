import { provideHttpClient } from '@angular/common/http';
import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { AppKind, Environment } from '@environments';
import { EnvironmentHelper } from '@environments/environment-helper';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { guardVisit } from '@modules/shared/routing/route-guards';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { EmptyComponent, FrameComponent } from '@testing/frame.component';
import { BehaviorSubject, EMPTY, from, Observable } from 'rxjs';
import { AcceptNewTermsGuard } from './accept-new-terms.guard';
import { acceptNewTermsRoutes } from './accept-new-terms.routes';

@Component({ template: '' })
class MovedPageComponent {
  constructor() {
    void inject(Router).navigateByUrl('/b');
  }
}

describe('the question about new terms', () => {
  async function open(environment: Partial<Environment> = {}, app: AppKind = 'mobile-web') {
    const edition = new EnvironmentHelper();
    Object.assign(edition, {
      environment: { ...edition.environment, ...environment },
      config: { ...edition.config, app },
    });
    const isSuspended$ = new BehaviorSubject(false);
    const account = {
      isNewTermsModalDisabled: () => isSuspended$,
      disableNewTermsModal: () => isSuspended$.next(true),
      enableNewTermsModal: () => isSuspended$.next(false),
      acceptNewTerms: vi.fn<(accepted: boolean) => Observable<{ status?: string }>>(),
      setNewTermsAsAccepted: vi.fn(),
      setUpLocalStorageTermsNotAccepted: vi.fn(),
      getInfo: vi.fn(() => EMPTY),
    };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideRouter([
          ...acceptNewTermsRoutes,
          { path: 'terms', component: EmptyComponent, ...guardVisit(AcceptNewTermsGuard) },
          { path: 'lost', loadComponent: () => Promise.reject(new Error()), ...guardVisit(AcceptNewTermsGuard) },
          { path: 'moved', component: MovedPageComponent },
          { path: '**', component: EmptyComponent },
        ]),
        { provide: EnvironmentHelper, useValue: edition },
        { provide: AuthorizationService, useValue: account },
      ],
    });
    vi.spyOn(window, 'scrollTo').mockReturnValue();
    const frame = TestBed.createComponent(FrameComponent);
    const router = TestBed.inject(Router);
    await router.navigateByUrl('/a(modal:accept-new-terms)');
    frame.autoDetectChanges();
    const element = frame.nativeElement as HTMLElement;
    const press = async (text: string) => {
      const pressable = Array.from(element.querySelectorAll<HTMLElement>('button, label, a'));
      pressable.find(({ textContent }) => textContent?.trim() === text)!.click();
      await frame.whenStable();
    };
    const answer = (...status: string[]) =>
      account.acceptNewTerms.mockReturnValue(from(status.map((status) => ({ status }))));
    const title = () => element.querySelector('.is-visible h2')?.textContent?.trim();
    const ticked = () => Array.from(element.querySelectorAll('.check-row.is-active'), (row) => row.textContent?.trim());
    return { router, account, press, answer, title, ticked };
  }

  it('sends the one answer that is ticked, and nothing without one', async () => {
    const { account, press, answer, ticked } = await open();
    answer();
    await press('Finalizar');
    await press('Yes, eu concordo');
    await press('Não, obrigado, eu discordo');
    expect(ticked()).toEqual(['Não, obrigado, eu discordo']);
    await press('Não, obrigado, eu discordo');
    await press('Finalizar');
    expect(account.acceptNewTerms).not.toHaveBeenCalled();

    await press('Não, obrigado, eu discordo');
    await press('Finalizar');
    expect(account.acceptNewTerms.mock.calls).toEqual([[false]]);
  });

  it('waits while the user reads the terms, and comes back as it was', async () => {
    const { router, press, title, ticked } = await open();
    await vi.waitFor(() => expect(title()).toContain('FORAM ATUALIZADOS'));
    await press('Yes, eu concordo');
    await router.navigate([{ outlets: { primary: 'terms' } }]);
    await vi.waitFor(() => expect(title()).toBeUndefined());
    await router.navigate([{ outlets: { primary: 'b' } }]);
    await vi.waitFor(() => expect(title()).toContain('FORAM ATUALIZADOS'));
    expect(ticked()).toEqual(['Yes, eu concordo']);
  });

  it('stays when the terms fail to load, and away when the page after them does', async () => {
    const { router, account } = await open();
    const goTo = async (page: string) => {
      await router.navigate([{ outlets: { primary: page } }]).catch(() => undefined);
      return account.isNewTermsModalDisabled().value;
    };
    expect(await goTo('lost')).toBe(false);
    expect(await goTo('terms')).toBe(true);
    expect(await goTo('lost')).toBe(true);
    expect(await goTo('b')).toBe(false);
  });

  it('comes back when the page after the terms leads on by itself', async () => {
    const { router, account } = await open();
    await router.navigateByUrl('/terms');
    await router.navigateByUrl('/moved');
    await vi.waitUntil(() => router.url === '/b' && !router.currentNavigation());
    expect(account.isNewTermsModalDisabled().value).toBe(false);
  });

  it('closes at once in an edition without a confirmation, then asks what else waits', async () => {
    const { router, account, press, answer } = await open({ disableTermsConfirmationModal: true });
    account.getInfo.mockImplementation(() => {
      expect(router.url).toBe('/a');
      return EMPTY;
    });
    answer('success');
    await press('Yes, eu concordo');
    await press('Finalizar');
    await vi.waitFor(() => expect(account.getInfo).toHaveBeenCalledOnce());
    expect(account.setNewTermsAsAccepted).toHaveBeenCalledOnce();
  });

  it.each<[AppKind, boolean]>([
    ['mobile-android-app', false],
    ['mobile-ios-app', true],
  ])('leads whoever refuses to the money; in %s the betslip stays open: %s', async (app, staysOpen) => {
    const { router, account, press, answer, title } = await open({}, app);
    const betslip = TestBed.inject(ToggleService);
    betslip.toggle(true);
    answer('refused');
    await press('Não, obrigado, eu discordo');
    await press('Finalizar');
    await vi.waitFor(() => expect(title()).toBe('Você tem certeza?'));
    await press('Leve-me para a página de retiradas');
    await vi.waitFor(() => expect(router.url).toBe('/br/payments/withdraw/'));
    expect(betslip.betslipActive).toBe(staysOpen);
    expect(account.setUpLocalStorageTermsNotAccepted).toHaveBeenCalledOnce();
  });
});
