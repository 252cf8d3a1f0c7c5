/*
 * Checks how plain links become router addresses, in a browser and in a phone app's files, and
 * which links lie inside web components. Links are built in a separate document, so each case can
 * choose its base address.
 */
import type { Router } from '@angular/router';
import { HrefHelper, isInsideWebComponent } from './href-helper';

/**
 * mapUrl reads nothing of the router but its url.
 */
const router = { url: '/br/ao%20vivo/?a=1#topo' } as Router;

/** A link as a page at the given base address resolves it. */
function link(href: string, base: string): HTMLAnchorElement {
  const page = document.implementation.createHTMLDocument();
  page.head.innerHTML = `<base href="${base}">`;
  page.body.innerHTML = `<a href="${href}"></a>`;
  return page.querySelector('a')!;
}

describe('HrefHelper', () => {
  // "#faq" keeps the current page with its query and replaces "#topo". An address that can't be
  // parsed has no matching protocol, and gives undefined.
  it.each([
    ['/br/ajuda/', '/br/ajuda'],
    ['br/ajuda/?a=/b/#c', '/br/ajuda?a=/b/#c'],
    ['/', '/'],
    ['#faq', '/br/ao%20vivo/?a=1#faq'],
    ['https://korvano.example/br/', '/br'],
    ['http://korvano.example/br/', undefined],
    ['https://other.example/?from=https://korvano.example/br/', undefined],
    ['//other.example/br/', undefined],
    ['/regulamento.pdf?v=2', undefined],
    ['mailto:ajuda@korvano.example', undefined],
    ['https://[', undefined],
  ])('maps %s to %s in a browser', (href, url) => {
    expect(HrefHelper.mapUrl(link(href, 'https://korvano.example/'), router, false)).toBe(url);
  });

  // A fragment with a slash is an address of the app; one without stays on the current page.
  it.each([
    ['#/br/ajuda/', '/br/ajuda'],
    ['index.html#/br/ajuda', '/br/ajuda'],
    ['index.html', '/'],
    ['#modal-register', '/br/ao%20vivo/?a=1#modal-register'],
    ['https://korvano.example/br/', undefined],
  ])('maps %s to %s in the files of a phone app', (href, url) => {
    expect(HrefHelper.mapUrl(link(href, 'file:///app/www/index.html'), router, true)).toBe(url);
  });
});

// Only ancestors count: the icon in the last row lies below the link.
it.each([
  ['<zvk-menu><p><a></a></p></zvk-menu>', true],
  ['<el-sb-footer><a></a></el-sb-footer>', true],
  ['<cms-footer><a><zvk-icon></zvk-icon></a></cms-footer>', false],
])('tells whether the link in %s belongs to the web-components bundle: %s', (markup, inside) => {
  document.body.innerHTML = markup;
  expect(isInsideWebComponent(document.querySelector('a'))).toBe(inside);
});
