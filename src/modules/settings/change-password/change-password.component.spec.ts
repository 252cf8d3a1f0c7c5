/*
 * Submits the complete form against a failing server and looks for the text that the user gets. A
 * reason given by the server is shown as it is, a refusal without one falls back to the text about
 * required fields, and status 0 says that the outcome is unknown.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideUser, TestUser } from '@testing/test-user';
import { throwError } from 'rxjs';
import { SignInAgainService } from '../sign-in-again.service';
import { ChangePasswordComponent } from './change-password.component';

describe('the form for a new password', () => {
  it.each([
    [400, { error_message: 'Senha fraca.' }, 'Senha fraca.'],
    [400, {}, 'Todos os campos são obrigatórios.'],
    [0, null, 'Não sabemos se a senha foi alterada. Entre de novo para ver qual delas vale.'],
  ])('says why it has failed: status %i with %j', (status, error, text) => {
    const changePassword = () => throwError(() => new HttpErrorResponse({ status, error }));
    TestBed.configureTestingModule({
      providers: [
        provideUser(Object.assign(new TestUser(), { changePassword })),
        { provide: SignInAgainService, useValue: {} },
      ],
    });
    const fixture = TestBed.createComponent(ChangePasswordComponent);
    fixture.detectChanges();
    const element: HTMLElement = fixture.nativeElement;
    // Every field gets a value. An empty one would stop the form before the request, with the same
    // text that the second row expects from the server's refusal.
    for (const field of element.querySelectorAll('input')) {
      field.value = 'segredo-1';
      field.dispatchEvent(new Event('input'));
    }
    element.querySelector<HTMLElement>('[type=submit]')?.click();
    fixture.detectChanges();
    expect(document.body.textContent).toContain(text);
  });
});
