/*
 * Renders a template per item and keeps the views in step with a list. Each change detection first
 * looks for a new batch, then compares the list with a private copy, and only a difference leads
 * to rendering. The first list of a batch is cut to its beginning and a timer renders the whole of
 * it later; other lists are rendered whole. Both ways end in the same routine, which reuses views
 * by key, removes the leftovers and puts the rest in order.
 */
import {
  ChangeDetectorRef,
  Directive,
  DoCheck,
  EmbeddedViewRef,
  OnDestroy,
  TemplateRef,
  TrackByFunction,
  ViewContainerRef,
  inject,
  input,
} from '@angular/core';

/**
 * The two numbers are placeholders: rendering overwrites them right after a view is created,
 * before its bindings are refreshed.
 */
export class ForLazyTimeContext<T> {
  index = -1;
  count = -1;

  constructor(
    public $implicit: T,
    public forLazyTimeOf: readonly T[],
  ) {}
}

/**
 * Repeats its template for each item. A long list appears in two steps, so that its first screen comes at once;
 * that holds for the first list and for the first one after each new batch. Later lists are applied as differences.
 */
@Directive({ selector: '[forLazyTime][forLazyTimeOf]' })
export class ForLazyTimeDirective<T> implements DoCheck, OnDestroy {
  readonly forLazyTimeOf = input.required<readonly T[] | null | undefined>();
  /** How many items come at once. */
  readonly forLazyTimeShowItems = input(15);
  /** When the others follow, in milliseconds. */
  readonly forLazyTimeDelayTime = input(500);
  readonly forLazyTimeBatchId = input<unknown>();
  readonly forLazyTimeTrackBy = input<TrackByFunction<T>>();

  private readonly template = inject<TemplateRef<ForLazyTimeContext<T>>>(TemplateRef);
  private readonly container = inject(ViewContainerRef);
  private readonly changeDetector = inject(ChangeDetectorRef);

  /** What the list held when it was last looked at: it may change in place. */
  private given: readonly T[] = [];
  private batchId: unknown;
  private isFirstOfBatch = true;
  private secondStep?: ReturnType<typeof setTimeout>;

  static ngTemplateContextGuard<T>(
    _directive: ForLazyTimeDirective<T>,
    _context: unknown,
  ): _context is ForLazyTimeContext<T> {
    // No check at run time: this only gives the template compiler the types of the variables in
    // the template.
    return true;
  }

  ngDoCheck(): void {
    // Has to come before the comparison, because rendering asks whether the list is the first of
    // its batch. A new batch with unchanged items renders nothing; the two steps then wait for the
    // next difference.
    this.followBatch();
    const list = this.forLazyTimeOf() ?? [];
    if (!Array.isArray(list)) {
      throw new Error(
        `forLazyTime cannot repeat "${String(list)}" of type "${typeof list}": only iterables such as arrays are supported`,
      );
    }
    // Items are compared by identity, so a replaced record counts as a change, while a field
    // changed inside the same record doesn't.
    if (list.length !== this.given.length || list.some((item, index) => !Object.is(item, this.given[index]))) {
      this.given = [...list];
      this.showInSteps(this.given);
    }
  }

  ngOnDestroy(): void {
    // A second step after this point would create views in a destroyed container.
    clearTimeout(this.secondStep);
  }

  private followBatch(): void {
    const batchId = this.forLazyTimeBatchId();
    if (batchId !== this.batchId) {
      this.batchId = batchId;
      this.isFirstOfBatch = true;
    }
  }

  private showInSteps(list: readonly T[]): void {
    // A waiting second step belongs to an older list and would put its items back over the new
    // one.
    clearTimeout(this.secondStep);
    if (!this.isFirstOfBatch) {
      this.show(list, list);
      return;
    }
    this.isFirstOfBatch = false;
    // During the first step the template's count is the number of items shown, such as 15 of 40,
    // while forLazyTimeOf already holds the whole list.
    this.show(list.slice(0, this.forLazyTimeShowItems()), list);
    this.secondStep = setTimeout(() => {
      this.show(list, list);
      // The timer runs outside change detection, and under an OnPush parent the new rows would
      // otherwise stay unrefreshed.
      this.changeDetector.markForCheck();
    }, this.forLazyTimeDelayTime());
  }

  /** Rows that stay keep their view. */
  private show(items: readonly T[], list: readonly T[]): void {
    // Each key has a queue of views, so duplicates are matched one by one, in their old order.
    const waiting = new Map<unknown, EmbeddedViewRef<ForLazyTimeContext<T>>[]>();
    for (let index = 0; index < this.container.length; index++) {
      const view = this.viewAt(index);
      const key = this.keyOf(index, view.context.$implicit);
      waiting.set(key, [...(waiting.get(key) ?? []), view]);
    }
    // Taking matched views out of their queues leaves just those to remove. From rows a, b, c to
    // items c, a the result is [c, a], and b stays behind.
    const views = items.map((item, index) => waiting.get(this.keyOf(index, item))?.shift());
    for (const view of [...waiting.values()].flat()) {
      // The index is looked up each time, since every removal shifts the views after it.
      this.container.remove(this.container.indexOf(view));
    }
    items.forEach((item, index) => {
      const view = views[index];
      if (!view) {
        this.container.createEmbeddedView(this.template, new ForLazyTimeContext(item, list), index);
      } else if (this.container.get(index) !== view) {
        // Going upwards, the places before this index are already final. With a, c left and c, a
        // wanted, c moves to 0 and a is then in place.
        this.container.move(view, index);
      }
      Object.assign(this.viewAt(index).context, {
        $implicit: item,
        index,
        count: items.length,
        forLazyTimeOf: list,
      });
    });
  }

  private keyOf(index: number, item: T): unknown {
    // Without a trackBy function, or when it gives null or undefined, the item itself is the key.
    return this.forLazyTimeTrackBy()?.(index, item) ?? item;
  }

  private viewAt(index: number): EmbeddedViewRef<ForLazyTimeContext<T>> {
    return this.container.get(index) as EmbeddedViewRef<ForLazyTimeContext<T>>;
  }
}
