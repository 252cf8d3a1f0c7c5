/*
 * Draws the market options in a modal frame and hands the chosen id back through a subject that
 * the opener supplies. A choice is passed on first and the frame is closed next, while the frame's
 * close event is passed on through closeModal$.
 */
import { AfterViewInit, ChangeDetectionStrategy, Component, viewChild } from '@angular/core';
import { BottomModalContent } from '@modules/mobile-bottom-modal/mobile-bottom-modal.service';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { PrimaryColumn } from '@modules/shared/models/primary-column';
import { Subject } from 'rxjs';
import { MarketChooserData } from './market-chooser-data';
import { MarketOptionsComponent } from './market-options.component';

/** The sheet in which the market of a list is chosen. */
@Component({
  selector: 'market-chooser-mobile-modal',
  imports: [MarketOptionsComponent, ModalComponent],
  template: `
    <app-modal
      cssClasses="sb-modal--market-selection"
      [autoOpen]="false"
      [navigateAfterClose]="false"
      (closeEvent)="closeModal$.next()"
    >
      <ng-container modal-title>Escolher o tipo de aposta</ng-container>
      @if (marketChooserData?.data?.length) {
        <market-options
          modal-content-type="standard"
          [options]="marketChooserData!.data"
          [activeId]="marketChooserSelectedData?.id"
          (choose)="choose($event)"
        />
      }
    </app-modal>
  `,
  changeDetection: ChangeDetectionStrategy.Default,
})
export class MarketChooserMobileModalComponent implements BottomModalContent, AfterViewInit {
  /**
   * Plain fields, not inputs: their names match the keys that MarketChooserComponent gives to
   * projectModal, so a rename has to be made in both places.
   */
  marketChooserData?: MarketChooserData;
  marketChooserSelectedData?: PrimaryColumn;
  primaryColumnChange$?: Subject<number>;
  readonly closeModal$ = new Subject<void>();

  private readonly frame = viewChild.required(ModalComponent);

  /**
   * The required view child can be read only once the view exists; reading it earlier throws.
   */
  ngAfterViewInit(): void {
    // A turn later, so that the sheet is drawn below the edge before it rises.
    setTimeout(() => this.frame().show());
  }

  protected choose(id: number): void {
    // The chooser takes one id only, so a second click while the sheet closes changes nothing.
    this.primaryColumnChange$?.next(id);
    void this.frame().close();
  }
}
