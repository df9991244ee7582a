import { conditionValue } from '#core/conditions/conditionValues';
import type { GridCfg } from '#core/items/GridModel';
import { type PropSource, PropUtil, type PropVo } from '#core/player/PropUtil';
import { questions } from '#core/questions';

export interface RuneRow extends GridCfg {
  readonly prop: string;
  readonly maxLevel: number;
  /** The material that recycling gives. */
  readonly split?: string;
}

/**
 * What tips ask of features that lie above them. Each feature tells its own when it loads:
 *
 *     answerTips({ isTitleActive: (id) => titleModel.isTitleAct(id) });
 *
 * Until then the answers below hold.
 */
class TipFacts {
  /** Stages passed: what some items are worth grows with them. */
  chapterLevel = (): number => conditionValue('PASS');

  // ---- items that have a screen of their own ----

  /** Uses that a life-tree item has left today; undefined for every other item. */
  lifeUsesLeft = (_itemId: number): number | undefined => undefined;
  /** How many of an item can be used until what it gives reaches its limit. */
  usesToLimit = (_itemId: number): number => Infinity;
  /** The life tree has used such an item just now: the next one may be used from its tip. */
  canUseLifeItem = (): boolean => false;
  /** Whether the item is a card of the speed turntable. */
  isTurntableItem = (_itemId: number): boolean => false;
  turntableRuns = (): boolean => false;
  /** How many of a card the player has at the turntable. */
  turntableCount = (_itemId: number): number => 0;

  // ---- what the player has activated ----

  isTitleActive = (_titleId: number): boolean => false;
  /** The id is that of the item which activates the appearance. */
  isDressUpActive = (_itemId: number): boolean => false;
  /** Stars of a card of the codex; -1 while the player doesn't have it. */
  cardStar = (_cardId: number): number => -1;

  hasFurniture = (_id: number): boolean => false;
  isMarried = (): boolean => false;

  // ---- names and looks ----

  cardGroupName = (_group: number): string => '';
  /** The pictures that stand for a card's stars, and how many of each, in the order in which they are shown. */
  cardMarks = (star: number): readonly (readonly [picture: string, count: number])[] => [
    ['tj_icn_1_png', star],
  ];
  goddessTypeName = (_godType: number): string => '';
  /** The body of a new pet. */
  petLook = (_petId: number): number => 0;
  /** The attributes that a new pet gives. */
  petProps = (_petId: number): PropSource => null;
  /** The body of a pet at its current level. */
  petBody = (_petId: number): number => 0;

  // ---- runes ----

  runeProps = ({ prop }: RuneRow, level: number): PropVo[] =>
    PropUtil.getPropVos(prop, undefined, {}, { RUNE_LV: level });
  /** The highest level that the player can reach now. */
  runeMaxLevel = (maxLevel: number): number => maxLevel;
}

export const tipFacts = new TipFacts();
export const answerTips = questions('tips', tipFacts, ['chapterLevel']);
