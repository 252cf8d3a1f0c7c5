/*
 * Prints a header row, then one entry for each distinct pick, and for a system bet a table of its
 * types with counts and stakes. The constructor settles the picks and the length limits, and `add`
 * then stacks the parts. An entry is put together as a group with its own coordinates before it is
 * added: match on top, market below, odds at the right edge, marks last. A compact coupon names a
 * match once in the header instead of in each entry.
 */
import { CouponFormat } from '@modules/shared/enums/coupon-format.enum';
import { CouponType } from '@modules/shared/enums/coupon-type.enum';
import { roundStake } from '@modules/shared/helpers/round-stake';
import { distinctPicks, getSystemDataTypes } from '@modules/shared/models/bet-picks';
import type { MyBetItem } from '@modules/shared/models/my-bet';
import { CouponGroup, CouponItem } from '../drawing/coupon-item';
import { CouponFrame } from '../drawing/coupon-shapes';
import { CouponText } from '../drawing/coupon-text';
import { formatRate } from '../drawing/format-rate';
import { shorten } from '../drawing/shorten';
import type { BetCoupon } from '../layouts/bet-coupon';
import type { MyBetCouponData } from '../models/coupon-data';
import { readMatchLine } from '../models/read-match-line';
import { translate } from '../texts';
import { CouponBetsOverviewBlock } from './coupon-bets-overview-block';

/** From the right edge. */
const STAKE_COLUMN = 170;
/**
 * The two `top` values run in opposite directions: the banker's counts down from the top of the
 * entry, the live mark's counts up from its bottom.
 */
const BANKER = { size: 33, top: 35 };
const LIVE = { height: 25, top: 27 };

/** Every selection once, with its match, market and odds. */
export class CouponBetsBlock extends CouponBetsOverviewBlock<MyBetCouponData> {
  private readonly items: readonly MyBetItem[];
  private readonly limits: { readonly match: number; readonly line: number };

  constructor(coupon: BetCoupon<MyBetCouponData>) {
    super(coupon);
    this.items = distinctPicks(this.data);
    const { isMobilePrinter } = this.paper;
    // Each pair holds the limit for a wide printer and then for a mobile one, and
    // `+isMobilePrinter` picks by index: a multisingle on a mobile printer gets 22.
    // `isMultisingle` is set by the parent's constructor, so this has to follow `super`.
    const match = this.isMultisingle ? [27, 22] : [33, 28];
    this.limits = { match: match[+isMobilePrinter]!, line: isMobilePrinter ? 35 : 42 };
  }

  override add(): void {
    this.addVerticalElement(this.createHeader(), this.coupon.verticalMargin);
    this.addLine();
    this.items.forEach((item, index) => {
      // The first entry needs no line, as one was just drawn under the header.
      if (index > 0 && !this.coupon.isCompact) {
        this.addLine();
      }
      this.addVerticalElement(this.createEntry(item), 5);
    });
    if (this.data.type === CouponType.SYSTEM) {
      this.addSystems();
    }
  }

  /**
   * The market is moved down by the height of the match, while the odds keep their place at the
   * top of the entry. In a compact coupon there is no match above, so the market starts at the top
   * beside the odds.
   */
  protected createEntry(item: MyBetItem): CouponGroup {
    const entry = this.coupon.isCompact ? new CouponGroup() : this.createMatch(item);
    const odds = this.coupon.text(formatRate(item.rate, this.paper.rateType), this.oddsStyle);
    const market = this.createMarket(item);
    market.y = entry.height;
    entry.add(market);
    entry.add(this.tools.alignSprite(odds, 'right'));
    // The marks come last because the live mark is placed from the height of the finished entry.
    this.addMarks(entry, item);
    return entry;
  }

  /** When it is played, where, and by whom. */
  protected createMatch({ match }: MyBetItem, lineLimit = this.limits.line): CouponGroup {
    const isMultisingle = this.isMultisingle;
    const line = this.coupon.text(
      shorten(readMatchLine(match), lineLimit),
      isMultisingle ? 'betSportInfoMultisingle' : 'betSportInfo',
    );
    const name = this.coupon.text(
      shorten(match.name, this.limits.match),
      isMultisingle ? 'participantsMultisingle' : 'participants',
    );
    name.y = line.height;
    return new CouponGroup(this.tools.alignSprite(line, 'left'), this.tools.alignSprite(name, 'left'));
  }

  /** "type: " and what follows it, which wraps before the odds. */
  protected createType(text: string): CouponGroup {
    const label = this.tools.alignSprite(this.label('type', 'semibold_italic_18'), 'left');
    const style = this.isMultisingle ? 'betMarketInfoMultisingle' : 'betMarketInfo';
    // A multisingle leaves more room at the right, for the stake column as well as the odds. On a
    // width of 560 its text wraps at 300 and the stake starts at 390; other bets wrap at 410.
    const width = this.tools.width - (this.isMultisingle ? 260 : 150);
    return new CouponGroup(label, this.tools.floatSprite(this.coupon.text(text, style, { width }), label, 'right'));
  }

