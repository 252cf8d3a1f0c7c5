import { TestBed } from '@angular/core/testing';
import { ToggleService } from './toggle.service';

it('the betslip stands open wherever there is room beside the page, and covers it only when it is opened', () => {
  const tablet = Object.assign(new EventTarget(), { matches: false });
  vi.spyOn(window, 'matchMedia').mockReturnValue(tablet as MediaQueryList);
  const toggle = TestBed.inject(ToggleService);
  const resize = (matches: boolean) => {
    tablet.matches = matches;
    tablet.dispatchEvent(new Event('change'));
    TestBed.tick();
  };
  const states: boolean[] = [toggle.betslipActive];
  const steps = [
    () => toggle.toggle(),
    () => toggle.toggle(),
    () => resize(true),
    () => toggle.toggle(false),
    // A page that needs the whole screen has the betslip as on a phone.
    () => (toggle.pageTakesScreen.set(true), TestBed.tick()),
    () => toggle.toggle(true),
    () => (toggle.pageTakesScreen.set(false), TestBed.tick()),
    () => resize(false),
  ];
  for (const step of steps) {
    step();
    states.push(toggle.betslipActive);
  }
  expect(states).toEqual([false, true, false, true, true, false, true, true, false]);
});
