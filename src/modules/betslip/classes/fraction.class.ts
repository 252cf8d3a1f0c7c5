/** Fractional odds as the two numbers that they are written with. Sums and products change the fraction itself. */
export class Fraction {
  /**
   * Both stay undefined when the constructor gets null or an unfit object, as it only logs an
   * error then.
   */
  numerator!: number;
  denominator!: number;

  /** Takes "3/2", or "7" for "7/1". */
  constructor(source: string | Fraction | null) {
    if (source === null) {
      console.error("Fraction can't be null");
    } else if (typeof source === 'string') {
      // A part that doesn't start with a number becomes NaN, which runs through all later results
      // without an error.
      const [numerator, denominator] = source.split('/');
      this.numerator = parseFloat(numerator ?? '');
      this.denominator = denominator === undefined ? 1 : parseFloat(denominator);
    } else if (source instanceof Fraction) {
      this.numerator = source.numerator;
      this.denominator = source.denominator;
    } else {
      console.error('Fraction: object is not valid', source);
    }
  }

  /**
   * Undefined for an empty list. The result is one of the given objects and not a copy: adding to
   * it changes the list's element, too.
   */
  static max(fractions: readonly Fraction[]): Fraction | undefined {
    return pick(fractions, (best, fraction) => fraction.toDecimal() >= best.toDecimal());
  }

  static min(fractions: readonly Fraction[]): Fraction | undefined {
    return pick(fractions, (best, fraction) => fraction.toDecimal() <= best.toDecimal());
  }

  /**
   * Brings both to a common denominator without reducing: 3/2 and 1/2 give 8/4.
   */
  add(other: string | Fraction): this {
    const { numerator, denominator } = toFraction(other);
    return this.set(this.numerator * denominator + numerator * this.denominator, this.denominator * denominator);
  }

  sub(other: string | Fraction): this {
    const { numerator, denominator } = toFraction(other);
    return this.set(this.numerator * denominator - numerator * this.denominator, this.denominator * denominator);
  }

  multiple(other: string | Fraction): this {
    const { numerator, denominator } = toFraction(other);
    return this.set(this.numerator * numerator, this.denominator * denominator);
  }

  gcd(a: number, b: number): number {
    // Euclid's algorithm: 12 and 16 lead to 16 and 12, 12 and 4, 4 and 0, so the divisor is 4.
    return b ? this.gcd(b, a % b) : a;
  }

  reduce(): this {
    const divisor = this.gcd(this.numerator, this.denominator);
    return this.set(this.numerator / divisor, this.denominator / divisor);
  }

  toDecimal(): number {
    // A denominator of 0 doesn't throw but gives an infinite value, or NaN for 0/0.
    return this.numerator / this.denominator;
  }

  toString(): string {
    return `${this.numerator}/${this.denominator}`;
  }

  /**
   * Both values are computed before either field is written, so a fraction can even be added to
   * itself. Returns the fraction for chained calls.
   */
  private set(numerator: number, denominator: number): this {
    this.numerator = numerator;
    this.denominator = denominator;
    return this;
  }
}

function toFraction(source: string | Fraction): Fraction {
  return typeof source === 'string' ? new Fraction(source) : source;
}

/** Of equal ones the last. */
function pick(
  fractions: readonly Fraction[],
  isBetter: (best: Fraction, fraction: Fraction) => boolean,
): Fraction | undefined {
  return fractions.reduce<Fraction | undefined>(
    (best, fraction) => (!best || isBetter(best, fraction) ? fraction : best),
    undefined,
  );
}