  private get oddsStyle(): 'semibold20' | 'semibold_26' {
    return this.coupon.isCompact ? 'semibold20' : 'semibold_26';
  }

  private createHeader(): CouponGroup {
    const [first] = this.items;
    // Names the match of the first pick alone. Without picks the header is just the row.
    const header = this.coupon.isCompact && first ? this.createMatch(first) : new CouponGroup();
    const row = this.createNumberOfBets();
    row.y = header.height;
    if (this.showsStakes) {
      const stake = this.coupon.text(`${translate('stake')}:`, 'bold_italic_16');
      // The same x as the stakes in `createMarket`, so the heading stands over its column.
      stake.x = this.tools.width - STAKE_COLUMN;
      row.add(stake);
    }
    row.add(this.tools.alignSprite(this.coupon.text(`${translate('rate')}:`, 'bold_italic_16'), 'right'));
    header.add(row);
    return header;
  }

  /** A record without a format is a sports bet's. */
  private get showsStakes(): boolean {
    const format = this.data.couponFormat ?? CouponFormat.SPORTSBOOK;
    return this.isMultisingle && (format === CouponFormat.SPORTSBOOK || format === CouponFormat.VIRTUAL_COMPACT);
  }

  private createMarket({ selection, parentBet }: MyBetItem): CouponGroup {
    const row = this.createType(`${selection.market.name}: ${selection.name}`);
    // The stake belongs to the bet around the pick, so a pick without `parentBet` gets none.
    if (this.isMultisingle && parentBet) {
      const stake = this.coupon.text(this.formatAmount(parentBet.stake.gross), 'bold_italic_20');
      stake.x = this.tools.width - STAKE_COLUMN;
      row.add(stake);
    }
    return row;
  }

  private formatAmount(amount: number): string {
    const { currency } = this.data;
    // Without a currency the number is printed as it is, neither rounded nor padded to two
    // decimals.
    return currency ? `${roundStake(amount).toFixed(2)} ${currency}` : String(amount);
  }

  private addMarks(entry: CouponGroup, { isBanker, isLive }: MyBetItem): void {
    // Read before any mark is added, so the marks themselves cannot shift the position worked out
    // from it.
    const { height } = entry;
    let live: CouponItem | undefined;
    if (isLive && !this.coupon.isCompact) {
      const text = this.coupon.text('LIVE', 'bold_18');
      // The 8 extra units leave 4 on each side of the text, since `frame` centres it.
      live = this.tools.alignSprite(frame(text, text.width + 8, LIVE.height), 'right');
      live.y = height - LIVE.top;
      entry.add(live);
    }
    if (isBanker) {
      const banker = frame(this.coupon.text('B', 'bold_26'), BANKER.size, BANKER.size);
      this.tools.alignSprite(banker, 'right');
      // Both marks are aligned to the right edge, so the banker makes way: beside a live mark 50
      // wide it moves 55 to the left, otherwise it stays.
      banker.x -= live ? live.width + 5 : 0;
      banker.y = BANKER.top;
      entry.add(banker);
    }
  }

  private addSystems(): void {
    this.addLine();
    // Called without a count and a stake, `createSystemRow` makes the heading of the table.
    this.addVerticalElement(this.createSystemRow(this.coupon.text(translate('systems'), 'regular_18')), 5);
    this.addLine();
    for (const { label, numberOfBets, stakePerBet } of getSystemDataTypes(this.data)) {
      const row = this.createSystemRow(this.createBox(label), String(numberOfBets), this.formatAmount(stakePerBet));
      this.addVerticalElement(row, 5);
    }
  }

  private createSystemRow(name: CouponItem, numberOfBets?: string, stake?: string): CouponGroup {
    const style = numberOfBets === undefined ? 'bold_italic_16' : 'regular_18';
    const number = this.coupon.text(numberOfBets ?? translate('numberOfBets'), style);
    // The heading is centred on the middle of the paper, whereas the counts start there. On a
    // width of 560 a heading 100 wide begins at 230 and a count at 280.
    number.x = this.tools.width / 2 - (numberOfBets === undefined ? number.width / 2 : 0);
    return new CouponGroup(
      this.tools.alignSprite(name, 'left'),
      number,
      this.tools.alignSprite(this.coupon.text(stake ?? translate('stake'), style), 'right'),
    );
  }
}

/** A text in the middle of a box. */
function frame(text: CouponText, width: number, height: number): CouponGroup {
  // Moves the given text itself, so each frame needs a text of its own. A text 17 wide in a box of
  // 33 lands at x 8.
  text.x = (width - text.width) / 2;
  text.y = (height - text.height) / 2;
  return new CouponGroup(new CouponFrame(width, height, 4), text);
}
