/*
 * Draws content with and without scripts, then destroys it and looks for what is left in the body.
 */
import { TestBed } from '@angular/core/testing';
import { CmsRouteContentComponent } from './cms-route-content.component';

it.each([
  {
    scripts: ['/a.js', 'javascript:alert(1)', 'https://editors.example/b.js'],
    run: ['/a.js', 'https://editors.example/b.js'],
  },
  { scripts: null, run: [] },
  { run: [] },
])('runs the scripts $run of $scripts while its content stands', ({ scripts, run }) => {
  vi.spyOn(console, 'error').mockReturnValue();
  // Reads the attribute, not the src property, which would turn "/a.js" into a full address.
  const addresses = () =>
    Array.from(document.querySelectorAll('body > script'), (script) => script.getAttribute('src'));
  const page = TestBed.createComponent(CmsRouteContentComponent);
  page.componentRef.setInput('content', { content: '<b id="oi" onclick="go()">Oi</b>', scripts });
  page.detectChanges();
  // Angular's own HTML sanitizer would have removed the id and the handler.
  expect((page.nativeElement as HTMLElement).querySelector('#oi')?.getAttribute('onclick')).toBe('go()');
  expect(addresses()).toEqual(run);
  page.destroy();
  // The scripts have to leave the body together with the component.
  expect(addresses()).toEqual([]);
});
