import { AfterViewInit, Directive, ElementRef, inject, OnDestroy } from '@angular/core';
import { PressShield } from './press-shield';

/** On what comes to lie over a page that is in use: a finger on its way to the page presses nothing of it. */
@Directive({ selector: '[comesOver]' })
export class ComesOverDirective implements AfterViewInit, OnDestroy {
  private readonly shield = inject(PressShield);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  ngAfterViewInit(): void {
    this.shield.raiseOver(this.element);
  }

  ngOnDestroy(): void {
    this.shield.noteBare();
  }
}
