import { Directive, ElementRef, inject, input, effect } from '@angular/core';
import { AssetsSrcService } from './assets-src.service';

/** Shows one of the app's own pictures, named by its path, and another one under the pointer. */
@Directive({
  selector: '[assetsSrc], [hoverSrc]',
  host: { '(mouseenter)': 'showHover()', '(mouseleave)': 'showOwn()' },
})
export class AssetsSrcDirective {
  readonly assetsSrc = input<string | null | undefined>('');
  readonly hoverSrc = input<string | null | undefined>('');

  private readonly image = inject<ElementRef<HTMLImageElement>>(ElementRef).nativeElement;
  private readonly assets = inject(AssetsSrcService);
  private sourceBeforeHover?: string;

  constructor() {
    effect(() => {
      const path = this.assetsSrc();
      if (path) {
        this.image.src = this.assets.resolve(path);
      }
    });
  }

  protected showHover(): void {
    const path = this.hoverSrc();
    if (path) {
      this.sourceBeforeHover = this.image.src;
      this.image.src = this.assets.resolve(path);
    }
  }

  protected showOwn(): void {
    if (this.sourceBeforeHover !== undefined) {
      this.image.src = this.sourceBeforeHover;
      this.sourceBeforeHover = undefined;
    }
  }
}
