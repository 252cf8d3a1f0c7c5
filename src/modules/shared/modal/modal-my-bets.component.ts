import { ChangeDetectionStrategy, Component, ErrorHandler, Input, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { isAppPath } from '../helpers/address';
import { MyBet } from '../models/my-bet';
import { ModalOutletService } from '../services/navigation/modal-outlet.service';
import { navigationAnswer } from '../services/navigation/navigation-answer';
import { ModalComponent } from './modal.component';

/** The bare frame of a placed bet's details: the dialog inside brings its own title and ways out. */
@Component({
  selector: 'modal-my-bets',
  template: `
    <div
      #box
      class="sb-modal sb-modal--framed sb-modal--coupon {{ cssClasses }} coupon-share"
      [class.is-visible]="visible"
      role="dialog"
      aria-modal="true"
      aria-label="Aposta"
      tabindex="-1"
    >
      <div class="sb-modal__header"></div>
      <div class="sb-modal__content">
        <div class="coupon"><ng-content /></div>
      </div>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModalMyBetsComponent extends ModalComponent {
  @Input() data?: MyBet;
  @Input() multiMyBetsData?: readonly MyBet[];
  @Input() showMultiMyBetsData = false;

  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly modalOutlet = inject(ModalOutletService);
  private readonly errorHandler = inject(ErrorHandler);

  /**
   * Goes back to the page that the address names, if it names one. Neither the address nor the browser's history tells of
   * the dialog any more.
   */
  override async navigateAfterClosingModal(): Promise<unknown> {
    const backTo = this.route.snapshot.queryParamMap.get('backTo');
    if (backTo && isAppPath(backTo)) {
      await navigationAnswer(this.router.navigateByUrl(backTo, { replaceUrl: true }), this.errorHandler);
    }
    return this.modalOutlet.close({ queryParams: { showSharingOptions: null } });
  }
}
