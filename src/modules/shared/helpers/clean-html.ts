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
    // The last one says where the phone app opens a link.
    ADD_ATTR: ['target', 'allow', 'allowfullscreen', 'frameborder', 'sandbox', 'scrolling', 'mobilepreventopenlink'],
    // A style sheet at the very beginning would be lost in the head.
    FORCE_BODY: true,
  });
}
