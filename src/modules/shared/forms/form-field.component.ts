import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { AbstractControl } from '@angular/forms';
import { map, startWith, switchMap } from 'rxjs';
import { SERVER_SIDE } from './form-sending';

/** Label, field, and below it what is wrong: the server's text, else the screen's own for a check that failed. */
@Component({
  selector: 'form-field',
  templateUrl: './form-field.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'input-wrapp', '[class.has-error]': 'errors().length > 0' },
})
export class FormFieldComponent {
  readonly label = input('');
  /** The id of the field inside. */
  readonly for = input.required<string>();
  readonly control = input.required<AbstractControl>();
  /** Error of the control → text. */
  readonly texts = input<Readonly<Record<string, string>>>({});
  /** Which of several texts of the server are shown. */
  readonly show = input<'first' | 'last' | 'all'>('first');

  /** A new object with each event of the control, which is changed in place. */
  private readonly state = toSignal(
    toObservable(this.control).pipe(
      switchMap((control) =>
        control.events.pipe(
          startWith(undefined),
          map(() => ({ errors: control.errors, isTouched: control.touched })),
        ),
      ),
    ),
  );
  protected readonly errors = computed(() => this.chooseTexts());
  protected readonly errorsId = computed(() => `${this.for()}-errors`);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    afterRenderEffect(() => this.describeField(this.errors().length > 0));
  }

  /** Whoever comes back to the field hears what is wrong with it. */
  private describeField(isWrong: boolean): void {
    const field = this.element.querySelector(`[id="${this.for()}"]`);
    if (isWrong) {
      field?.setAttribute('aria-invalid', 'true');
      field?.setAttribute('aria-describedby', this.errorsId());
    } else {
      field?.removeAttribute('aria-invalid');
      field?.removeAttribute('aria-describedby');
    }
  }

  private chooseTexts(): readonly string[] {
    const { errors, isTouched } = this.state() ?? {};
    const refusals = (errors?.[SERVER_SIDE] ?? []) as readonly string[];
    if (refusals.length > 0) {
      return { first: refusals.slice(0, 1), last: refusals.slice(-1), all: refusals }[this.show()];
    }
    const failed = isTouched ? Object.keys(errors ?? {}).find((key) => this.texts()[key]) : undefined;
    return failed ? [this.texts()[failed] ?? ''] : [];
  }
}
