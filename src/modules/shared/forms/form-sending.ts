import { signal } from '@angular/core';
import { AbstractControl } from '@angular/forms';
import { defer, EMPTY, finalize, Observable, tap, timeout } from 'rxjs';
import { ANSWER_LIMIT } from '../helpers/answer-limit';
import { readRefusal } from './read-refusal';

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
      const focused = document.activeElement;
      return defer(request).pipe(
        // An upload that reports its progress isn't silent.
        timeout(ANSWER_LIMIT),
        tap({ error: (error: unknown) => showRefusals(form, error) }),
        finalize(() => {
          this.sending.set(false);
          returnFocus(focused);
        }),
      );
    });
  }
}

/** The form itself and all that is in it, each with its name. */
function fieldsOf(control: AbstractControl, name = ''): readonly (readonly [string, AbstractControl])[] {
  const fields = 'controls' in control ? Object.entries(control.controls as Record<string, AbstractControl>) : [];
  return [[name, control], ...fields.flatMap(([key, field]) => fieldsOf(field, key))];
}

function showRefusals(form: AbstractControl, error: unknown): void {
  const refusals = new Map(Object.entries(readRefusal(error).errors ?? {}));
  for (const [name, field] of fieldsOf(form)) {
    if (refusals.has(name)) {
      field.setErrors({ ...field.errors, [SERVER_SIDE]: refusals.get(name) });
    }
  }
}

/** Leaves the values alone: whoever follows them hears of no change. */
function forgetRefusals(form: AbstractControl): void {
  for (const [, field] of fieldsOf(form)) {
    if (field.hasError(SERVER_SIDE)) {
      const others = Object.entries(field.errors ?? {}).filter(([key]) => key !== SERVER_SIDE);
      field.setErrors(others.length > 0 ? Object.fromEntries(others) : null);
    }
  }
}

/** A button that was disabled meanwhile has lost the keyboard. It is enabled again with the next frame. */
function returnFocus(focused: Element | null): void {
  requestAnimationFrame(() =>
    requestAnimationFrame(() => {
      if (focused instanceof HTMLButtonElement && document.activeElement === document.body) {
        focused.focus({ preventScroll: true });
      }
    }),
  );
}
