import { TestBed } from '@angular/core/testing';
import { ScriptLoadResult, ScriptLoadService } from './script-load.service';

it('an outside script is added once, and every caller hears how it went', () => {
  const service = TestBed.inject(ScriptLoadService);
  const results: unknown[] = [];
  const ask = (address: string) => service.loadScriptInBody(address).subscribe((result) => results.push(result));
  const scripts = () => [...document.body.querySelectorAll('script')];

  ask('https://widgets.example/a.js');
  ask('https://widgets.example/a.js');
  ask('https://widgets.example/b.js');
  expect(scripts()).toHaveLength(2);
  scripts()[0]!.dispatchEvent(new Event('load'));
  scripts()[1]!.dispatchEvent(new Event('error'));
  ask('https://widgets.example/b.js');
  const { Completed, Error } = ScriptLoadResult;
  expect(results).toEqual([Completed, Completed, Error, Error]);
  scripts().forEach((script) => script.remove());
});
