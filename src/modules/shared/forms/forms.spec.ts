import { HttpErrorResponse } from '@angular/common/http';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { NEVER, Subject } from 'rxjs';
import { FormFieldComponent } from './form-field.component';
import { FormSending } from './form-sending';
import { readRefusal } from './read-refusal';

const refusal = (error: unknown) => new HttpErrorResponse({ status: 400, error });

@Component({
  imports: [FormFieldComponent, ReactiveFormsModule],
  template: `
    <form [formGroup]="form" (ngSubmit)="send()">
      <form-field label="cupom" for="code" [control]="form.controls.code" [texts]="{ required: 'Informe o código.' }">
        <input id="code" formControlName="code" />
      </form-field>
      <form-field label="rua" for="street" show="all" [control]="form.controls.address.controls.street">
        <input id="street" [formControl]="form.controls.address.controls.street" />
      </form-field>
      <button type="submit" [disabled]="sending.isSending()">Enviar</button>
    </form>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class Screen {
  readonly sending = new FormSending();
  readonly form = new FormGroup({
    code: new FormControl('', Validators.required),
    address: new FormGroup({ street: new FormControl('') }),
  });
  readonly requests: Subject<string>[] = [];
  readonly outcomes: unknown[] = [];

  send(): void {
    this.sending
      .send(this.form, () => {
        const request = new Subject<string>();
        this.requests.push(request);
        return request;
      })
      .subscribe({
        next: (answer) => this.outcomes.push(answer),
        error: (error: unknown) => this.outcomes.push(error),
      });
  }
}

describe('a form', () => {
  let fixture: ComponentFixture<Screen>;
  let screen: Screen;
  const find = <T extends HTMLElement>(selector: string) => fixture.nativeElement.querySelector(selector) as T;
  const texts = () =>
    Array.from(fixture.nativeElement.querySelectorAll('.kr-form-error') as NodeListOf<Element>, (e) => e.textContent);
  const type = (text: string) => {
    find<HTMLInputElement>('#code').value = text;
    find('#code').dispatchEvent(new Event('input'));
    fixture.detectChanges();
  };
  const press = () => {
    find('button').click();
    fixture.detectChanges();
  };

  beforeEach(() => {
    fixture = TestBed.createComponent(Screen);
    screen = fixture.componentInstance;
    document.body.append(fixture.nativeElement);
    fixture.detectChanges();
  });

  it('says what is missing before anything is sent', () => {
    expect(texts()).toEqual([]);
    press();
    expect([texts(), screen.requests.length]).toEqual([['Informe o código.'], 0]);
    expect(find('#code').getAttribute('aria-describedby')).toBe(find('[role=alert]').id);

    type('A');
    press();
    expect([texts(), screen.requests.length]).toEqual([[], 1]);
    expect(find('#code').hasAttribute('aria-invalid')).toBe(false);
  });

  it('sends one request at a time, and gives the keyboard back to its button', async () => {
    type('A');
    find('button').focus();
    press();
    find('form').dispatchEvent(new Event('submit'));
    expect([screen.requests.length, find<HTMLButtonElement>('button').disabled]).toEqual([1, true]);
    find('button').blur();

    screen.requests[0]?.next('ok');
    screen.requests[0]?.complete();
    fixture.detectChanges();
    expect([screen.outcomes, find<HTMLButtonElement>('button').disabled]).toEqual([['ok'], false]);
    await vi.waitFor(() => expect(document.activeElement).toBe(find('button')));
  });

  it('shows what the server refuses at its field until that changes or is sent again', () => {
    const errors = { code: ['Já foi usado.', 'Venceu.'], street: ['Curta.', 'Sem número.'], other: ['?'] };
    const refuse = () => {
      press();
      screen.requests.at(-1)?.error(refusal({ errors }));
      fixture.detectChanges();
    };
    type('A');
    refuse();
    expect(texts()).toEqual(['Já foi usado.', 'Curta.', 'Sem número.']);
    type('B');
    expect(texts()).toEqual(['Curta.', 'Sem número.']);
    refuse();
    press();
    expect([texts(), screen.requests.length]).toEqual([[], 3]);
  });
});

it('counts 30 s of silence as a failure', () => {
  vi.useFakeTimers();
  const sending = new FormSending();
  const fail = vi.fn();
  sending.send(new FormControl(''), () => NEVER).subscribe({ error: fail });
  vi.advanceTimersByTime(29_999);
  expect([sending.isSending(), fail.mock.calls.length]).toEqual([true, 0]);
  vi.advanceTimersByTime(1);
  expect([sending.isSending(), fail.mock.calls.length]).toEqual([false, 1]);
  vi.useRealTimers();
});

it.each<[string, unknown, object]>([
  ['a record', refusal({ error_message: 'Não.', status: 'x', detail: 3 }), { error_message: 'Não.' }],
  ['text', refusal('{"title":"Não.","errors":{"pin":"Curto."}}'), { title: 'Não.', errors: { pin: ['Curto.'] } }],
  ['fields', refusal({ errors: { pin: ['', 4, 'Curto.'], login: [], code: null } }), { errors: { pin: ['Curto.'] } }],
  ['a list', refusal({ errors: ['Não.'] }), {}],
  ['a page of a proxy', refusal('<html>502</html>'), {}],
  ['nothing', refusal(null), {}],
  ['no answer', new Error('Timeout'), {}],
])('reads a refusal that is %s', (_, error, expected) => expect(readRefusal(error)).toEqual(expected));
