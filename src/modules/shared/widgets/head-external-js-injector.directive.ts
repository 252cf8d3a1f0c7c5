import { Directive, DOCUMENT, inject, input, OnDestroy, OnInit, output } from '@angular/core';
import { isWebAddress } from '../helpers/address';

/** Keeps an outside script in the document's head while its element exists. */
@Directive({ selector: '[headExternalJsInjector]' })
export class HeadExternalJsInjectorDirective implements OnInit, OnDestroy {
  readonly scriptSrc = input.required<string>();
  readonly loaded = output();

  private readonly script = inject(DOCUMENT).createElement('script');

  ngOnInit(): void {
    const address = this.scriptSrc();
    if (!isWebAddress(address)) {
      console.error(`refused to load a script from "${address}"`);
      return;
    }
    this.script.src = address;
    this.script.async = true;
    this.script.onload = () => this.loaded.emit();
    this.script.ownerDocument.head.append(this.script);
  }

  ngOnDestroy(): void {
    this.script.onload = null;
    this.script.remove();
  }
}
