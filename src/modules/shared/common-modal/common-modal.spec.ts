import { Location } from '@angular/common';
import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { EmptyComponent, FrameComponent } from '@testing/frame.component';
import { CommonModalData } from './common-modal-data';
import { commonModalRoutes } from './common-modal.routes';
import { CommonModalService } from './common-modal.service';

describe('common dialogs', () => {
  async function open() {
    vi.spyOn(window, 'scrollTo').mockReturnValue();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideRouter([
          ...commonModalRoutes,
          { path: 'br/:page', component: EmptyComponent },
          { path: '', component: EmptyComponent },
        ]),
      ],
    });
    const frame = TestBed.createComponent(FrameComponent);
    const router = TestBed.inject(Router);
    router.setUpLocationChangeListener();
    await router.navigateByUrl('/br/apostas?page=2');
    const element = frame.nativeElement as HTMLElement;
    const press = async (text: string) => {
      Array.from(element.querySelectorAll('button'))
        .find((button) => (button.textContent.trim() || button.ariaLabel) === text)!
        .click();
      await vi.waitFor(() => expect(router.url).toBe('/br/apostas?page=2'));
    };
    const text = (selector: string) => element.querySelector(selector)?.textContent?.trim();
    const shows = (selector: string, expected: string) => vi.waitFor(() => expect(text(selector)).toBe(expected));
    return { service: TestBed.inject(CommonModalService), router, press, shows };
  }

  it('run the step that the user agrees to, on its own object', async () => {
    const { service, router, press, shows } = await open();
    const betslip = {
      bets: 3,
      clear() {
        this.bets = 0;
      },
    };
    service.confirm({ message: 'Remover uma aposta?', callback: () => (betslip.bets = -1) });
    await shows('.sb-modal__headline', 'Remover uma aposta?');
    expect(router.url).toBe('/br/apostas(modal:confirmation)?page=2');

    service.confirm({ message: 'Remover todas?', callback: betslip.clear, context: betslip });
    await shows('.sb-modal__headline', 'Remover todas?');
    await press('Sim, eu concordo');
    expect(betslip.bets).toBe(0);
  });

  it('run nothing when the user declines or closes', async () => {
    const { service, press, shows } = await open();
    const callback = vi.fn();
    for (const button of ['Eu discordo, não, obrigado', 'Fechar']) {
      service.confirm({ message: button, callback });
      await shows('.sb-modal__headline', button);
      await press(button);
    }
    expect(callback).not.toHaveBeenCalled();
  });

  it.each<[CommonModalData, string]>([
    [{ message: 'Saldo insuficiente.' }, 'Saldo insuficiente.'],
    [{ message: 'a', translatedMessage: 'unknown' }, ''],
    [
      { translatedMessage: 'extraDataPopupThresholdLock' },
      'Sua conta está bloqueada até que você complete os seus dados. Por favor, contate o nosso Atendimento ao Cliente.',
    ],
  ])('report the error %j', async (data, message) => {
    const { service, press, shows } = await open();
    service.error(data);
    await shows('.sb-modal__text', message);
    await press('ok');
  });

  it('open an error over the home page, and again when the history brings it back', async () => {
    const { service, router, shows } = await open();
    service.error({ message: 'Sessão encerrada.' }, true);
    await shows('.sb-modal__text', 'Sessão encerrada.');
    expect(router.url).toBe('/(modal:error)');
    await router.navigateByUrl('/br/ajuda');
    TestBed.inject(Location).back();
    await shows('.sb-modal__text', 'Sessão encerrada.');
  });
});
