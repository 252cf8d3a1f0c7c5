import { ChangeDetectionStrategy, Component, inject, input, output, signal } from '@angular/core';
import { TablesorterService } from './tablesorter.service';

/**
 * The head of a column that sorts: up with the first press, down with the next. Whenever one has sorted, the table has
 * all of them update their styles.
 */
@Component({
  selector: 'div[tablesorter-button-mobile]',
  template: '<ng-content />',
  host: {
    class: 'sort-header',
    role: 'button',
    tabindex: '0',
    '[class.headerSortUp]': "mark() === 'up'",
    '[class.headerSortDown]': "mark() === 'down'",
    '(click)': 'onClick()',
    '(keydown.enter)': 'press($event)',
    '(keydown.space)': 'press($event)',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TablesorterButtonMobileDirective {
  /** Sorted in place; without it only the listeners learn of the order. */
  readonly sortedObject = input<unknown[]>();
  /** A path in the records, or a key of the server. */
  readonly value = input('');
  /** The server turns the order round by a "-" before the key. */
  readonly isApiSort = input(false);
  /** The order has changed. */
  readonly sorted = output();

  private readonly tablesorter = inject(TablesorterService);
  protected readonly mark = signal<'up' | 'down' | undefined>(undefined);
  isDescending = false;
  isSelected = false;

  onClick(): void {
    const value = this.value();
    if (value) {
      this.isSelected = true;
      const key = this.isApiSort() && this.isDescending ? `-${value}` : value;
      this.tablesorter.sortBy(this.sortedObject(), key, this.isDescending);
      this.isDescending = !this.isDescending;
      this.sorted.emit();
    }
  }

  updateStyles(): void {
    this.mark.set(this.isSelected ? (this.isDescending ? 'up' : 'down') : undefined);
    this.isSelected = false;
  }

  /** Whoever listens to clicks, as the table does, hears the keyboard, too. */
  protected press(event: Event): void {
    event.preventDefault();
    (event.currentTarget as HTMLElement).click();
  }
}
