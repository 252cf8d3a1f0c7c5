import { opensElsewhere } from '@modules/shared/helpers/opens-elsewhere';
import { HrefHelper, isInsideWebComponent } from './href-helper';

/** The plain link that a click wants to follow; nothing when the page or the browser sees to the click. */
export function findClickedLink(click: MouseEvent): HTMLAnchorElement | undefined {
  const anchor = HrefHelper.findParent('a', click.target instanceof Element ? click.target : null);
  const isFree =
    anchor instanceof HTMLAnchorElement &&
    // Else a component has handled it already.
    !click.defaultPrevented &&
    !opensElsewhere(click) &&
    !belongsToPage(anchor);
  return isFree ? anchor : undefined;
}

/** A link to "#" only runs its handlers. The browser would resolve it against the base address, and load the app anew. */
export function leadsNowhere(anchor: HTMLAnchorElement): boolean {
  return anchor.getAttribute('href')?.trim() === '#';
}

/** The router's own links, and those that only run a script. */
function belongsToPage(anchor: HTMLAnchorElement): boolean {
  return (
    !anchor.href ||
    anchor.protocol === 'javascript:' ||
    anchor.hasAttribute('routerLink') ||
    isInsideWebComponent(anchor)
  );
}
