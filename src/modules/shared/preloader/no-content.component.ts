/*
 * Shows a notice for an empty list, with a headline and a sentence that the parent can each
 * replace on its own.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** An empty list: an empty coupon and one sentence. */
@Component({
  selector: 'no-content',
  template: `
    @if (show()) {
      <div class="sb-empty">
        <div class="img-icon img-icon-empty"></div>
        @if (!isProjectionTitle()) {
          <h3>a lista está vazia</h3>
        } @else if (title()) {
          <h3>{{ title() }}</h3>
        }
        @if (isProjectionDescription()) {
          <h2>
            <span><ng-content /></span>
          </h2>
        } @else {
          <h2><span>Desculpe, não temos</span>&ngsp;<span>nenhum aqui até o momento</span></h2>
        }
      </div>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoContentComponent {
  /**
   * False renders nothing at all.
   */
  readonly show = input(true);
  readonly title = input('');
  /**
   * When true, title takes the place of the fixed headline; if title is empty, there is no
   * headline. When false, title is not read.
   */
  readonly isProjectionTitle = input(false);
  /**
   * When true, the content between the tags replaces the fixed sentence.
   */
  readonly isProjectionDescription = input(false);
}
