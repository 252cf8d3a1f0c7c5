import { afterNextRender, ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { MarketOptionsComponent } from '@modules/matches-container/widgets/market-chooser/market-options.component';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { MarketSelectService } from './market-select.service';

/** The sheet in which the market of a first-generation list is chosen. */
@Component({
  selector: 'market-select-modal',
  imports: [MarketOptionsComponent, ModalComponent],
  template: `
    <app-modal cssClasses="sb-modal--market-selection" [autoOpen]="false">
      <ng-container modal-title>Escolher o tipo de aposta</ng-container>
      <market-options
        modal-content-type="standard"
        [options]="options"
        [activeId]="activeId"
        (choose)="onSelect($event)"
      />
    </app-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketSelectModalComponent {
  private readonly service = inject(MarketSelectService);
  private readonly params = this.service.currentParams();
  private readonly frame = viewChild.required(ModalComponent);

  protected readonly options = (this.params?.options ?? []).map(({ primaryColumn: id, name }) => ({ id, name }));
  protected readonly activeId = this.params && this.service.getSubjectStore(this.params.marketSelectId)();

  constructor() {
    // Nothing can be chosen by whoever comes by the address. The sheet is drawn below the edge before it rises.
    afterNextRender(() => setTimeout(() => (this.params ? this.frame().show() : void this.frame().close())));
  }

  protected onSelect(primaryColumn: number): void {
    this.params?.choose(primaryColumn);
    void this.frame().close();
  }
}
