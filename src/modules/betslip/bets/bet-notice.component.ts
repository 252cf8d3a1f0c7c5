import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';

/** Why picks can't be placed as they stand. */
@Component({
  selector: 'bet-notice',
  imports: [ZvkIconComponent],
  template: '<zvk-icon name="lock" /><p><ng-content /></p>',
  styleUrl: './bet-notice.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetNoticeComponent {}
