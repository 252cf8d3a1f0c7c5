/** A piece of a coupon. All lengths are printer dots; its place is the one in the group that holds it. */
export abstract class CouponItem {
  x = 0;
  y = 0;

  abstract readonly width: number;
  abstract readonly height: number;

  /** The origin of the context is the item's place. */
  abstract draw(context: CanvasRenderingContext2D): void;
}

/** Pieces that move together. It ends where the last one does. */
export class CouponGroup extends CouponItem {
  private readonly items: CouponItem[];

  constructor(...items: CouponItem[]) {
    super();
    this.items = items;
  }

  get width(): number {
    return Math.max(0, ...this.items.map(({ x, width }) => x + width));
  }

  get height(): number {
    return Math.max(0, ...this.items.map(({ y, height }) => y + height));
  }

  add<Item extends CouponItem>(item: Item): Item {
    this.items.push(item);
    return item;
  }

  override draw(context: CanvasRenderingContext2D): void {
    for (const item of this.items) {
      context.save();
      // Between two dots a rule would come out grey, and so would a code.
      context.translate(Math.round(item.x), Math.round(item.y));
      item.draw(context);
      context.restore();
    }
  }
}
