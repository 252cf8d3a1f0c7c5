/** At which of its ends a scrollable element stands. */
export interface ScrollEnds {
  readonly maxLeft: boolean;
  readonly maxRight: boolean;
  readonly maxTop: boolean;
  readonly maxBottom: boolean;
}

/** Zoomed pages scroll by fractions and may stop just before the right or lower end. */
const TOLERANCE = 1;

export function scrollEndsOf(element: Element): ScrollEnds {
  return {
    maxLeft: element.scrollLeft === 0,
    maxRight: element.scrollLeft + TOLERANCE >= element.scrollWidth - element.clientWidth,
    maxTop: element.scrollTop === 0,
    maxBottom: element.scrollTop + TOLERANCE >= element.scrollHeight - element.clientHeight,
  };
}
