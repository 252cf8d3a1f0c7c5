/*
 * Collects a message, checks it and passes it to the repository. A press of the button clears the
 * last outcome and hands the form to FormSending together with a function that makes the request;
 * the answer ends in finish, which resets the form or leaves it for another try. The checks are
 * plain functions that return an error key, and errorTexts holds the text for that key.
 */
import { ChangeDetectionStrategy, Component, inject, signal, viewChild } from '@angular/core';
import { AbstractControl, FormControl, FormGroup, ReactiveFormsModule, ValidationErrors } from '@angular/forms';
import { FormFieldComponent } from '@modules/shared/forms/form-field.component';
import { FormSending } from '@modules/shared/forms/form-sending';
import { hasAtSign } from '@modules/shared/helpers/value-tests';
import { CmsContactFormData } from '@modules/shared/models/cms-contact-form-data';
import { SbSelectComponent } from '@modules/shared/sb-controls/sb-select.component';
import { CmsHeadlessStaticsRepository } from '@modules/shared/services/cms/statics/cms-headless-statics-repository.service';
import { from } from 'rxjs';
import { errorTexts, topics } from './support-texts';

type Outcome = 'sent' | 'failed';

/** A message to the support. A small sum keeps machines from writing. */
@Component({
  selector: 'cms-support-contact-form',
  imports: [FormFieldComponent, ReactiveFormsModule, SbSelectComponent],
  templateUrl: './cms-support-contact-form.component.html',
  styleUrl: './cms-support-contact-form.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CmsSupportContactFormComponent {
  private readonly repository = inject(CmsHeadlessStaticsRepository);
  private readonly topicField = viewChild.required(SbSelectComponent);

  protected readonly topics = topics;
  protected readonly errorTexts = errorTexts;
  /**
   * Has to stand before the form: a control runs its validator as soon as it is created, and
   * checkScore reads these numbers. They are drawn once per component, so the sum stays the same
   * after a message is sent.
   */
  protected readonly numbers = [drawNumber(), drawNumber()] as const;
  protected readonly sending = new FormSending();
  protected readonly outcome = signal<Outcome | undefined>(undefined);

  /** Checked with each press of the button alone: what was wrong stays marked until then. */
  protected readonly form = new FormGroup(
    {
      title: newField(checkFilled),
      name: newField(checkFilled),
      email: newField(checkEmail),
      message: newField(checkFilled),
      score: newField((control) => this.checkScore(control), '0'),
    },
    { updateOn: 'submit' },
  );

  protected onSubmit(): void {
    // Done before the checks, so that the result of an earlier message doesn't stand beside new
    // errors.
    this.outcome.set(undefined);
    this.sending
      .send(this.form, () => {
        // Values are read inside the function, at the moment of sending. The promise becomes an
        // observable, so a rejection reaches the error handler below and ends like an answer of
        // false.
        const { title, name, email, message } = this.form.getRawValue();
        return from(this.repository.sendContactFormData(new CmsContactFormData(title, name, email, message)));
      })
      .subscribe({ next: (isSent) => this.finish(isSent), error: () => this.finish(false) });
  }

  private finish(isSent: boolean): void {
    // Only success empties the fields; after a failure the text is kept and can be sent again.
    if (isSent) {
      this.topicField().clearSelect();
      this.form.reset();
    }
    this.outcome.set(isSent ? 'sent' : 'failed');
  }

  /**
   * Compares as numbers, so 016 passes for 16. An empty field counts as 0, which can't match,
   * since the sum lies between 10 and 30.
   */
  private checkScore({ value }: AbstractControl): ValidationErrors | null {
    return Number(value) === this.numbers[0] + this.numbers[1] ? null : { invalid: true };
  }
}

function newField(check: (control: AbstractControl) => ValidationErrors | null, value = ''): FormControl<string> {
  // Being non-nullable, a control returns to its initial value on reset instead of null: 0 for the
  // score, an empty text for the others.
  return new FormControl(value, { nonNullable: true, validators: check });
}

/** Blanks count as an answer. */
function checkFilled({ value }: AbstractControl): ValidationErrors | null {
  return value ? null : { required: true };
}

/**
 * Yields at most one error: an empty value is required, marina is invalid, and marina@ passes.
 */
function checkEmail({ value }: AbstractControl): ValidationErrors | null {
  return value ? (hasAtSign(value as string) ? null : { invalid: true }) : { required: true };
}

/** From 5 to 15. */
function drawNumber(): number {
  // The random number stays below 1, so the rounded part runs from 0 to 10; 0.5 gives 5 and thus
  // 10.
  return 5 + Math.floor(Math.random() * 11);
}
