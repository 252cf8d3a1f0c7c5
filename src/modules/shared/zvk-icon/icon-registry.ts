import { DOCUMENT, Injectable, inject } from '@angular/core';

/** Takes images that come while the app runs; every `zvk-icon` of that name draws them from then on. */
@Injectable({ providedIn: 'root' })
export class IconRegistry {
  private readonly document = inject(DOCUMENT);
  private sheet?: CSSStyleSheet | null;

  register(name: string, svg: string): void {
    const mask = `url("data:image/svg+xml,${encodeURIComponent(svg)}") center / contain no-repeat`;
    this.sheet ??= this.document.head.appendChild(this.document.createElement('style')).sheet;
    this.sheet?.insertRule(
      `zvk-icon[name=${JSON.stringify(name)}] { background: currentColor; -webkit-mask: ${mask}; mask: ${mask}; }`,
    );
  }
}
