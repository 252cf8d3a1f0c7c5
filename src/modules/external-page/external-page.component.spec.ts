import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { BehaviorSubject, of } from 'rxjs';
import { ExternalPageComponent } from './external-page.component';

describe('ExternalPageComponent', () => {
  const isLoggedIn = new BehaviorSubject<boolean | undefined>(undefined);

  function open(queryParams: object): { page: HTMLElement; frame: HTMLIFrameElement | null; leave: () => void } {
    TestBed.configureTestingModule({
      providers: [
        { provide: ActivatedRoute, useValue: { queryParams: of(queryParams) } },
        { provide: AuthorizationService, useValue: { isLoggedIn } },
      ],
    });
    const fixture = TestBed.createComponent(ExternalPageComponent);
    fixture.detectChanges();
    document.body.append(fixture.nativeElement);
    const page: HTMLElement = fixture.nativeElement;
    return { page, frame: page.querySelector('iframe'), leave: () => fixture.destroy() };
  }

  it('tells the framed page who is signed in, after each load and at each change', () => {
    const { frame, leave } = open({ page: '/loja.html' });
    const send = vi.spyOn(frame!.contentWindow!, 'postMessage').mockReturnValue();
    const sent = (): string[] => send.mock.calls.splice(0).map(([text]) => text);
    const signedIn = (isLoggedIn: boolean) => JSON.stringify({ action: 'authorizationChanged', data: { isLoggedIn } });
    const loaded = '{"action":"loaded","data":{}}';

    frame!.dispatchEvent(new Event('load'));
    expect(sent()).toEqual([loaded]);
    isLoggedIn.next(false);
    expect(sent()).toEqual([signedIn(false)]);
    frame!.dispatchEvent(new Event('load'));
    expect(sent()).toEqual([loaded, signedIn(false)]);
    isLoggedIn.next(true);
    expect(sent()).toEqual([signedIn(true)]);

    leave();
    isLoggedIn.next(false);
    expect(sent()).toEqual([]);
  });

  it.each([
    ['/loja.html', `${location.origin}/loja.html`],
    ['//loja.example/', `${location.protocol}//loja.example/`],
    ['https://loja.example/', 'https://loja.example/'],
  ])('frames %s', (page, address) => expect(open({ page }).frame?.src).toBe(address));

  it.each(['javascript:alert(1)', 'data:text/html,x', ' java\nscript:alert(1)', '', undefined])(
    'shows nothing for the address %j',
    (page) => {
      expect(open({ page, height: '600' }).frame).toBeNull();
    },
  );
});
