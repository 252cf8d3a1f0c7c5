import { Directive, ElementRef, effect, inject, input, signal } from '@angular/core';
import { AssetsSrcService } from './assets-src.service';

/** Shows one of the app's own pictures, named by its path, and another one under the pointer. */
@Directive({
  selector: '[assetsSrc], [hoverSrc]',
  host: { '(mouseenter)': 'isHovered.set(true)', '(mouseleave)': 'isHovered.set(false)' },
})
export class AssetsSrcDirective {
  /** Without a path the picture stays as it is. */
  readonly assetsSrc = input<string | null | undefined>('');
  readonly hoverSrc = input<string | null | undefined>('');

  protected readonly isHovered = signal(false);

  constructor() {
    const image = inject<ElementRef<HTMLImageElement>>(ElementRef).nativeElement;
    const assets = inject(AssetsSrcService);
    let ownSource = image.getAttribute('src');

    effect(() => {
      const path = this.assetsSrc();
      if (path) {
        ownSource = assets.resolve(path);
      }
      const hoverPath = this.hoverSrc();
      // Read last: most pictures have no second one, and would be loaded again under the pointer.
      const source = hoverPath && this.isHovered() ? assets.resolve(hoverPath) : ownSource;
      if (source) {
        image.src = source;
      }
    });
  }
}
