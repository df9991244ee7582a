import type { BitmapLabel, DisplayObject, Img } from '#engine';
import { AppConfig } from '#pub';

// The marks beside a player's name. A hidden mark leaves no gap in its line. While a store reviews the game, all are
// hidden.

/** For which VIP levels the mark is shown, and for which the number behind it. */
export interface VipRule {
  mark(level: number): boolean;
  number(level: number): boolean;
}
export const vipRules = {
  /**
   * Negative levels belong to players who hide their VIP level: the mark has no number, and at -2 there is no mark
   * either.
   */
  usual: { mark: (level) => level !== 0 && level !== -2, number: (level) => level > 0 },
  /** Shows only levels above 0. */
  known: { mark: (level) => level > 0, number: (level) => level > 0 },
  /** Shows the level 0, too. */
  all: { mark: (level) => level >= -1, number: (level) => level >= 0 },
} as const satisfies Record<string, VipRule>;

export const Card = { month: 1, supreme: 2, both: 3 } as const;
const MONTH = 'title_yue_png';
const SUPREME = 'title_zun_png';

/** Shows a part of a line, or hides it without leaving a gap. */
export function showInLine(part: DisplayObject, shows: boolean): void {
  part.visible = part.inLayout = shows;
}

export function showVip(
  mark: DisplayObject,
  number: BitmapLabel,
  level: number,
  rule: VipRule = vipRules.usual,
): void {
  const shows = !AppConfig.iosHide;
  showInLine(mark, shows && rule.mark(level));
  showInLine(number, shows && rule.number(level));
  number.text = number.visible ? level : '';
}

/** Shows one mark for the better of a player's membership cards. */
export function showCard(mark: Img, card: number): void {
  showPicture(mark, card > 0, card === Card.month ? MONTH : SUPREME);
}
/** Shows a mark for each membership card. */
export function showCards(month: Img, supreme: Img, card: number): void {
  showPicture(month, card === Card.month || card === Card.both, MONTH);
  showPicture(supreme, card === Card.supreme || card === Card.both, SUPREME);
}

function showPicture(mark: Img, has: boolean, picture: string): void {
  showInLine(mark, has && !AppConfig.iosHide);
  mark.source = mark.visible ? picture : null;
}
