/*
 * Follows scripts from request to result through `loadScriptInBody`, with load and error events
 * sent by hand in place of a network.
 */
import { TestBed } from '@angular/core/testing';
import { ScriptLoadResult, ScriptLoadService } from './script-load.service';

const { Completed, Error } = ScriptLoadResult;

it('an outside script is added once, and again when it has failed; every caller hears how it went', () => {
  const service = TestBed.inject(ScriptLoadService);
  const results: unknown[] = [];
  const ask = (address: string) => service.loadScriptInBody(address).subscribe((result) => results.push(result));
  const scripts = () => [...document.body.querySelectorAll<HTMLScriptElement>('script[src*="widgets.example"]')];

  ask('https://widgets.example/a.js');
  ask('https://widgets.example/a.js');
  ask('https://widgets.example/b.js');
  const [a, b] = scripts();
  expect(scripts()).toHaveLength(2);
  a!.dispatchEvent(new Event('load'));
  b!.dispatchEvent(new Event('error'));
  // The first address answers at once from its kept result. The second was forgotten when it
  // failed, so a new element is added and nothing is heard until its own load event.
  ask('https://widgets.example/a.js');
  ask('https://widgets.example/b.js');
  expect(results).toEqual([Completed, Completed, Error, Completed]);
  scripts()[1]!.dispatchEvent(new Event('load'));
  expect(results.at(-1)).toBe(Completed);

  vi.spyOn(console, 'error').mockReturnValue();
  ask('javascript:alert(1)');
  // An address that isn't on the web gives an error without an element, so the count stays at 2.
  expect([results.at(-1), scripts().length]).toEqual([Error, 2]);
  scripts().forEach((script) => script.remove());
});
