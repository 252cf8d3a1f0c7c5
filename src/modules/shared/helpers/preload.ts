/** Has the browser fetch what the page will ask for in a moment. `kind` must be that of the later request, or it asks again. */
export function preload(href: string, kind: Partial<HTMLLinkElement>): void {
  document.head.append(Object.assign(document.createElement('link'), { rel: 'preload', href, ...kind }));
}
