/*
 * Tests three controls by what they show and what they report. The select and the radio sit in
 * small pages with a form control, so values can be followed in both directions, from view to form
 * and back. The slide list is created directly, and its outputs are gathered in one list to check
 * their order as well. Signals and form values reach the view only after a tick or a change
 * detection, which is why the helpers run one before the view is read.
 */
import { Component, signal, viewChild } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { SbHorizontalSlideListComponent } from './sb-horizontal-slide-list.component';
import { SbRadioComponent } from './sb-radio.component';
import { SbSelectComponent } from './sb-select.component';

@Component({
  imports: [ReactiveFormsModule, SbSelectComponent],
  template: `
    <sb-select
      [formControl]="control"
      [options]="options()"
      [singleOptionAsPlaceholder]="singleOptionAsPlaceholder()"
      (change)="changes.push($event)"
    />
    <p></p>
  `,
})
class SelectPage {
  /**
   * The form starts on the second option, so index 1 shows that the value was looked up and not
   * just the first option taken.
   */
  readonly control = new FormControl<unknown>('rg');
  readonly singleOptionAsPlaceholder = signal(false);
  readonly options = signal([
    { key: 'cpf', value: 'CPF' },
    { key: 'rg', value: 'RG' },
    { key: '', value: 'Outro' },
    { key: 'cnh', value: 'CNH', isUsed: true },
  ]);
  readonly changes: unknown[] = [];
  readonly select = viewChild.required(SbSelectComponent);
}

describe('sb-select', () => {
  let fixture: ComponentFixture<SelectPage>;
  let page: SelectPage;
  let select: SbSelectComponent;
  const query = (selector: string) => fixture.nativeElement.querySelector(selector) as HTMLElement;
  // Sends the key to whatever has the focus, as a browser does, and tells whether the control kept
  // the key's default action from happening.
  const press = (key: string) => {
    const event = new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true });
    document.activeElement!.dispatchEvent(event);
    TestBed.tick();
    return event.defaultPrevented;
  };

  beforeEach(() => {
    fixture = TestBed.createComponent(SelectPage);
    // An element can take the focus only while it is in the document.
    document.body.append(fixture.nativeElement);
    fixture.autoDetectChanges();
    page = fixture.componentInstance;
    select = page.select();
  });
  // The page was added to the body by hand; left there, it would stay in the document for the
  // tests that follow.
  afterEach(() => fixture.nativeElement.remove());

  it('shows what the form holds, and ignores empty values', () => {
    expect([select.selectedIndex(), select.displayValue(), page.changes]).toEqual([1, 'RG', ['rg']]);
    page.control.setValue(null);
    expect(select.displayValue()).toBe('RG');
    // A key without an option gives index -1 but is still reported. Its text appears as soon as an
    // option with that key arrives, with no new write to the form.
    page.control.setValue('passaporte');
    expect([select.selectedIndex(), select.displayValue(), page.changes]).toEqual([-1, 'ssss', ['rg', 'passaporte']]);
    page.options.set([{ key: 'passaporte', value: 'Passaporte' }]);
    TestBed.tick();
    expect(select.displayValue()).toBe('Passaporte');
    select.clearSelect();
    expect([select.selectedIndex(), page.control.value, page.changes.at(-1)]).toEqual([-1, undefined, undefined]);
  });

  it('is used by keyboard', () => {
    query('.select').focus();
    expect(press('ArrowDown')).toBe(true);
    expect(document.activeElement?.textContent?.trim()).toBe('RG');
    // End goes to "Outro" and not to "CNH", which is last in the list but marked as used.
    press('End');
    // A key event made by a script doesn't set off the browser's own click, so the choice is made
    // with a separate one.
    document.activeElement!.dispatchEvent(new MouseEvent('click', { bubbles: true }));
    expect([select.isActive(), select.displayValue(), page.control.value]).toEqual([false, 'Outro', '']);
    expect(document.activeElement).toBe(query('.select'));

    press('ArrowDown');
    // The entries are evaluated in order: the first Escape closes the list and is used up, the
    // second finds it closed and is left to the page.
    expect([press('Escape'), select.isActive(), press('Escape')]).toEqual([true, false, false]);
  });

  it('stays open for a click inside and closes for one outside, which touches the control', () => {
    query('.select').click();
    TestBed.tick();
    query('[role=listbox]').click();
    expect([select.isActive(), page.control.touched]).toEqual([true, false]);
    query('p').click();
    expect([select.isActive(), page.control.touched]).toEqual([false, true]);
  });

  it('does not open for a single option that stands as its own answer', () => {
    page.singleOptionAsPlaceholder.set(true);
    // Keeps only the first option, which is then the whole list.
    page.options.update(([first]) => [first!]);
    TestBed.tick();
    select.toggleSelect();
    expect(select.isActive()).toBe(false);
    // The same single option opens once it no longer stands as the answer, so the setting decides
    // and not the length of the list alone.
    page.singleOptionAsPlaceholder.set(false);
    TestBed.tick();
    select.toggleSelect();
    expect(select.isActive()).toBe(true);
  });
});

