import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, input, OnInit, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AbstractControl, ControlValueAccessor, NgControl } from '@angular/forms';
import { startWith } from 'rxjs';
import { AssetsSrcDirective } from '../assets-src/assets-src.directive';

/** The options of one control share a name: arrow keys then move between them. */
const groupNames = new WeakMap<AbstractControl, string>();
let groups = 0;

/** One option of a form control. Several on the same control form a group. */
@Component({
  selector: 'sb-radio',
  imports: [AssetsSrcDirective],
  templateUrl: './sb-radio.component.html',
  styleUrl: './sb-radio.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SbRadioComponent implements ControlValueAccessor, OnInit {
  readonly label = input('');
  readonly customTickSrc = input('');
  /** What the control holds while this option is chosen. */
  readonly value = input<unknown>();

  readonly writedValue = signal<unknown>(undefined);
  readonly isActive = computed(() => this.writedValue() === this.value());

  protected readonly groupName = signal('');

  private readonly ngControl = inject(NgControl, { self: true });
  private readonly destroyRef = inject(DestroyRef);
  private onChange?: (value: unknown) => void;

  constructor() {
    this.ngControl.valueAccessor = this;
  }

  ngOnInit(): void {
    const { control } = this.ngControl;
    if (control) {
      // Only the option that was chosen hears of it from the form.
      control.valueChanges
        .pipe(startWith(control.value), takeUntilDestroyed(this.destroyRef))
        .subscribe((value) => this.writeValue(value));
      this.groupName.set(groupNameOf(control));
    }
  }

  writeValue(value: unknown): void {
    this.writedValue.set(value);
  }

  registerOnChange(onChange: (value: unknown) => void): void {
    this.onChange = onChange;
  }

  registerOnTouched(): void {
    // A choice is made or not: nothing here is touched and left.
  }

  setActive(): void {
    this.writeValue(this.value());
    this.onChange?.(this.value());
  }
}

function groupNameOf(control: AbstractControl): string {
  const name = groupNames.get(control) ?? `sb-radio-${++groups}`;
  groupNames.set(control, name);
  return name;
}
