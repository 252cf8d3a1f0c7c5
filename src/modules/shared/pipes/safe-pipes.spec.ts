/*
 * Renders the pipes through a real template, so the tests read what ends up in the page after
 * Angular's own handling of bindings. The host component binds one markup to both HTML pipes and
 * one address to a frame; show fills it in and returns its element.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { HtmlPipe } from './html.pipe';
import { SafeHtmlPipe } from './safe-html.pipe';
import { SafeUrlPipe } from './safe-url.pipe';

/**
 * The two div elements must stay first and in this order, as the markup test takes them by
 * position.
 */
@Component({
  imports: [HtmlPipe, SafeHtmlPipe, SafeUrlPipe],
  template: `
    <div [innerHTML]="markup | html"></div>
    <div [innerHTML]="markup | safeHtml"></div>
    <iframe [src]="address | safeUrl"></iframe>
  `,
})
class Screen {
  markup = '';
  address?: string;
}

function show(settings: Partial<Screen>): HTMLElement {
  const fixture = TestBed.createComponent(Screen);
  // The values must be in place before detectChanges, which runs the pipes.
  Object.assign(fixture.componentInstance, settings);
  fixture.detectChanges();
  return fixture.nativeElement;
}

describe('markup of the content service', () => {
  // Both pipes must give the same result, as safeHtml is used here without its sanitise flag.
  // Names, styles and web frames stay, while handlers and scripts go. A browser ignores a line
  // break within a scheme, so the broken "javascript:" has to lose its href as well.
  it.each<[string, string]>([
    [
      '<a id="regras" name="regras" class="x" style="color: red" href="/br/ajuda" target="_blank">a</a>',
      '<a id="regras" name="regras" class="x" style="color: red" href="/br/ajuda" target="_blank">a</a>',
    ],
    ['<b onclick="x()">a</b><script>x()</script>', '<b>a</b>'],
    ['<a href="java\nscript:x()">a</a>', '<a>a</a>'],
    [
      '<iframe src="https://video.example/1" allowfullscreen=""></iframe>',
      '<iframe src="https://video.example/1" allowfullscreen=""></iframe>',
    ],
    ['<style>p { color: red }</style><p>a</p>', '<style>p { color: red }</style><p>a</p>'],
    ['<a href="/x" mobilepreventopenlink="false">a</a>', '<a href="/x" mobilepreventopenlink="false">a</a>'],
    ['<iframe src="javascript:x()"></iframe><iframe srcdoc="<script>x()</script>"></iframe>', ''],
  ])('%s becomes %s', (markup, expected) => {
    const [html, safeHtml] = show({ markup }).children;
    expect(html!.innerHTML).toBe(expected);
    expect(safeHtml!.innerHTML).toBe(expected);
  });
});

describe('SafeUrlPipe', () => {
  // The refused address with a blank in front matters because browsers drop leading blanks before
  // they read the scheme.
  it.each([
    ['https://games.example/1?a=b', 'https://games.example/1?a=b'],
    ['/br/ajuda', '/br/ajuda'],
    [' javascript:alert(1)', ''],
    ['data:text/html,<script>', ''],
    [undefined, ''],
  ])('lets a frame load %s as "%s"', (address, expected) => {
    // Reads the attribute as written; the src property would give "/br/ajuda" as a full address.
    expect(show({ address }).querySelector('iframe')!.getAttribute('src')).toBe(expected);
  });
});
