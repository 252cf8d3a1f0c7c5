/*
 * Renders the odds button and checks what a user gets from it: text, classes, spoken label,
 * tooltip and presses. In the first suite draw() creates the component and set() changes its
 * inputs; both leave the view updated, so element(), marks() and text() read the live DOM. The
 * second suite swaps the template for one with a press target and runs on fake timers, because
 * there the length of a press decides between betslip and widget.
 */
import { ComponentRef, Type } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { BetslipSelection } from '@modules/betslip/classes/betslip-selection';
import { BetslipService } from '@modules/betslip/services/betslip.service';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { Rate } from '@modules/shared/models/rate';
import { Selection } from '@modules/shared/models/selection';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { provideRouterState } from '@store/router-state.providers';
import { FastBetWidgetControlService } from './fast-bet-widget-control.service';
import { RateButton4Component } from './rate-button-4.component';
import { RateButtonData } from './rate-button-data';
import { RateButtonComponent } from './rate-button.component';

/**
 * A new record at each call: a signal input takes only another object as a change, and
 * clearMarks() deletes fields from the record it is given. The fields come last, so they win over
 * the defaults.
 */
function stateWith(fields: Partial<RateButtonData> = {}, decimal = 2.1): RateButtonData {
  return {
    isActive: false,
    isSuspended: false,
    name: 'Casa',
    rate: new Rate({ decimal, fractional: '11/10', american: '+110' }),
    rateType: 'decimal',
    selectionId: 700,
    betslipSelection: null,
    ...fields,
  };
}

// Runs before the setup of either suite, so the second can still override the template: that works
// only until TestBed has made its first instance.
beforeEach(async () => {
  const imports = [RateButtonComponent, RateButton4Component];
  await TestBed.configureTestingModule({ imports, providers: [provideRouterState()] }).compileComponents();
});

describe('the odds button', () => {
  let fixture: ComponentFixture<RateButtonComponent>;
  let button: ComponentRef<RateButtonComponent>;
  const element = () => fixture.nativeElement.querySelector('button.odds') as HTMLButtonElement;
  const marks = () => [...element().classList].filter((name) => name.startsWith('is-')).sort();
  const text = () => element().textContent!.replace(/\s+/g, ' ').trim();

  type Inputs = Partial<Record<keyof RateButtonComponent, unknown>>;

  function draw(inputs: Inputs, component: Type<RateButtonComponent> = RateButtonComponent): void {
    fixture = TestBed.createComponent(component);
    button = fixture.componentRef;
    set(inputs);
  }

  // All inputs are in before the view is checked, so they take effect together. setInput() also
  // marks the OnPush component for that check.
  function set(inputs: Inputs): void {
    for (const [name, value] of Object.entries(inputs)) {
      button.setInput(name, value);
    }
    fixture.detectChanges();
  }

  // The button's own format wins over that of the data: with type "fractional" the third row reads
  // rate.fractional, 11/10, though rateType is "decimal". In the last row the column 1 takes the
  // place of the name Casa.
  it.each([
    [RateButtonComponent, {}, '2.1'],
    [RateButtonComponent, { showName: true }, 'Casa 2.1'],
    [RateButtonComponent, { displayType: 'entry', type: 'fractional' }, 'Casa 11/10'],
    [RateButton4Component, { displayType: 'entry' }, 'Casa 2.1'],
    [RateButton4Component, { displayType: 'entry', useColumnName: true, column: '1' }, '1 2.1'],
  ] as const)('%o with %j reads "%s"', (component, inputs, expected) => {
    draw({ ...inputs, rateButtonData: stateWith() }, component);
    expect(text()).toBe(expected);
  });

  it('shows nothing without data, and takes no press while suspended', () => {
    const pressed = vi.fn();
    draw({});
    button.instance.rateClick.subscribe(pressed);
    expect([text(), marks(), element().disabled]).toEqual(['', [], false]);

    set({ rateButtonData: stateWith({ isSuspended: true }) });
    // A disabled button sends no click event, so the count stays 0.
    element().click();
    expect([marks(), element().disabled, pressed.mock.calls.length]).toEqual([['is-suspended'], true, 0]);
    set({ rateButtonData: stateWith({ isActive: true }) });
    element().click();
    expect([marks(), element().disabled, pressed.mock.calls.length]).toEqual([['is-active'], false, 1]);
  });

  it('marks a change until its animation has ended, for all who show the selection', () => {
    const risen = stateWith({ isIncreased: true });
    draw({ rateButtonData: risen });
    expect(marks()).toEqual(['is-increased']);

    // The listener sits on the host element, so the event must bubble up from the button.
    element().dispatchEvent(new Event('animationend', { bubbles: true }));
    fixture.detectChanges();
    expect(marks()).toEqual([]);
    // The mark has left the record itself, so another button that is given this record later
    // doesn't show it again.
    expect(Object.keys(risen)).not.toContain('isIncreased');
  });

  it('tells whose odds it shows, in the format of the user', () => {
    draw({ rateButtonData: stateWith({ name: 'Mais de 2.5' }) });
    expect(element().getAttribute('aria-label')).toBe('Mais de 2.5: 2.1');
    set({ rateButtonData: stateWith({ name: 'Mais de 3.5', rateType: 'american' }) });
    expect([text(), element().getAttribute('aria-label')]).toEqual(['+110', 'Mais de 3.5: +110']);
    // 1000.5 has six characters and so reaches LONG_ODDS; 2.1 and +110 stay below it.
    set({ rateButtonData: stateWith({}, 1000.5) });
    expect(marks()).toEqual(['is-long']);
  });

  it('takes no press that began on another line', () => {
    const pressed = vi.fn();
    // offerOf() makes "700 2.5" and "700 3.5" of these: two offers with one selection id.
    const onLine = (line: number) => {
      const market = new Market({ id: 70, line });
      return stateWith({ betslipSelection: new BetslipSelection({} as Selection, {} as Match, market) });
    };
    const lift = () => element().dispatchEvent(new MouseEvent('click', { detail: 1, bubbles: true }));
    draw({ rateButtonData: onLine(2.5) });
    button.instance.rateClick.subscribe(pressed);

    // The press begins on 2.5 and the line moves to 3.5 before the click, so the two offers
    // differ.
    element().dispatchEvent(new Event('pointerdown', { bubbles: true }));
    set({ rateButtonData: onLine(3.5) });
    lift();
    expect(pressed).not.toHaveBeenCalled();
    element().dispatchEvent(new Event('pointerdown', { bubbles: true }));
    lift();
    expect(pressed).toHaveBeenCalledOnce();
  });

  it.each([
    ['under the mouse', '.whole-name', new MouseEvent('mouseenter')],
    ['to the keyboard', 'button', new FocusEvent('focusin')],
  ])('shows the whole name of its selection %s', async (_, place, event) => {
    draw({ showName: true, rateButtonData: stateWith({ name: 'Esporte Clube Náutico de Araçá' }) });
    // The tooltip's code is imported on demand, so the name that carries it may appear after the
    // first draw.
    await vi.waitUntil(() => element().querySelector('.whole-name'));
    fixture.nativeElement.querySelector(place).dispatchEvent(event);
    fixture.detectChanges();
    // Material draws the tooltip in an overlay outside the fixture, hence the search in the whole
    // document.
    expect(document.querySelector('mat-tooltip-component')?.textContent).toBe('Esporte Clube Náutico de Araçá');
  });
});

