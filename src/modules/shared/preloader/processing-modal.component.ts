/*
 * Shows a dialog with a headline, a tick and loading dots. It keeps no state and emits no event,
 * so its life depends on the parent's template: it appears when the parent renders it and goes
 * when the parent stops. The dialog is told that it is not closable.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ModalComponent } from '../modal/modal.component';

/** Stands while a bet or a cash-out is being processed; only the screen that placed it takes it away. */
@Component({
  selector: 'processing-modal',
  imports: [ModalComponent],
  template: `
    <app-modal
      cssClasses="sb-modal--bet-confirmation sb-modal--framed"
      [isClosable]="false"
      [moveToModalContainer]="true"
    >
      <ng-container modal-title />
      <div modal-content-type="standard" class="bet-confirmation">
        <div class="bet-confirmation__status">
          <h2 class="bet-confirmation__headline">&ngsp;{{ title() }}&ngsp;</h2>
          <span class="sb-icon sb-icon-tick--black"></span>
        </div>
        <div class="sb-loader">
          <div></div>
          <div></div>
          <div></div>
          <div></div>
        </div>
      </div>
    </app-modal>
  `,
  styleUrl: './processing-modal.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProcessingModalComponent {
  /**
   * Empty by default, which leaves the headline blank beside the tick. The template's &ngsp; marks
   * keep a blank on each side that Angular would otherwise strip.
   */
  readonly title = input('');
  readonly mobileHeaderTitle = input('');
}
