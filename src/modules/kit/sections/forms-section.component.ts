/*
 * Plays a form from submit to answer without a server. Submitting runs the form through
 * `FormSending` with a delayed answer that either succeeds or fails like an HTTP request, and the
 * result modal reports which it was. A switch decides the outcome, so both ways can be tried.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, signal, viewChild } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { FormFieldComponent } from '@modules/shared/forms/form-field.component';
import { FormSending } from '@modules/shared/forms/form-sending';
import { NOT_DONE, readRefusal } from '@modules/shared/forms/read-refusal';
import { ResultModalComponent } from '@modules/shared/modal/result-modal.component';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { map, timer } from 'rxjs';
import { KitExampleComponent } from '../kit-example.component';

/**
 * Long enough for the sending state to be seen.
 */
const ANSWER_TIME = 1000;
/**
 * The body of a refusal. The keys under `errors` are the names of the form's controls, and one
 * field may have several messages.
 */
const refusal = {
  error_message: 'Não foi possível usar o cupom.',
  errors: { code: ['Este cupom já foi usado.'], amount: ['O valor mínimo é 10 BRL.', 'Use no máximo duas casas.'] },
};

/** A form whose server is played, and what stands in for a page that has nothing to show. */
@Component({
  selector: 'forms-section',
  imports: [
    FormFieldComponent,
    KitExampleComponent,
    LoadStateComponent,
    ReactiveFormsModule,
    ResultModalComponent,
    ZvkIconComponent,
  ],
  templateUrl: './forms-section.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormsSectionComponent {
  protected readonly sending = new FormSending();
  protected readonly form = new FormGroup({
    code: new FormControl('', { nonNullable: true, validators: Validators.required }),
    amount: new FormControl('', { nonNullable: true }),
  });
  /**
   * Starts with the refusal, so the first valid submit shows the errors.
   */
  protected readonly isRefused = signal(true);
  protected readonly results = signal(0);
  protected readonly retries = signal(0);
  private readonly result = viewChild.required(ResultModalComponent);

  protected onSubmit(): void {
    // The answer is made when the timer fires, so the switch counts as it stands then, not at the
    // moment of submitting.
    this.sending
      .send(this.form, () => timer(ANSWER_TIME).pipe(map(() => this.answer())))
      .subscribe({
        next: () => this.result().success('O cupom foi usado.'),
        // A failure without a message of its own gets the general text.
        error: (error: unknown) => this.result().error(readRefusal(error).error_message ?? NOT_DONE),
      });
  }

  private answer(): void {
    if (this.isRefused()) {
      // Thrown inside `map`, this becomes an error of the stream and reaches the subscriber as a
      // failed request would.
      throw new HttpErrorResponse({ status: 400, error: refusal });
    }
  }
}
