import { DestroyRef, Directive, DOCUMENT, ElementRef, HostAttributeToken, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { watchSizes } from '../helpers/watch-sizes';

/**
 * Tells all styles by the named token how much room this element takes above the navigation, for as long as it stands
 * there. What it has more of below its content than above lies behind the navigation.
 */
@Directive({ selector: '[heightToken]' })
export class HeightTokenDirective {
  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const token = inject(new HostAttributeToken('heightToken'));
    const { style } = inject(DOCUMENT).body;
    watchSizes(element)
      .pipe(takeUntilDestroyed())
      .subscribe(() => {
        const { marginBottom, paddingTop, paddingBottom } = getComputedStyle(element);
        const hidden = parseFloat(paddingBottom) - parseFloat(paddingTop);
        style.setProperty(token, `${element.offsetHeight - hidden + parseFloat(marginBottom)}px`);
      });
    inject(DestroyRef).onDestroy(() => style.removeProperty(token));
  }
}
