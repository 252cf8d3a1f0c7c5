import { signal } from '@angular/core';
import { AbstractControl } from '@angular/forms';
import { defer, EMPTY, finalize, Observable, tap, timeout } from 'rxjs';
import { readRefusal } from './read-refusal';

/** A server that stays silent for so long has failed. */
const ANSWER_LIMIT = 30_000;

/** The key of an error that the server has found in a field; its value is the list of texts. */
export const SERVER_SIDE = 'serverSide';

/** Sends a form: one request at a time, and what the server refuses stands at its field. */
export class FormSending {
  private readonly sending = signal(false);

  /** For the button. A refused field never blocks it. */
  readonly isSending = this.sending.asReadonly();

  /** Nothing is sent while a field is invalid or an answer is awaited: then the stream ends without a value. */
  send<Answer>(form: AbstractControl, request: () => Observable<Answer>): Observable<Answer> {
    return defer(() => {
      if (this.sending()) {
        return EMPTY;
      }
      forgetRefusals(form);
      form.markAllAsTouched();
      if (form.invalid) {
        return EMPTY;
      }
      this.sending.set(true);
      return defer(request).pipe(
        timeout(ANSWER_LIMIT),
        tap({ error: (error: unknown) => showRefusals(form, error) }),
        finalize(() => this.sending.set(false)),
      );
    });
  }
}

function showRefusals(form: AbstractControl, error: unknown): void {
  for (const [field, texts] of Object.entries(readRefusal(error).errors ?? {})) {
    form.get([field])?.setErrors({ [SERVER_SIDE]: texts });
  }
}

/** Only a check of its own takes a field's error away. */
function forgetRefusals(control: AbstractControl): void {
  const fields = 'controls' in control ? Object.values(control.controls as Record<string, AbstractControl>) : [];
  fields.forEach(forgetRefusals);
  if (fields.length === 0 && control.hasError(SERVER_SIDE)) {
    control.updateValueAndValidity();
  }
}