describe('an odds button with a press target', () => {
  let fixture: ComponentFixture<RateButtonComponent>;

  beforeEach(() => {
    vi.useFakeTimers();
    // The reference lets the component's viewChild find a target; without one ngAfterViewInit()
    // doesn't start to time presses.
    TestBed.overrideTemplate(RateButtonComponent, '<button #fastBetRateButton>{{ odds }}</button>');
    fixture = TestBed.createComponent(RateButtonComponent);
  });
  afterEach(() => vi.useRealTimers());

  // The first check of the view runs ngAfterViewInit(), which attaches the mouse listeners; before
  // it a mousedown would be lost.
  function hold(time: number): void {
    fixture.detectChanges();
    const target: HTMLElement = fixture.nativeElement.querySelector('button');
    target.dispatchEvent(new MouseEvent('mousedown'));
    vi.advanceTimersByTime(time);
    target.dispatchEvent(new MouseEvent('mouseup', { bubbles: true }));
  }

  it('hands its selection to the betslip after a short press', () => {
    const betslipSelection = {} as RateButtonData['betslipSelection'];
    const { addSelection } = TestBed.inject(BetslipService);
    const handed = vi.spyOn(addSelection, 'next').mockReturnValue();
    fixture.componentRef.setInput('rateButtonData', stateWith({ betslipSelection }));
    hold(100);
    expect(handed).toHaveBeenCalledExactlyOnceWith(betslipSelection);
  });

  it('closes its widget when it goes, so that other buttons can be pressed', () => {
    TestBed.inject(AuthorizationService).isLoggedIn.next(true);
    const control = TestBed.inject(FastBetWidgetControlService);
    hold(600);
    expect(control.isFastBetInitialized).toBe(true);
    // Destroying runs the onDestroy callback, which sends the button's id to fastBetClose$ because
    // its widget is initialized.
    fixture.destroy();
    vi.advanceTimersByTime(500);
    expect(control.isFastBetInitialized).toBe(false);
  });
});
