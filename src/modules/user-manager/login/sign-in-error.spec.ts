/*
 * An empty cookie string alone must not make a 403 refusal ask for cookies.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { refusalText } from './sign-in-error';

it('blames no cookies for a refusal where the browser takes them, though the page can read none', () => {
  expect(document.cookie).toBe('');
  expect(refusalText(new HttpErrorResponse({ status: 403 }))).toBe('');
});
