import { TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';
import { LoadStateComponent } from './load-state.component';
import { Loader } from './loader';

type Inputs = Partial<Record<'content' | 'isLoading' | 'hasFailed' | 'emptyText', unknown>>;

describe('what stands in for a list', () => {
  function start(loader: object | null) {
    TestBed.configureTestingModule({ providers: [{ provide: Loader, useValue: loader }] });
    const fixture = TestBed.createComponent(LoadStateComponent);
    const element: HTMLElement = fixture.nativeElement;
    const show = (inputs: Inputs) => {
      Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
      fixture.detectChanges();
      return element.querySelector('preloader, load-failed, no-content')?.localName;
    };
    return { fixture, element, show };
  }

  it.each<[string | undefined, Inputs]>([
    ['preloader', { isLoading: true }],
    ['preloader', { isLoading: true, content: [] }],
    [undefined, { isLoading: true, content: [1] }],
    ['no-content', { content: [] }],
    ['no-content', { isLoading: false }],
    ['load-failed', { hasFailed: true, content: [] }],
    [undefined, { content: { balance: 0 } }],
  ])('is "%s" for %j', (expected, inputs) => expect(start(null).show(inputs)).toBe(expected));

  it('follows the loader of its screen, and has it try again', () => {
    const failed$ = new BehaviorSubject(false);
    const answered$ = new BehaviorSubject(false);
    const retry = vi.fn(() => failed$.next(false));
    const { element, show } = start({ failed$, answered$, retry });
    expect(show({})).toBe('preloader');
    failed$.next(true);
    expect(show({})).toBe('load-failed');
    element.querySelector('button')?.click();
    // Templates make `null` of a part of what hasn't come yet.
    expect([retry.mock.calls.length, show({ content: null })]).toEqual([1, 'preloader']);
    answered$.next(true);
    expect(show({ emptyText: 'Nenhum pagamento.' })).toBe('no-content');
    expect(element.textContent.trim()).toBe('Nenhum pagamento.');
  });

  it('says so when nobody tells it how the loading goes', () => {
    // The error comes from ngOnInit, which runs in the first detectChanges, so creating the
    // component alone would not throw.
    expect(() => start(null).show({})).toThrow('providers: [Loader]');
  });
});
