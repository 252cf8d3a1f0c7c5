import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  DOCUMENT,
  ElementRef,
  forwardRef,
  inject,
  Injector,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import { filter, fromEvent, Subscription } from 'rxjs';
import { AssetsSrcDirective } from '../assets-src/assets-src.directive';
import { clickedOutside } from '../helpers/stream-operators';
import { ZvkIconComponent } from '../zvk-icon/zvk-icon.component';

/** The list leaves out one that `isUsed`, which can still be the form's value. */
export type SelectOption = Readonly<Record<string, unknown>>;

/** A drop-down list of records that takes part in forms. */
@Component({
  selector: 'sb-select',
  imports: [AssetsSrcDirective, ZvkIconComponent],
  templateUrl: './sb-select.component.html',
  styleUrl: './sb-select.component.scss',
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => SbSelectComponent), multi: true }],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(keydown)': 'onKeydown($event)', '(focusout)': 'onFocusOut($event)' },
})
export class SbSelectComponent implements ControlValueAccessor {
  readonly options = input<readonly SelectOption[]>([]);
  /** The field of an option that the form takes. */
  readonly modelPropertyKey = input('key');
  /** The field of an option that is shown. */
  readonly selectedOptionDisplayKey = input('value');
  readonly placeholder = input('');
  /** A list of one option can't be opened. */
  readonly singleOptionAsPlaceholder = input(false);
  readonly disabled = input(false);
  /** Closed, it is an icon alone. */
  readonly onlyIconMode = input(false);
  /** Closed, it shows what the screen puts between its tags. */
  readonly externalDisplayValue = input(false);
  /** The picture that stands in place of the arrow. */
  readonly assetsSrc = input('');

  /** The chosen value; nothing after clearing. */
  readonly change = output<unknown>();
  readonly isActiveOutput = output<boolean>();

  private readonly choice = signal<{ readonly value?: unknown; readonly option?: SelectOption }>({});
  readonly selectedValue = computed(() => this.choice().value);
  /** -1 while nothing is chosen, or a value that no option has. */
  readonly selectedIndex = computed(() => {
    const { value, option } = this.choice();
    const key = this.modelPropertyKey();
    const index = option ? this.options().indexOf(option) : -1;
    return index >= 0 || value === undefined ? index : this.options().findIndex((other) => other[key] === value);
  });
  readonly selectedOption = computed(() => this.options()[this.selectedIndex()]);
  readonly displayValue = computed(() => {
    const key = this.selectedOptionDisplayKey();
    const option = this.selectedOption();
    return key ? (option ? option[key] : 'ssss') : option;
  });
  readonly isActive = signal(false);

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  private readonly button = viewChild.required<ElementRef<HTMLElement>>('button');
  private readonly document = inject(DOCUMENT);
  private readonly destroyRef = inject(DestroyRef);
  private readonly injector = inject(Injector);
  private outsideClicks?: Subscription;
  private onChange?: (value: unknown) => void;
  private onTouched?: () => void;

  /** An empty value leaves the choice as it is. */
  writeValue(value: unknown): void {
    if (value) {
      this.choice.set({ value });
      this.change.emit(value);
    }
  }

  registerOnChange(onChange: (value: unknown) => void): void {
    this.onChange = onChange;
  }

  registerOnTouched(onTouched: () => void): void {
    this.onTouched = onTouched;
  }

  /** The user's choice. */
  selectOption(value: unknown, index: number): void {
    this.choice.set({ value, option: this.options()[index] });
    this.publish(value);
  }

  clearSelect(): void {
    this.choice.set({});
    this.publish(undefined);
  }

  toggleSelect(): void {
    if (!this.disabled() && !(this.singleOptionAsPlaceholder() && this.options().length <= 1)) {
      this.setActive(!this.isActive());
    }
  }

  touchAndClearSearch(): void {
    this.onTouched?.();
    this.setActive(false);
  }

  protected choose(option: SelectOption, index: number): void {
    this.selectOption(option[this.modelPropertyKey()], index);
    this.leaveList();
  }

  protected onKeydown(event: KeyboardEvent): void {
    const isOpen = this.isActive();
    const list = this.listedOptions();
    const focused = list.indexOf(this.document.activeElement as HTMLElement);
    const next: Record<string, number> = {
      ArrowDown: Math.min(focused + 1, list.length - 1),
      ArrowUp: Math.max(focused - 1, 0),
      Home: 0,
      End: list.length - 1,
    };
    if (isOpen && event.key === 'Escape') {
      this.leaveList();
    } else if (event.key in next) {
      if (isOpen) {
        list[next[event.key]!]?.focus();
      } else {
        this.toggleSelect();
      }
    } else {
      return;
    }
    event.preventDefault();
  }

  /** A browser that doesn't focus what is pressed names no target: the press itself tells then. */
  protected onFocusOut({ relatedTarget }: FocusEvent): void {
    if (this.isActive() && relatedTarget instanceof Node && !this.host.nativeElement.contains(relatedTarget)) {
      this.touchAndClearSearch();
    }
  }

  private publish(value: unknown): void {
    this.onChange?.(value);
    this.change.emit(value);
  }

  private leaveList(): void {
    this.setActive(false);
    this.button().nativeElement.focus();
  }

  private setActive(isActive: boolean): void {
    this.isActive.set(isActive);
    this.isActiveOutput.emit(isActive);
    this.outsideClicks?.unsubscribe();
    if (isActive) {
      this.outsideClicks = fromEvent(this.document, 'click')
        .pipe(clickedOutside(this.host), filter(Boolean), takeUntilDestroyed(this.destroyRef))
        .subscribe(() => this.touchAndClearSearch());
      afterNextRender(() => this.focusList(), { injector: this.injector });
    }
  }

  private focusList(): void {
    const list = this.listedOptions();
    (list.find((option) => option.matches('[aria-selected=true]')) ?? list[0])?.focus();
  }

  private listedOptions(): HTMLElement[] {
    return [...this.host.nativeElement.querySelectorAll<HTMLElement>('[role=option]')];
  }
}
