/*
 * Adds scripts to a detached element and removes them again, with the list that `addScripts`
 * returned.
 */
import { TestBed } from '@angular/core/testing';
import { ScriptManagerService } from './script-manager.service';

it("a page's scripts are there as long as the page", () => {
  vi.spyOn(console, 'error').mockReturnValue();
  const service = TestBed.inject(ScriptManagerService);
  const parent = document.createElement('article');
  // The `data:` address gives no element and leaves no gap in the list; the one with "//" takes
  // the protocol of the page.
  const scripts = service.addScripts(['/a.js', 'data:text/javascript,alert(1)', '//widgets.example/b.js'], parent);
  expect(scripts?.map(({ src, async }) => [src, async])).toEqual([
    [new URL('/a.js', document.baseURI).href, true],
    [`${location.protocol}//widgets.example/b.js`, true],
  ]);
  expect([...parent.children]).toEqual(scripts);
  service.cleanScripts(scripts, parent);
  expect(parent.childElementCount).toBe(0);

  // Content without scripts needs no check by the caller: undefined passes through both methods.
  service.cleanScripts(service.addScripts(undefined));
  expect(service.addScripts(undefined)).toBeUndefined();
});
