import { HrefHelper, isInsideWebComponent } from './href-helper';

/** The plain link that a click wants to follow; nothing when the page or the browser sees to the click. */
export function findClickedLink(click: MouseEvent): HTMLAnchorElement | undefined {
  const anchor = HrefHelper.findParent('a', click.target instanceof Element ? click.target : null);
  const isFree = anchor instanceof HTMLAnchorElement && !belongsToBrowser(click) && !belongsToPage(anchor);
  return isFree ? anchor : undefined;
}

/** A component has handled the click already, or it asks for a new tab or window. */
function belongsToBrowser({ defaultPrevented, button, altKey, ctrlKey, metaKey, shiftKey }: MouseEvent): boolean {
  return defaultPrevented || button !== 0 || altKey || ctrlKey || metaKey || shiftKey;
}

/** The router's own links, and those that lead nowhere or only run a script. */
function belongsToPage(anchor: HTMLAnchorElement): boolean {
  return (
    !anchor.href ||
    anchor.href.endsWith('#') ||
    anchor.protocol === 'javascript:' ||
    anchor.hasAttribute('routerLink') ||
    isInsideWebComponent(anchor)
  );
}
