import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

/** The markets that a list can show, in the sheet where one of them is chosen. */
@Component({
  selector: 'market-options',
  template: `
    <p class="sb-modal__headline">alterar o tipo de aposta na seleção</p>
    @for (option of options(); track option.id) {
      @let isActive = option.id === activeId();
      <button
        type="button"
        class="btn btn--big btn--bg-primary"
        [class.is-active]="isActive"
        [attr.aria-pressed]="isActive"
        (click)="choose.emit(option.id)"
      >
        {{ option.name }}
      </button>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketOptionsComponent {
  /** By the ids of their primary columns. */
  readonly options = input.required<readonly { readonly id: number; readonly name: string }[]>();
  readonly activeId = input<number>();
  readonly choose = output<number>();
}
