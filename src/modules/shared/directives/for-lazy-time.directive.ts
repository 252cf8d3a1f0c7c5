import {
  ChangeDetectorRef,
  Directive,
  DoCheck,
  EmbeddedViewRef,
  IterableDiffer,
  IterableDiffers,
  OnDestroy,
  TemplateRef,
  TrackByFunction,
  ViewContainerRef,
  inject,
  input,
} from '@angular/core';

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

  private readonly differs = inject(IterableDiffers);
  private readonly template = inject<TemplateRef<ForLazyTimeContext<T>>>(TemplateRef);
  private readonly container = inject(ViewContainerRef);
  private readonly changeDetector = inject(ChangeDetectorRef);

  /** Tells whether the list has changed since it was last given. */
  private given?: IterableDiffer<T>;
  /** Tells what has to change on the screen. */
  private shown?: IterableDiffer<T>;
  private batchId: unknown;
  private isFirstOfBatch = true;
  private secondStep?: ReturnType<typeof setTimeout>;

  static ngTemplateContextGuard<T>(
    _directive: ForLazyTimeDirective<T>,
    _context: unknown,
  ): _context is ForLazyTimeContext<T> {
    return true;
  }

  ngDoCheck(): void {
    this.followBatch();
    const list = this.forLazyTimeOf();
    if (!this.given && list) {
      this.given = this.createDiffer(list);
      this.shown = this.createDiffer(list);
    }
    if (this.given?.diff(list)) {
      this.showInSteps(list ?? []);
    }
  }

  ngOnDestroy(): void {
    clearTimeout(this.secondStep);
  }

  private followBatch(): void {
    const batchId = this.forLazyTimeBatchId();
    if (batchId !== this.batchId) {
      this.batchId = batchId;
      this.isFirstOfBatch = true;
    }
  }

  private createDiffer(list: readonly T[]): IterableDiffer<T> {
    try {
      return this.differs.find(list).create(this.forLazyTimeTrackBy());
    } catch {
      throw new Error(
        `forLazyTime cannot repeat "${String(list)}" of type "${typeof list}": only iterables such as arrays are supported`,
      );
    }
  }

  private showInSteps(list: readonly T[]): void {
    clearTimeout(this.secondStep);
    if (!this.isFirstOfBatch) {
      this.show(list, list);
      return;
    }
    this.isFirstOfBatch = false;
    this.show(list.slice(0, this.forLazyTimeShowItems()), list);
    this.secondStep = setTimeout(() => {
      this.show(list, list);
      this.changeDetector.markForCheck();
    }, this.forLazyTimeDelayTime());
  }

  private show(items: readonly T[], list: readonly T[]): void {
    const changes = this.shown?.diff(items);
    if (!changes) {
      return;
    }
    changes.forEachOperation(({ item, previousIndex }, from, to) => {
      if (previousIndex === null) {
        this.container.createEmbeddedView(this.template, new ForLazyTimeContext(item, list), to ?? undefined);
      } else if (to === null) {
        this.container.remove(from ?? undefined);
      } else {
        this.container.move(this.viewAt(from ?? 0), to);
      }
    });
    changes.forEachIdentityChange(({ item, currentIndex }) => {
      this.viewAt(currentIndex ?? 0).context.$implicit = item;
    });
    for (let index = 0; index < this.container.length; index++) {
      Object.assign(this.viewAt(index).context, { index, count: this.container.length, forLazyTimeOf: list });
    }
  }

  private viewAt(index: number): EmbeddedViewRef<ForLazyTimeContext<T>> {
    return this.container.get(index) as EmbeddedViewRef<ForLazyTimeContext<T>>;
  }
}
