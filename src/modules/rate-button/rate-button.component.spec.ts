import { ComponentRef, Type } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { BetslipService } from '@modules/betslip/services/betslip.service';
import { Rate } from '@modules/shared/models/rate';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { provideRouterState } from '@store/router-state.providers';
import { FastBetWidgetControlService } from './fast-bet-widget-control.service';
import { RateButton4Component } from './rate-button-4.component';
import { RateButtonComponent } from './rate-button.component';
import { RateButtonData } from './rate-button-data';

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

beforeEach(() => void TestBed.configureTestingModule({ providers: [provideRouterState()] }));

describe('the odds button', () => {
  let fixture: ComponentFixture<RateButtonComponent>;
  let button: ComponentRef<RateButtonComponent>;
  const element = () => fixture.nativeElement.querySelector('button.odds') as HTMLButtonElement;
  const marks = () => [...element().classList].filter((name) => name.startsWith('is-')).sort();
  const text = () => element().textContent!.replace(/\s+/g, ' ').trim();

  function draw(
    inputs: Partial<RateButtonComponent>,
    component: Type<RateButtonComponent> = RateButtonComponent,
  ): void {
    fixture = TestBed.createComponent(component);
    button = fixture.componentRef;
    set({ type: 'decimal', ...inputs });
  }

  function set(inputs: Partial<RateButtonComponent>): void {
    for (const [name, value] of Object.entries(inputs)) {
      button.setInput(name, value);
    }
    fixture.detectChanges();
  }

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
    element().click();
    expect([marks(), element().disabled, pressed.mock.calls.length]).toEqual([['is-suspended'], true, 0]);
    set({ rateButtonData: stateWith({ isActive: true }) });
    element().click();
    expect([marks(), element().disabled, pressed.mock.calls.length]).toEqual([['is-active'], false, 1]);
  });

  it('keeps the marks of a change until their animation has ended, for all who show the selection', () => {
    draw({ rateButtonData: stateWith({ isIncreased: true }) });
    set({ rateButtonData: stateWith({ isActive: true }) });
    expect(marks()).toEqual(['is-active', 'is-increased']);
    const current = stateWith({ isDecreased: true }, 1.9);
    set({ rateButtonData: current });
    expect(marks()).toEqual(['is-decreased', 'is-increased']);

    element().dispatchEvent(new Event('animationend'));
    expect(marks()).toEqual([]);
    expect(Object.keys(current)).not.toContain('isIncreased');
  });

  it('is drawn anew only when its odds, its format or a mark have changed', () => {
    draw({ rateButtonData: stateWith() });
    set({ rateButtonData: stateWith({ name: 'Fora', rate: new Rate({ decimal: 2.1, fractional: '7/2' }) }) });
    set({ type: 'fractional' });
    expect(text()).toBe('7/2');
    set({ rateButtonData: stateWith({ rate: new Rate({ decimal: 2.1, fractional: '9/2' }) }) });
    expect(text()).toBe('7/2');
    set({ rateButtonData: stateWith({ rate: new Rate({ decimal: 5.5, fractional: '9/2' }) }) });
    expect(text()).toBe('9/2');
  });

  it('shows the whole name of its selection under the mouse', async () => {
    draw({ showName: true, rateButtonData: stateWith({ name: 'Esporte Clube Náutico de Araçá' }) });
    element().dispatchEvent(new MouseEvent('mouseenter'));
    fixture.detectChanges();
    expect(document.querySelector('mat-tooltip-component')?.textContent).toBe('Esporte Clube Náutico de Araçá');
  });
});

describe('an odds button with a press target', () => {
  let fixture: ComponentFixture<RateButtonComponent>;

  beforeEach(() => {
    vi.useFakeTimers();
    TestBed.overrideTemplate(RateButtonComponent, '<button #fastBetRateButton>{{ odds }}</button>');
    fixture = TestBed.createComponent(RateButtonComponent);
  });
  afterEach(() => vi.useRealTimers());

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
    fixture.destroy();
    vi.advanceTimersByTime(500);
    expect(control.isFastBetInitialized).toBe(false);
  });
});
