import {
  AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  OnInit,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { CenterElementDirective } from '../directives/center-element.directive';
import { DomChangeDirective } from '../directives/dom-change.directive';
import { ScrollEnds } from '../directives/scroll-ends';
import { ScrollMaximumWithObserveDirective } from '../directives/scroll-maximum-with-observe.directive';
import { dragToScroll } from './drag-to-scroll';
import { readPath } from './read-path';

export interface SlideListElement {
  readonly id?: number | string;
}

/** A strip of tabs that scrolls sideways, by finger or with the mouse. Other strips extend it with their own view. */
@Component({
  selector: 'sb-horizontal-slide-list',
  imports: [CenterElementDirective, DomChangeDirective, ScrollMaximumWithObserveDirective],
  templateUrl: './sb-horizontal-slide-list.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SbHorizontalSlideListComponent<T extends SlideListElement = SlideListElement>
  implements OnInit, AfterViewInit
{
  readonly listElements = input<readonly T[]>([]);
  readonly initialSelectedElementIndex = input<number>();
  /** Dotted path of the text inside an element. */
  readonly labelObject = input<string>();
  /** Texts by position. */
  readonly labels = input<readonly string[]>();
  /** Dotted path of the icon's class inside an element. */
  readonly iconObject = input<string>();
  /** Dotted path of what tells an element from the others; without it, the element itself does. */
  readonly isActiveObject = input<string>();
  /** The text of a first tab that stands for no element, such as "tudo". */
  readonly customFirstElement = input<string>();

  readonly selectChange = output<T>();
  /** Nothing when the fixed first tab is chosen. */
  readonly selectIndexChange = output<number | undefined>();
  readonly customFirstElementIsActive = output<true>();

  readonly isCustomFirstElementSelected = signal(false);
  readonly maxScrollLeft = signal(true);
  readonly maxScrollRight = signal(false);
  /** The first tab that is fully in sight after a drag. */
  readonly scrollIndex = signal(0);
  /** For the views of subclasses. */
  readonly isRightScrollMax = false;
  elementOffsets: readonly number[] = [];

  private readonly chosenElement = signal<T | undefined>(undefined);
  /** The first element until another is chosen, also when the list comes later. */
  readonly selectedListElement = computed(() => this.chosenElement() ?? this.listElements()[0]);

  protected readonly list = viewChild.required<ElementRef<HTMLElement>>('list');
  private readonly destroyRef = inject(DestroyRef);

  ngOnInit(): void {
    if (this.customFirstElement()) {
      this.isCustomFirstElementSelected.set(true);
      this.customFirstElementIsActive.emit(true);
    }
    const initialElement = this.listElements()[this.initialSelectedElementIndex() ?? -1];
    if (initialElement) {
      this.selectElement(initialElement);
    }
  }

  ngAfterViewInit(): void {
    const strip = this.list().nativeElement;
    const stop = dragToScroll(strip, () =>
      this.scrollIndex.set(this.elementOffsets.findIndex((offset) => offset >= strip.scrollLeft)),
    );
    this.destroyRef.onDestroy(stop);
  }

  selectElement(element: T): void {
    this.chosenElement.set(element);
    this.isCustomFirstElementSelected.set(false);
    this.selectIndexChange.emit(this.listElements().findIndex((other) => this.isSame(other, element)));
    this.selectChange.emit(element);
  }

  selectCustomFirstElement(): void {
    this.isCustomFirstElementSelected.set(true);
    this.selectIndexChange.emit(undefined);
    this.customFirstElementIsActive.emit(true);
  }

  isElementActive(element: T): boolean {
    return !this.isCustomFirstElementSelected() && this.isSame(element, this.selectedListElement());
  }

  stringDotNotationToObject(element: T, path: string): unknown {
    return readPath(element, path);
  }

  /** Tabs have come or gone. */
  onDomChange(): void {
    const strip = this.list().nativeElement;
    this.elementOffsets = Array.from(strip.children as HTMLCollectionOf<HTMLElement>, (tab) => {
      const margin = parseInt(getComputedStyle(tab).marginLeft) || 0;
      return tab.offsetLeft - margin - strip.offsetLeft;
    });
  }

  onScroll({ maxLeft, maxRight }: ScrollEnds): void {
    this.maxScrollLeft.set(maxLeft);
    this.maxScrollRight.set(maxRight);
  }

  trackById({ id }: T): T['id'] {
    return id;
  }

  private isSame(a: T, b: T | undefined): boolean {
    const path = this.isActiveObject();
    return path ? readPath(a, path) === readPath(b, path) : a === b;
  }
}
