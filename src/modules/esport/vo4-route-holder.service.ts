import { Injectable, Renderer2 } from '@angular/core';
import { auditTime, Subject } from 'rxjs';

/** In milliseconds: of several elements that are asked for at once, the last one counts. */
const SAMPLING_TIME = 250;

/** Puts the custom elements of the operator's other team into the pages that are theirs. */
@Injectable({ providedIn: 'root' })
export class Vo4RouteHolderService {
  readonly componentTag$ = new Subject<string>();
  currentRenderer?: Renderer2;
  currentHolder?: HTMLElement;

  constructor() {
    this.componentTag$.pipe(auditTime(SAMPLING_TIME)).subscribe((tag) => {
      const element: unknown = this.currentRenderer?.createElement(tag);
      this.currentRenderer?.appendChild(this.currentHolder, element);
    });
  }

  routeShouldChanged(tag: string, renderer: Renderer2, holder: HTMLElement): void {
    this.currentRenderer = renderer;
    this.currentHolder = holder;
    this.componentTag$.next(tag);
  }
}
