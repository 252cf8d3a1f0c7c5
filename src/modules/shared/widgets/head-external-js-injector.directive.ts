import { Directive, DOCUMENT, inject, input, OnDestroy, OnInit, output } from '@angular/core';
import { createScript } from '../services/scripts/create-script';

/** Keeps an outside script in the document's head while its element exists. */
@Directive({ selector: '[headExternalJsInjector]' })
export class HeadExternalJsInjectorDirective implements OnInit, OnDestroy {
  readonly scriptSrc = input.required<string>();
  readonly loaded = output();

  private readonly document = inject(DOCUMENT);
  private script?: HTMLScriptElement;

  ngOnInit(): void {
    this.script = createScript(this.document, this.scriptSrc());
    if (this.script) {
      this.script.async = true;
      this.script.onload = () => this.loaded.emit();
      this.document.head.append(this.script);
    }
  }

  ngOnDestroy(): void {
    if (this.script) {
      this.script.onload = null;
      this.script.remove();
    }
  }
}
