/*
 * Renders the bank account form with a faked PaymentService and checks which fields are visible,
 * what is sent, and how a refusal is put into words. Every test goes through open, which returns
 * helpers that act on the form as a user would and render again after each step.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { PaymentService } from '@modules/user-manager/services/payment.service';
import { provideUser } from '@testing/test-user';
import { of, throwError } from 'rxjs';
import { AddBankAccountComponent } from './add-bank-account.component';

/**
 * Portugal names its visible fields, Brasil has an empty list; the two cases are treated
 * differently.
 */
const fields = [
  {
    name: 'country',
    choices: [
      { value: 'PT', display_name: 'Portugal', visible_fields: ['country', 'iban'] },
      { value: 'BR', display_name: 'Brasil', visible_fields: [] },
    ],
  },
  { name: 'iban', label: 'IBAN' },
  { name: 'branch', label: 'Agência', tooltip: '0000' },
  { name: 'iban_account_number_confirm' },
];

function open(answer: object | undefined) {
  // Without an answer the account is accepted; an object becomes the body of a refusal with status
  // 400.
  const postBankAccount = vi.fn(() =>
    answer ? throwError(() => new HttpErrorResponse({ status: 400, error: answer })) : of({}),
  );
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      provideUser(),
      { provide: PaymentService, useValue: { getBankAccountFields: () => of({ fields }), postBankAccount } },
    ],
  });
  const fixture = TestBed.createComponent(AddBankAccountComponent);
  fixture.detectChanges();
  const find = <T extends HTMLElement>(selector: string) => fixture.nativeElement.querySelector(selector) as T;
  const type = (selector: string, value: string) => {
    find<HTMLInputElement>(selector).value = value;
    // The event has to fit the element, since setting a value from code fires none.
    find(selector).dispatchEvent(new Event(selector === 'select' ? 'change' : 'input'));
    fixture.detectChanges();
  };
  const send = () => {
    find('form').dispatchEvent(new Event('submit'));
    fixture.detectChanges();
  };
  const all = (selector: string) => [...fixture.nativeElement.querySelectorAll(selector)] as HTMLElement[];
  const texts = () => all('p[class*=error]').map((e) => e.textContent?.trim());
  return { postBankAccount, type, send, all, texts };
}

it('shows the fields of the chosen country, and sends the others, too', () => {
  const { postBankAccount, type, send, all } = open(undefined);
  const hidden = () => all('.is-hidden').filter((e) => e.matches('.input-wrapp')).length;
  type('#bank-branch', '12');
  type('select', 'PT');
  // Portugal shows country and iban, which leaves branch and iban_account_number_confirm hidden.
  expect(hidden()).toBe(2);
  type('select', 'BR');
  // An empty list hides nothing.
  expect(hidden()).toBe(0);
  type('select', 'PT');
  send();
  // The branch typed before the choice is sent although it is hidden, and untouched fields go out
  // as empty text. Comparing the JSON also fixes the order of the fields.
  expect(JSON.stringify(postBankAccount.mock.calls)).toBe(
    '[[{"confirm_ownership":1,"country":"PT","iban":"","branch":"12","iban_account_number_confirm":""}]]',
  );
});

const unexplained = 'Não foi possível concluir. Tente novamente.';
// Of several messages for one field only the first is shown. Errors for
// iban_account_number_confirm or an unknown field, and a refusal without any reason, end in the
// general sentence.
it.each([
  [{ error: 'Conta recusada.' }, ['Conta recusada.']],
  [{ errors: { iban: ['Curto.', 'Errado.'] } }, ['Obrigatóri', 'Curto.']],
  [{ errors: { confirm_ownership: ['Falta.'] } }, ['Obrigatóri']],
  [{ errors: { iban_account_number_confirm: ['Falta.'] } }, [unexplained]],
  [{ errors: { other: ['?'] } }, [unexplained]],
  [{}, [unexplained]],
])('after the refusal %j says %j until something is typed', (refusal, expected) => {
  const { type, send, texts } = open(refusal);
  send();
  expect(texts()).toEqual(expected);
  type('#bank-iban', 'PT50');
  // Typing an IBAN clears the messages, except after a refusal over confirm_ownership, which
  // typing doesn't settle.
  expect(texts()).toEqual('errors' in refusal && 'confirm_ownership' in refusal.errors ? expected : []);
});
