/*
 * Shows paging, match time labels and a long list that grows as it is scrolled. The events of the
 * child elements write into signals, and the example headings read them back, so each event can be
 * seen as text. The list's scroll directive is given more as a function and uses it to ask for
 * further entries.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { ForLazyTimeDirective } from '@modules/shared/directives/for-lazy-time.directive';
import { InfiniteScrollerDirective } from '@modules/shared/directives/infinite-scroller.directive';
import { ScrollEnds } from '@modules/shared/directives/scroll-ends';
import { ScrollMaximumDirective } from '@modules/shared/directives/scroll-maximum.directive';
import { Helper } from '@modules/shared/helpers/helper';
import { MatchPeriodTypeComponent } from '@modules/shared/match-labels/match-period-type.component';
import { MatchTimeComponent } from '@modules/shared/match-labels/match-time.component';
import { PaginationQueryParamsComponent } from '@modules/shared/pagination/pagination-query-params.component';
import { Observable, map, timer } from 'rxjs';
import { KitExampleComponent } from '../kit-example.component';

@Component({
  selector: 'pages-section',
  imports: [
    ForLazyTimeDirective,
    InfiniteScrollerDirective,
    KitExampleComponent,
    MatchPeriodTypeComponent,
    MatchTimeComponent,
    PaginationQueryParamsComponent,
    ScrollMaximumDirective,
  ],
  template: `
    <kit-example class="is-wide" [name]="'página ' + page()">
      <pagination-query-params
        [itemsCount]="240"
        [itemsPerPage]="20"
        [disableScroll]="true"
        (pageChange)="page.set($event)"
      />
    </kit-example>

    <kit-example name="período"
      ><span>2º<match-period-type sportType="football" /></span
    ></kit-example>
    <kit-example name="minuto"><match-time [stats]="{ currentMinute: 67 }" /></kit-example>
    <kit-example name="tempo restante">
      <match-time [stats]="{ remainingTime: '00:04:31' }" show="remainingTime" />
    </kit-example>

    <kit-example
      class="is-wide"
      [name]="'lista longa; no início: ' + !!ends()?.maxTop + ', no fim: ' + !!ends()?.maxBottom"
    >
      <ol
        infiniteScroller
        [scrollCallback]="more"
        (scrollMaximum)="ends.set($event)"
        (swipeleft)="swipes.set(swipes() + 1)"
      >
        <li *forLazyTime="let entry of entries()">Jogo {{ entry }}</li>
      </ol>
    </kit-example>
    <kit-example [name]="'deslizes para a esquerda: ' + swipes()" />
  `,
  styles: `
    ol {
      height: 176px;
      overflow-y: auto;
      border: 1px solid var(--kv-line);
    }
    li {
      padding: var(--kv-s2) var(--kv-s3);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PagesSectionComponent {
  /**
   * Holds the last page reported by the pagination, which has 12 pages here: 240 items at 20 each.
   */
  protected readonly page = signal(1);
  /**
   * Undefined until the list first reports its position; the template turns that into false for
   * both ends.
   */
  protected readonly ends = signal<ScrollEnds | undefined>(undefined);
  /**
   * The swipeleft event is not a native DOM event, so the count rises only if something in the app
   * provides that gesture.
   */
  protected readonly swipes = signal(0);
  protected readonly entries = signal(Helper.createfilledArray(40, 1));

  /**
   * An arrow function keeps this bound when the directive calls it without the component. Nothing
   * happens until the result is subscribed to; then, after half a second, the array is replaced,
   * with 60 entries asked for when 40 are there. The list is updated before the value is emitted,
   * so a subscriber that hears it finds the new entries already set.
   */
  protected readonly more = (): Observable<void> =>
    timer(500).pipe(map(() => this.entries.update((entries) => Helper.createfilledArray(entries.length + 20, 1))));
}
