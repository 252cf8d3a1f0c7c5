import DOMPurify from 'dompurify';
import { isWebAddress } from './address';

/** An instance of its own: hooks belong to all that share one. */
const purifier = DOMPurify(window);

purifier.addHook('afterSanitizeAttributes', (node) => {
  if (node instanceof HTMLIFrameElement && !isWebAddress(node.src)) {
    node.remove();
  }
});

/**
 * Markup of the content service without what could run: scripts, event attributes, script addresses. Names, classes,
 * styles, link targets and http(s) frames stay.
 */
export function cleanHtml(markup: string | null | undefined): string {
  return purifier.sanitize(markup ?? '', {
    ADD_TAGS: ['iframe'],
    ADD_ATTR: ['target', 'allow', 'allowfullscreen', 'frameborder', 'sandbox', 'scrolling'],
  });
}
