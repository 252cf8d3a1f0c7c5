/** What the operator wants printed, by the machine's login, until it hears that the coupon is on paper. */
export class UnprintedCoupons {
  private readonly records = new Map<string, readonly UnprintedCoupon[]>();

  of(login: string): readonly UnprintedCoupon[] {
    return this.records.get(login) ?? [];
  }

  add(login: string, coupon: UnprintedCoupon): void {
    this.records.set(login, [...this.of(login), coupon]);
  }

  /** False when there is no such coupon. */
  confirm(login: string, id: string): boolean {
    const others = this.of(login).filter((coupon) => String(coupon.id) !== id);
    const isKnown = others.length < this.of(login).length;
    this.records.set(login, others);
    return isKnown;
  }
}

/** A bet's record, or whatever a test has sent to the machine. */
export interface UnprintedCoupon {
  readonly id: number;
}
