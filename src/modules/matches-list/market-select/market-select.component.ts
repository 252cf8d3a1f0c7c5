import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { PrimaryMarketTypesService } from '@modules/core/api/classic/primary-market-types.service';
import { PrimaryColumnMarkersComponent } from '@modules/matches-container/widgets/primary-column-markers/primary-column-markers.component';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';

/** Names the market whose odds stand below it on a shop's screen, and the places of these odds. */
@Component({
  selector: 'market-select',
  imports: [PrimaryColumnMarkersComponent, ZvkIconComponent],
  template: `
    @if (type(); as type) {
      <p class="sports">
        <zvk-icon class="sb-icon" name="football" /> {{ type.name }} <zvk-icon class="sb-arrow" name="chevron-down" />
      </p>
      <primary-column-markers class="labels" [primaryColumnConfig]="type" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketSelectComponent {
  /** The primary column of the market. Without one the place stays empty. */
  readonly column = input<number>();

  private readonly types = inject(PrimaryMarketTypesService).types;
  protected readonly type = computed(() => this.types().get(this.column() ?? NaN));
}
