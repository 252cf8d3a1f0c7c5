/** Whether the element belongs to something that is itself moved to the left and right: a slider, or a strip of tabs. */
export function isMovedSideways(target: EventTarget | null): boolean {
  if (target instanceof HTMLInputElement && target.type === 'range') {
    return true;
  }
  for (let element = target instanceof Element ? target : null; element; element = element.parentElement) {
    if (element.scrollWidth > element.clientWidth && /auto|scroll/.test(getComputedStyle(element).overflowX)) {
      return true;
    }
  }
  return false;
}
