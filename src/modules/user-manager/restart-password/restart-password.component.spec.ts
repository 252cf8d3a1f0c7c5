/*
 * Renders the password form with a user whose change request fails, submits it through the page,
 * and looks for the failure text in the rendered element. A refusal is told in the server's own
 * words, while a missing answer leaves the outcome open.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideUser, TestUser } from '@testing/test-user';
import { throwError } from 'rxjs';
import { RestartPasswordComponent } from './restart-password.component';

// Angular gives status 0 to a request that got no HTTP response, so that text must not claim that
// the old password still holds.
it.each([
  [406, { error_message: 'Senha fraca.' }, 'Senha fraca.'],
  [0, null, 'Não sabemos se a senha foi alterada.'],
])('tells how the wanted password has failed: status %i with %j', (status, error, text) => {
  const changePassword = () => throwError(() => new HttpErrorResponse({ status, error }));
  TestBed.configureTestingModule({ providers: [provideUser(Object.assign(new TestUser(), { changePassword }))] });
  const fixture = TestBed.createComponent(RestartPasswordComponent);
  fixture.detectChanges();
  const element: HTMLElement = fixture.nativeElement;
  const field = element.querySelector('input')!;
  field.value = 'segredo-1';
  // Setting the value alone does not reach Angular's form control; the input event does.
  field.dispatchEvent(new Event('input'));
  element.querySelector<HTMLElement>('[type=submit]')!.click();
  fixture.detectChanges();
  expect(element.textContent).toContain(text);
});
