/**
 * Holds the named text styles of all coupons, with size and letter spacing in pixels and weight as
 * in CSS. Small helpers build the table, and `couponTextStyles` gives it out as it is or in a
 * bolder variant for mobile printers. Layouts ask for a style by its name, so the names in the
 * table are what the rest of the coupon code depends on.
 */
export interface CouponTextStyle {
  readonly size: number;
  readonly weight: number;
  readonly isItalic?: boolean;
  readonly letterSpacing?: number;
}

const regular = (size: number, letterSpacing?: number): CouponTextStyle => ({ size, weight: 300, letterSpacing });
const semibold = (size: number, letterSpacing?: number): CouponTextStyle => ({ size, weight: 400, letterSpacing });
const bold = (size: number): CouponTextStyle => ({ size, weight: 600 });
const italic = (style: CouponTextStyle): CouponTextStyle => ({ ...style, isItalic: true });

const styles = {
  brandLabel: italic(semibold(20, -1.5)),
  participants: italic(bold(21)),
  participantsMultisingle: italic(bold(21)),
  betSportInfo: italic(regular(20)),
  betSportInfoMultisingle: italic(regular(20)),
  betMarketInfo: italic(regular(18)),
  betMarketInfoMultisingle: italic(regular(18)),
  regular_16: regular(16),
  bold_italic_16: italic(bold(16)),
  semibold_16: semibold(16),
  semibold_italic_17: italic(semibold(17)),
  qrCouponNumber: semibold(19, 1.2),
  semibold_italic_18: italic(semibold(18)),
  semibold_18: semibold(18),
  bold_18: bold(18),
  regular_18: regular(18, 1.2),
  uuid: semibold(18, 1.2),
  address: italic(semibold(18)),
  regular_20: regular(20, 0),
  semibold20: semibold(20),
  regular_italic_20: italic(regular(20)),
  semibold_italic_20: italic(semibold(20)),
  bold_italic_20: italic(bold(20)),
  regular_22: regular(22),
  semibold_22: semibold(22),
  bold_22: bold(22),
  semibold_italic_22: italic(semibold(22)),
  ticket_information: bold(22),
  semibold_italic_24: italic(semibold(24)),
  semibold_26: semibold(26),
  bold_26: bold(26),
  ticket_information_header: { size: 26, weight: 800 },
} satisfies Record<string, CouponTextStyle>;

/**
 * The names come from the table itself, so a misspelled or removed style fails when compiling and
 * not on paper.
 */
export type CouponTextStyles = Readonly<Record<keyof typeof styles, CouponTextStyle>>;

/** A phone's small printer needs everything as bold as it gets. */
export function couponTextStyles(isMobilePrinter: boolean): CouponTextStyles {
  if (!isMobilePrinter) {
    return styles;
  }
  // The later key wins, so `regular_20` gets a spacing of -1 in place of 0. Then each style has
  // its weight replaced, `bold_22` going from 600 to 800, while size, slant and spacing stay.
  const entries = Object.entries({ ...styles, regular_20: regular(20, -1) });
  return Object.fromEntries(entries.map(([name, style]) => [name, { ...style, weight: 800 }])) as CouponTextStyles;
}
