/*
 * Drives the directive through a small host component to show that it works on a copy of the
 * record it is given. Clicks go through the two update functions, and the button texts reveal the
 * copy's state. Each step waits for the fixture to settle before the texts are read.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TemplateVarDirective } from './template-var.directive';

interface Vars {
  open: boolean;
  rows: Record<string, boolean>;
}

@Component({
  imports: [TemplateVarDirective],
  template: `
    <ng-container
      *templateVar="initial(); let vars = vars; let updateVar = updateVar; let updateVarObject = updateVarObject"
    >
      <button (click)="updateVar('open', !vars.open)">{{ vars.open }}</button>
      <button (click)="updateVarObject('rows', 'a', true)">{{ vars.rows['a'] }}</button>
    </ng-container>
  `,
})
class Screen {
  readonly initial = signal<Vars>({ open: false, rows: { a: false } });
}

describe('TemplateVarDirective', () => {
  it('keeps variables of its own, which outlive a new record', async () => {
    const fixture = TestBed.createComponent(Screen);
    await fixture.whenStable();
    // Queried afresh on each call, because a new record replaces the buttons.
    const buttons = () => Array.from<HTMLButtonElement>(fixture.nativeElement.querySelectorAll('button'));
    const texts = () => buttons().map(({ textContent }) => textContent);
    expect(texts()).toEqual(['false', 'false']);

    buttons().forEach((button) => button.click());
    await fixture.whenStable();
    expect(texts()).toEqual(['true', 'true']);
    // `rows.a` lies one level down, so a shallow copy would have changed this record too.
    expect(fixture.componentInstance.initial().rows).toEqual({ a: false });

    // The view is rebuilt, but `vars` is already filled, so the empty `rows` never shows.
    fixture.componentInstance.initial.set({ open: false, rows: {} });
    await fixture.whenStable();
    expect(texts()).toEqual(['true', 'true']);
  });
});
