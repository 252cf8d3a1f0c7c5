import { Directive, ElementRef, inject, input } from '@angular/core';
import { PressShield } from '@modules/shared/modal/press-shield';

export interface CenterElement {
  /** The strip that scrolls. */
  readonly containerRef: HTMLElement;
  /** Covers the beginning of the strip; its width is taken off the way. */
  readonly extraFieldRef?: HTMLElement;
}

/** Brings a pressed entry into the middle of its strip. */
@Directive({ selector: '[centerElement]', host: { '(click)': 'scrollElementToCenter()' } })
export class CenterElementDirective {
  readonly centerElement = input.required<CenterElement>();

  private readonly shield = inject(PressShield);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  scrollElementToCenter(): void {
    const { containerRef, extraFieldRef } = this.centerElement();
    const half = (containerRef.offsetWidth - this.host.offsetWidth) / 2;
    const offset = this.offsetIn(containerRef);
    const left = offset > half ? offset - half - (extraFieldRef?.offsetWidth ?? 0) : 0;
    containerRef.scrollTo({ left, top: 0, behavior: 'smooth' });
    // The next entry may come to where this one was pressed.
    this.shield.forgetPress();
  }

  /** `offsetLeft` would count from the page's edge wherever the strip is not positioned. */
  private offsetIn(strip: HTMLElement): number {
    return this.host.getBoundingClientRect().left - strip.getBoundingClientRect().left + strip.scrollLeft;
  }
}
