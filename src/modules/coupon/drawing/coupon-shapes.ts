import { CouponItem } from './coupon-item';

/** Thinner rules break up on worn printer heads. */
const RULE = 2;

/** A black rule across the coupon. */
export class CouponRule extends CouponItem {
  override readonly height = RULE;

  constructor(
    override readonly x: number,
    override readonly width: number,
  ) {
    super();
  }

  override draw(context: CanvasRenderingContext2D): void {
    context.fillRect(0, 0, this.width, this.height);
  }
}

/** An outline with rounded corners; as round as it is high, it is a circle. */
export class CouponFrame extends CouponItem {
  constructor(
    override readonly width: number,
    override readonly height: number,
    private readonly radius: number,
  ) {
    super();
  }

  override draw(context: CanvasRenderingContext2D): void {
    context.lineWidth = RULE;
    context.beginPath();
    context.roundRect(RULE / 2, RULE / 2, this.width - RULE, this.height - RULE, this.radius);
    context.stroke();
  }
}

/** A picture at a given width, in its own proportions. */
export class CouponImage extends CouponItem {
  override readonly width: number;
  override readonly height: number;

  constructor(
    private readonly image: HTMLImageElement,
    width = image.naturalWidth,
  ) {
    super();
    this.width = Math.round(width);
    this.height = Math.round((this.width * image.naturalHeight) / image.naturalWidth);
  }

  override draw(context: CanvasRenderingContext2D): void {
    context.drawImage(this.image, 0, 0, this.width, this.height);
  }
}
