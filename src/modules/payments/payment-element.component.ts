import { ChangeDetectionStrategy, Component, DOCUMENT, inject, input, OnInit } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { CodeFailedComponent } from '@modules/core/loading/code-failed.component';
import { LateCode } from '@modules/core/loading/late-code';
import { PreloaderComponent } from '@modules/shared/preloader/preloader.component';
import { elementsBundleUrl } from '@modules/shared/services/scripts/elements-bundle-url';
import { ScriptLoadService } from '@modules/shared/services/scripts/script-load.service';
import { firstValueFrom } from 'rxjs';

/** So long the operator's elements may take to load. */
const LOADING_LIMIT = 10_000;

/** Holds an element of the web-components bundle, and stands in for it until that has loaded. */
@Component({
  selector: 'payment-element',
  imports: [CodeFailedComponent, PreloaderComponent],
  template: `
    @if (!wasDefined && !code.load()) {
      @if (code.hasFailed()) {
        <code-failed [code]="code" text="Não foi possível carregar os pagamentos." />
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

  private readonly document = inject(DOCUMENT);
  private readonly loader = inject(ScriptLoadService);
  private readonly bundle = elementsBundleUrl(inject(EnvironmentHelper));

  protected readonly code = new LateCode(() => this.loadElement(), LOADING_LIMIT);
  protected wasDefined = false;

  ngOnInit(): void {
    this.wasDefined = !!customElements.get(this.name());
  }

  /** The app has asked for the bundle when it started. A script that failed has left the page. */
  private async loadElement(): Promise<unknown> {
    const element = customElements.whenDefined(this.name());
    const { scripts } = this.document;
    if (this.bundle && !Array.from(scripts).some((script) => script.getAttribute('src') === this.bundle)) {
      await Promise.race([element, firstValueFrom(this.loader.requireScript(this.bundle))]);
    }
    return element;
  }
}
