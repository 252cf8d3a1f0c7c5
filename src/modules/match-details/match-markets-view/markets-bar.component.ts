import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { FavouriteMarketsService } from '@modules/markets-list/favourite-markets.service';
import { CenterElementDirective } from '@modules/shared/directives/center-element.directive';
import { ScenicViewContainer } from '@modules/shared/enums/scenic-view-container.enum';
import { IconToggleComponent } from '@modules/shared/icon-toggle/icon-toggle.component';
import { DragableHorizontalScrollDirective } from '@modules/shared/sb-controls/dragable-horizontal-scroll.directive';

/** A group of markets. */
export interface MarketsTab {
  readonly id?: number;
  readonly name?: string;
  readonly isActive: boolean;
  /** None of its markets is visible. */
  readonly isEmpty?: boolean;
}

/** Stays above the markets of a match: a tab for each group, and the way to the pinned ones alone. */
@Component({
  selector: 'markets-bar',
  imports: [CenterElementDirective, DragableHorizontalScrollDirective, IconToggleComponent],
  template: `
    <icon-toggle
      icon="pin"
      label="Só mercados fixados"
      [isActive]="favourites.isFavouritesView(container())"
      [disabled]="!hasPins()"
      (toggle)="togglePins()"
    />
    <ng-content />
    <div #strip class="sb-basic-nav__list" dragableHorizontalScroll>
      <button
        type="button"
        class="sb-basic-nav__item"
        [centerElement]="{ containerRef: strip }"
        [class.is-active]="isAllActive()"
        (click)="choose.emit(undefined)"
      >
        tudo
      </button>
      @for (tab of tabs(); track tab.id) {
        <button
          type="button"
          class="sb-basic-nav__item"
          [centerElement]="{ containerRef: strip }"
          [class.is-active]="tab.isActive"
          [class.is-hidden]="tab.isEmpty"
          (click)="choose.emit(tab)"
        >
          {{ tab.name }}
        </button>
      }
    </div>
  `,
  host: { class: 'markets-bar' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketsBarComponent<Tab extends MarketsTab> {
  readonly tabs = input.required<readonly Tab[]>();
  readonly isAllActive = input(false);
  /** Where two matches stand side by side: whose markets. */
  readonly container = input<ScenicViewContainer>();
  /** Nothing stands for "tudo". */
  readonly choose = output<Tab | undefined>();

  protected readonly favourites = inject(FavouriteMarketsService);
  private readonly isSecond = computed(() => this.container() === ScenicViewContainer.second);
  protected readonly hasPins = computed(() =>
    this.isSecond()
      ? this.favourites.isAnySecondContainerFavouriteMarketAdded
      : this.favourites.isAnyFirstContainerFavouriteMarketAdded,
  );

  protected togglePins(): void {
    if (this.isSecond()) {
      this.favourites.toggleIsSecondContainerFavouritesView();
    } else {
      this.favourites.toggleIsFirstContainerFavouritesView();
    }
  }
}
