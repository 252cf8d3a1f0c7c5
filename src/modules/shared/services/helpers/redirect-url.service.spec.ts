import { DOCUMENT, Injector } from '@angular/core';
import { RedirectUrlService } from './redirect-url.service';

it.each([
  ['https://pay.example/?token=1', true],
  ['/br/conta/', true],
  ['javascript:alert(1)', false],
  ['//elsewhere.example', false],
])('leaves the app for %s: %s', (address, leaves) => {
  vi.spyOn(console, 'error').mockReturnValue();
  const document = { location: { href: 'here' } };
  const providers = [RedirectUrlService, { provide: DOCUMENT, useValue: document }];
  Injector.create({ providers }).get(RedirectUrlService).redirectUrl(address);
  expect(document.location.href).toBe(leaves ? address : 'here');
});