@Component({
  imports: [ReactiveFormsModule, SbRadioComponent],
  template: `
    @for (value of ['decimal', 'fractional', 'american']; track value) {
      <sb-radio [formControl]="control" [value]="value" [label]="value" />
    }
  `,
})
class RadioPage {
  readonly control = new FormControl('decimal');
}

it('sb-radio: one option of a control is chosen, from the view and from code', () => {
  const fixture = TestBed.createComponent(RadioPage);
  fixture.autoDetectChanges();
  const { control } = fixture.componentInstance;
  const active = () => {
    TestBed.tick();
    const options: HTMLElement[] = [...fixture.nativeElement.querySelectorAll('.is-active')];
    return options.map(({ textContent }) => textContent.trim());
  };
  expect(active()).toEqual(['decimal']);
  fixture.nativeElement.querySelectorAll('.radio')[1].click();
  // The click changes the control, whose valueChanges reach all three radios; "decimal" then no
  // longer equals the written value and goes out. The value is read before active() runs its tick.
  expect([control.value, ...active()]).toEqual(['fractional', 'fractional']);
  control.setValue('american');
  expect(active()).toEqual(['american']);
  expect(fixture.nativeElement.querySelector('img').src).toContain('/img/icons/yellow/tick.svg');
});

describe('sb-horizontal-slide-list', () => {
  // Ids equal positions, so "Gols" has id 1 and index 1, while its tab is child 2 when "tudo"
  // stands first.
  const groups = ['Principais', 'Gols', 'Escanteios'].map((name, index) => ({ id: index, group: { id: index, name } }));
  let fixture: ComponentFixture<SbHorizontalSlideListComponent>;
  let events: unknown[];
  const strip = () => fixture.nativeElement.querySelector('.sb-basic-nav__list') as HTMLElement;
  const active = () => {
    fixture.detectChanges();
    return [...strip().querySelectorAll('.is-active')].map(({ textContent }) => textContent.trim());
  };

  // jsdom lays nothing out, so it can't scroll.
  beforeEach(() => (Element.prototype.scrollTo = vi.fn()));

  // Subscribes before the first change detection, because ngOnInit already emits and outputs don't
  // repeat a value to late subscribers.
  function draw(inputs: object): void {
    fixture = TestBed.createComponent(SbHorizontalSlideListComponent);
    events = [];
    const { selectChange, selectIndexChange, customFirstElementIsActive } = fixture.componentInstance;
    selectChange.subscribe(({ id }) => events.push({ id }));
    selectIndexChange.subscribe((index) => events.push(index));
    customFirstElementIsActive.subscribe((isActive) => events.push(isActive));
    const settings = { labelObject: 'group.name', isActiveObject: 'group.id', customFirstElement: 'tudo', ...inputs };
    Object.entries(settings).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    fixture.detectChanges();
  }

  it('begins with its first tab, or with the one asked for', () => {
    draw({ listElements: groups });
    expect([active(), events]).toEqual([['tudo'], [true]]);
    // The fixed tab is chosen first and reported with true; the element at index 2 then takes over
    // and reports its index before itself.
    draw({ listElements: groups, initialSelectedElementIndex: 2 });
    expect([active(), events]).toEqual([['Escanteios'], [true, 2, { id: 2 }]]);
    draw({ customFirstElement: undefined });
    // The list comes after ngOnInit, so nothing is emitted. The first tab is active only because
    // the selection falls back to the first element.
    fixture.componentRef.setInput('listElements', groups);
    expect([active(), events]).toEqual([['Principais'], []]);
  });

  it('keeps its choice when the list is loaded anew', () => {
    draw({ listElements: groups });
    (strip().children[2] as HTMLElement).click();
    // The clones are new objects, so the choice survives by the equal "group.id" and not by
    // identity.
    fixture.componentRef.setInput('listElements', structuredClone(groups));
    expect([active(), events]).toEqual([['Gols'], [true, 1, { id: 1 }]]);
    (strip().children[0] as HTMLElement).click();
    expect([active(), events.slice(3)]).toEqual([['tudo'], [undefined, true]]);
  });

  it('is pulled with the mouse, which chooses nothing then', () => {
    draw({ listElements: groups });
    // The events start on a tab and bubble to the strip. A detail of 1 marks the click as one of
    // the mouse; with 0 it would pass as a keyboard click and never be held back.
    const mouse = (type: string, clientX: number) =>
      strip().children[1]!.dispatchEvent(new MouseEvent(type, { clientX, bubbles: true, detail: 1 }));
    strip().scrollLeft = 10;
    // No button is down yet, so this move must not scroll.
    mouse('mousemove', 300);
    mouse('mousedown', 200);
    mouse('mousemove', 190);
    // The pulls of 10 and 20 take scrollLeft from 10 to 40. Their sum of 30 is above the tolerance
    // of 4, so the click that follows is stopped before it reaches the tab.
    mouse('mousemove', 170);
    mouse('mouseup', 170);
    mouse('click', 170);
    mouse('mousemove', 100);
    expect([strip().scrollLeft, active()]).toEqual([40, ['tudo']]);
    // A new press sets the distance back to 0, and without a move its click chooses the tab.
    mouse('mousedown', 100);
    mouse('mouseup', 100);
    mouse('click', 100);
    expect(active()).toEqual(['Principais']);
  });
});
