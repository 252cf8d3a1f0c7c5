/*
 * Draws a toggle for each kind of picture and keeps the choice in step between the service, the
 * buttons and the address. The service's activeFilters is the shared record; the signal of the
 * same name is a copy that the template reads. A change of the query parameters is written into
 * the record, and a press changes the record first and then the address, which comes back through
 * the same subscription.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { MatchVizuType } from '@modules/shared/enums/match-vizu-type.enum';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { Store } from '@ngrx/store';
import { selectSubPage } from '@store/router.selector';
import { MatchVizuTypeFilterService } from './match-vizu-type-filter.service';

/** Narrows the live matches to those that can be watched. Stands only beside their common list. */
@Component({
  selector: 'match-vizu-type-filter',
  imports: [ZvkIconComponent],
  template: `
    @if (subPage() === 'live' && visible()) {
      @for (type of types; track type.name) {
        <button
          type="button"
          class="icon-state-toggle"
          [class.is-active]="activeFilters()[type.name]"
          [attr.aria-pressed]="activeFilters()[type.name]"
          (click)="toggleFilter(type.name)"
        >
          <zvk-icon [name]="type.name" />
          {{ type.caption }}
        </button>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
    }

    button {
      display: grid;
      justify-items: center;
      align-content: center;
      width: var(--kv-touch);
      height: var(--kv-touch);
      font: var(--kv-type-micro);
      color: var(--kv-ink-2);

      &.is-active {
        color: var(--kv-pen);
      }
    }

    zvk-icon {
      width: 20px;
      height: 20px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchVizuTypeFilterComponent {
  private readonly service = inject(MatchVizuTypeFilterService);
  private readonly router = inject(Router);

  protected readonly types = [
    { name: MatchVizuType.tv, caption: 'Tv' },
    { name: MatchVizuType.twitch, caption: 'Twitch' },
    { name: MatchVizuType.vizu, caption: 'Vizu' },
  ];
  protected readonly subPage = inject(Store).selectSignal(selectSubPage);
  /**
   * Undefined until the first value if the source has none ready, which hides the buttons just as
   * false does.
   */
  protected readonly visible = toSignal(this.service.shouldBeVisible$);
  /** What the service holds for all rows of buttons. */
  protected readonly activeFilters = signal({ ...this.service.activeFilters });

  constructor() {
    inject(ActivatedRoute)
      .queryParams.pipe(takeUntilDestroyed())
      .subscribe((queryParams) => {
        for (const [name, type] of Object.entries(this.service.queryParamNames)) {
          // A parameter that is absent switches its kind off, so going back in the history also
          // undoes a filter. Only the exact text "true" switches one on.
          this.service.activeFilters[type] = queryParams[name] === 'true';
        }
        // The record is changed in place, so a fresh copy is needed: a signal given the same
        // object would not notify the template.
        this.activeFilters.set({ ...this.service.activeFilters });
      });
  }

  protected toggleFilter(type: MatchVizuType): void {
    const isActive = !this.service.activeFilters[type];
    // Set before the navigation, so the button responds without waiting for the router.
    this.service.activeFilters[type] = isActive;
    this.activeFilters.set({ ...this.service.activeFilters });
    // The map runs from parameter name to kind, so the name is found by searching for the kind.
    const [name = ''] = Object.entries(this.service.queryParamNames).find(([, other]) => other === type) ?? [];
    // Empty commands keep the current path. Switching off gives null, which removes the parameter
    // instead of writing "false", and merge keeps the others, such as page=2.
    void this.router.navigate([], {
      queryParams: { [name]: isActive || null },
      queryParamsHandling: 'merge',
    });
  }
}
