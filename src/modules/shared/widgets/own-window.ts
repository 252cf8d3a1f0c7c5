const PAGE = `<!doctype html>
<html translate="no">
<style>
  body { display: grid; align-content: safe center; height: 100vh; margin: 0; overflow: hidden; }
  div { transform-origin: top; }
</style>
<div></div>`;

/**
 * An element in a document of its own that fills the host. Outside scripts leave listeners, timers and elements behind:
 * those of this window go with its frame. What is drawn here shrinks until the frame holds all of it.
 */
export function openOwnWindow(host: HTMLElement): HTMLElement {
  const frame = host.ownerDocument.createElement('iframe');
  frame.style.cssText = 'display: block; width: 100%; height: 100%; border: 0';
  host.replaceChildren(frame);
  const { document } = frame.contentWindow!;
  // Opened from here it has the address of the page, by which providers know their customers.
  document.open();
  document.write(PAGE);
  document.close();
  // Else the frame has a ground of its own.
  document.documentElement.style.colorScheme = getComputedStyle(host).colorScheme;

  const element = document.querySelector('div')!;
  const fit = () => {
    const scale = Math.min(document.body.clientHeight / element.offsetHeight, 1);
    element.style.transform = scale < 1 ? `scale(${scale})` : '';
  };
  const observer = new document.defaultView!.ResizeObserver(fit);
  observer.observe(document.body);
  observer.observe(element);
  return element;
}
