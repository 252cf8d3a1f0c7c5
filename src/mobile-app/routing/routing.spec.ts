import { provideHttpClient } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { aliasRoutes } from '@modules/home/alias.routes';
import { pageRoutes } from '@modules/home/page.routes';
import { UserInfo } from '@modules/shared/models/user-info';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { Store } from '@ngrx/store';
import { provideRouterState } from '@store/router-state.providers';
import { selectBreadcrumb } from '@store/router.selector';
import { FrameComponent } from '@testing/frame.component';
import { EMPTY, Observable } from 'rxjs';
import { provideRouting } from './routing.providers';

@Injectable()
class SignedInUser extends AuthorizationService {
  override checkSession(): void {
    this.sliderInfoResponseSubject$.next({});
    this.isLoggedIn.next(true);
  }

  override getInfo(): Observable<UserInfo> {
    return EMPTY;
  }
}

/** The pages that two aliases need and that editors bring. */
const cmsRoutes = [
  { path: 'alteracoes-termos-condicoes', urlToFetch: '/op/content/alteracoes', label: 'Alterações' },
  { path: 'calendario-do-advento', urlToFetch: '/op/content/advento' },
];

/** Pages that lead on: to their first part, or home where this edition has no such page. */
const ends: Partial<Record<string, string>> = {
  'bet-on-action': 'bet-on-action/real',
  configurações: 'configurações/perfil',
  pagamentos: 'pagamentos/depósito',
  'termos-e-condicoes': 'termos-e-condicoes/principal',
  'visao-panoramica': 'ao vivo',
  'visao-panoramica-mobile': '',
  careers: '',
  pickem: '',
};

describe('the route table', () => {
  let router: Router;

  beforeEach(() => {
    vi.stubGlobal('fetch', async () => new Response(JSON.stringify(cmsRoutes)));
    vi.spyOn(window, 'scrollTo').mockReturnValue();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideRouting(),
        provideRouterState(),
        { provide: AuthorizationService, useClass: SignedInUser },
      ],
    });
    router = TestBed.inject(Router);
    TestBed.createComponent(FrameComponent).autoDetectChanges();
  });

  afterEach(() => {
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
  });

  /** Opens the address and answers with the one that the app ends on. */
  async function visit(address: string): Promise<string> {
    await router.navigateByUrl(address);
    await vi.waitFor(() => expect(router.currentNavigation()).toBeNull());
    return decodeURIComponent(router.url);
  }

  it('opens every page at its own address, under its own name', async () => {
    const breadcrumb = TestBed.inject(Store).selectSignal(selectBreadcrumb);
    // No page has its content here, and a landing page without it leads home.
    vi.spyOn(TestBed.inject(NavigationService), 'navigateToHomePage').mockResolvedValue(true);
    for (const { path = 'Promocoes', label } of pageRoutes.filter(({ path }) => path !== '')) {
      expect.soft(await visit(`/br/${path}`)).toBe(`/br/${ends[path] ?? path}/`.replace('//', '/'));
      if (path in ends) {
        continue;
      }
      if (label) {
        expect.soft(breadcrumb()[0]?.label).toBe(label);
      }
    }
  });

  it('leads every second name to its page and keeps what follows', async () => {
    for (const { path, redirectTo } of aliasRoutes) {
      const end = ends[String(redirectTo)] ?? redirectTo;
      expect.soft(await visit(`/br/${path}?a=1#b`)).toBe(`/br/${end}?a=1#b`.replace('/?', '?'));
    }
  });

  it.each([
    ['/', '/br/'],
    ['/en/live/futebol/--/1', '/br/ao vivo/futebol/--/1/'],
    ['/br/home/live/', '/br/ao vivo/'],
    ['/br/meus-bonus/expirado', '/br/meus-bonus/expirado/'],
    ['/br/share-bet/1', '/br/share-bet/1/'],
    ['/br/payments/withdraw', '/br/pagamentos/saque/'],
    ['/br/pagamentos/deposit/promocode', '/br/pagamentos/depósito/'],
    ['/br/pagamentos/depósito/código promocional', '/br/pagamentos/depósito/'],
    ['/br/configurações/history', '/br/configurações/histórico/'],
    ['/br/settings/inbox/5', '/br/configurações/caixa de entrada/5/'],
    ['/br/settings/my-documents', '/br/configurações/meus-documentos-celular/'],
    ['/br/settings/unknown', '/br/'],
    ['/br/Pre-jogos', '/br/'],
    ['/br/share-bet', '/br/'],
    ['/xyz', '/br/'],
    ['/br/share-bet/regulamento.pdf', '/br/share-bet/regulamento.pdf'],
    ['/br/ajuda/(modal:bet-detail/1/2)/', '/br/ajuda(modal:bet-detail/1/2)/'],
    ['/br/live(modal:login)/#f', '/br/ao vivo(modal:login)/#f'],
    ['/(modal:login)?a=1', '/br(modal:login)?a=1'],
    ['/br/live?desconto=50%&a=%E9%C3%A9#10%', '/br/ao vivo?desconto=50%&a=%E9%C3%A9#10%'],
  ])('%s ends on %s', async (address, end) => {
    await visit(address);
    await vi.waitFor(() => expect(decodeURIComponent(router.url)).toBe(end));
  });

  it.each([
    ['/br/ajuda(modal:betslip-settings)', '/br/ajuda(modal:login-mobile)?redirect=/br/ajuda(modal:betslip-settings)/'],
    ['/br/minhas-apostas', '/br/ajuda(modal:login-mobile)?redirect=/br/minhas-apostas/'],
    ['/br/settings/profile', '/br/ajuda(modal:login-mobile)?redirect=/br/configura%C3%A7%C3%B5es/perfil/'],
    ['/br/minhas-apostas/a-bet', '/br/minhas-apostas/a-bet/'],
  ])('takes a visitor who asks for %s to %s', async (address, end) => {
    TestBed.inject(AuthorizationService).isLoggedIn.next(false);
    await visit('/br/ajuda');
    await visit(address);
    await vi.waitFor(() => expect(decodeURIComponent(router.url)).toBe(end));
  });
});
