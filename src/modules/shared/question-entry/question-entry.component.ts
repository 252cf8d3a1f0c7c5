import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';
import { ZvkIconComponent } from '../zvk-icon/zvk-icon.component';

/** A question; a press shows the answer, which stands between the tags, and hides it again. */
@Component({
  selector: 'question-entry',
  imports: [ZvkIconComponent],
  template: `
    <button type="button" class="question__line" [attr.aria-expanded]="isOpen()">
      @if (icon(); as name) {
        <zvk-icon [name]="name" />
      }
      <span>{{ question() }}<ng-content select="[question]" /></span>
    </button>
    <div class="question__answer"><ng-content /></div>
  `,
  styles: ':host { display: block; }',
  host: { class: 'question', '[class.is-show]': 'isOpen()', '(click)': 'onPress($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuestionEntryComponent {
  /** Missing where markup stands for it: an element between the tags with the attribute "question". */
  readonly question = input<string>();
  /** Name of the icon before the question. */
  readonly icon = input('');
  /** Whether a press inside the open answer closes it, too. */
  readonly closesByAnswer = input(false);
  readonly isOpen = model(false);

  protected onPress({ target }: Event): void {
    if (this.closesByAnswer() || (target as Element).closest('.question__line')) {
      this.isOpen.update((isOpen) => !isOpen);
    }
  }
}
