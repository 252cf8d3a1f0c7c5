import { ChangeDetectionStrategy, Component, input, OnInit, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { CodeFailedComponent } from '@modules/shared/load-failed/code-failed.component';
import { PreloaderComponent } from '@modules/shared/preloader/preloader.component';
import { map, timer } from 'rxjs';

/** So long the operator's elements may take to load. */
const LOADING_LIMIT = 10_000;

/** Holds an element of the web-components bundle, and stands in for it until that has loaded. */
@Component({
  selector: 'payment-element',
  imports: [CodeFailedComponent, PreloaderComponent],
  template: `
    @if (!isLoaded()) {
      @if (isLate()) {
        <code-failed text="Não foi possível carregar os pagamentos." />
      } @else {
        <preloader [isLoading]="true" />
      }
    }
    <ng-content />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentElementComponent implements OnInit {
  readonly name = input.required<string>();

  protected readonly isLoaded = signal(false);
  protected readonly isLate = toSignal(timer(LOADING_LIMIT).pipe(map(() => true)));

  ngOnInit(): void {
    this.isLoaded.set(!!customElements.get(this.name()));
    void customElements.whenDefined(this.name()).then(() => this.isLoaded.set(true));
  }
}
