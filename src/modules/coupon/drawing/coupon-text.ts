import { CouponItem } from './coupon-item';
import type { CouponTextStyle } from './coupon-text-styles';
import { wrapLines } from './wrap-lines';

export const COUPON_FONT = 'Open Sans Variable';

/** Of the font, as parts of its size. */
const ASCENT = 1.069;
const LINE = 1.362;

export interface TextWrapping {
  readonly width: number;
  readonly breaksWords?: boolean;
}

/** A text in one style, of one line unless it is told where to wrap. */
export class CouponText extends CouponItem {
  override readonly width: number;
  override readonly height: number;
  /** From the top to the line on which the letters stand. */
  readonly ascent: number;
  private readonly lines: readonly string[];
  private readonly lineHeight: number;

  constructor(
    text: string,
    private readonly style: CouponTextStyle,
    wrapping?: TextWrapping,
  ) {
    super();
    const context = measuringContext();
    setStyle(context, style);
    const widthOf = (line: string): number => context.measureText(line).width;
    this.lines = wrapping ? wrapLines(text, (line) => widthOf(line) <= wrapping.width, wrapping.breaksWords) : [text];
    this.lineHeight = Math.round(style.size * LINE);
    this.ascent = Math.round(style.size * ASCENT);
    this.width = Math.ceil(Math.max(...this.lines.map(widthOf)));
    this.height = text ? this.lineHeight * this.lines.length : 0;
  }

  override draw(context: CanvasRenderingContext2D): void {
    setStyle(context, this.style);
    this.lines.forEach((line, index) => {
      context.fillText(line, 0, index * this.lineHeight + this.ascent);
    });
  }
}

function setStyle(
  context: CanvasRenderingContext2D,
  { size, weight, isItalic, letterSpacing = 0 }: CouponTextStyle,
): void {
  context.font = `${isItalic ? 'italic' : 'normal'} ${weight} ${size}px "${COUPON_FONT}", sans-serif`;
  context.letterSpacing = `${letterSpacing}px`;
}

let measuring: CanvasRenderingContext2D | undefined;

/** One for all texts: a canvas for each would pile up on a machine that runs for weeks. */
function measuringContext(): CanvasRenderingContext2D {
  return (measuring ??= document.createElement('canvas').getContext('2d')!);
}
