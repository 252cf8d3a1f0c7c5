import { DOCUMENT, inject, Injectable } from '@angular/core';
import { Meta, Title } from '@angular/platform-browser';

type MetaName = 'description' | 'robots' | 'canonical' | 'prerender-status-code' | 'prerender-header';

/** The elements that search engines read. */
@Injectable({ providedIn: 'root' })
export class PageHead {
  private readonly head = inject(DOCUMENT).head;
  private readonly title = inject(Title);
  private readonly meta = inject(Meta);

  getTitle(): string {
    return this.title.getTitle();
  }

  /** A text that comes from an address is decoded. */
  setTitle(text: string): void {
    this.title.setTitle(decode(text));
  }

  getMeta(name: MetaName): string | undefined {
    return this.meta.getTag(`name="${name}"`)?.content;
  }

  /** Without a content there is no such element. */
  setMeta(name: MetaName, content?: string): void {
    if (content === undefined) {
      this.meta.removeTag(`name="${name}"`);
    } else {
      this.meta.updateTag({ name, content });
    }
  }

  /** A page that has lost its link gets no new one. */
  setCanonicalLink(address: string): void {
    this.head.querySelector('link[rel="canonical"]')?.setAttribute('href', address);
  }

  removeCanonicalLink(): void {
    this.head.querySelector('link[rel="canonical"]')?.remove();
  }

  getAlternateLinks(): HTMLLinkElement[] {
    return [...this.head.querySelectorAll<HTMLLinkElement>('link[rel="alternate"]')];
  }

  /** For phones. */
  createAlternateLinkAndAppendToDocument(): HTMLLinkElement {
    const link = this.head.ownerDocument.createElement('link');
    link.rel = 'alternate';
    link.media = 'only screen and (max-width: 640px)';
    return this.head.appendChild(link);
  }
}

function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
