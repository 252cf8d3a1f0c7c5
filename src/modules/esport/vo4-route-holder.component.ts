import { ChangeDetectionStrategy, Component, ElementRef, inject, Renderer2 } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { Vo4RouteHolderService } from './vo4-route-holder.service';

/** A page that is a custom element of another team. The route's data names it in `componentTag`. */
@Component({
  selector: 'vo4-route-holder',
  template: '',
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Vo4RouteHolderComponent {
  constructor() {
    const service = inject(Vo4RouteHolderService);
    const renderer = inject(Renderer2);
    const holder = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    inject(ActivatedRoute)
      .data.pipe(takeUntilDestroyed())
      .subscribe(({ componentTag }) => service.routeShouldChanged(componentTag as string, renderer, holder));
  }
}
