import { computed, DestroyRef, Directive, inject, input, OnDestroy, OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ValueAccessorBase } from '../value-accessor-base';
import { EditProfileSelectService, SelectOption } from './edit-profile-select.service';

/** A form control whose value is chosen in the list on the same channel: the page has to hold that, too. */
@Directive({ host: { '[class.has-error]': 'isAlerted()' } })
export abstract class SelectMobileBase extends ValueAccessorBase implements OnInit, OnDestroy {
  readonly options = input<readonly SelectOption[]>([]);
  /** Also the id of the button, for its label. */
  readonly name = input.required<string>();
  /** Of the list. */
  readonly title = input.required<string>();
  /** A missing choice is marked. */
  readonly required = input(false);

  protected abstract readonly channel: EditProfileSelectService;
  protected readonly placeholder: string = '';
  private readonly destroyRef = inject(DestroyRef);
  private readonly selectedOptionIndex = computed(() =>
    this.options().findIndex((option) => keyOf(option) === this.innerValue()),
  );
  protected readonly text = computed(() => this.options()[this.selectedOptionIndex()]?.display ?? this.placeholder);
  protected readonly isAlerted = computed(() => this.required() && this.selectedOptionIndex() === -1);

  ngOnInit(): void {
    this.channel.updateSelectSubject.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((answer) => {
      const option = answer?.name === this.name() ? this.options()[answer.selectedOptionIndex] : undefined;
      if (option) {
        this.changeValue(keyOf(option));
      }
    });
  }

  /** The next select of this name doesn't take an old answer. */
  ngOnDestroy(): void {
    this.channel.updateSelectSubject.next(undefined);
  }

  protected onClick(): void {
    this.channel.showSelectSubject.next({
      title: this.title(),
      selectedOptionIndex: this.selectedOptionIndex(),
      name: this.name(),
      options: this.options(),
    });
  }
}

function keyOf({ value, display }: SelectOption): string {
  return value || display;
}
