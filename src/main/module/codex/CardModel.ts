import { Module } from '#core/jumps/modules';
import { lanTxt, observer } from '#pub';
import type { ActiveCard } from '#protocol/codex';
import type { ItemDataInfo } from '#protocol/item';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED } from '#core/events';
import { costs, firstCost, type KVData } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import { PropUtil } from '#core/player/PropUtil';
import { redMgr } from '#core/red/RedMgr';
import { common, config, type Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { CARDS_CHANGED, HELD_CARDS_CHANGED } from './events.ts';
import { cardIdsOf, type CardRow, CHIP_OFFSET, type FetterRow } from './tables.ts';

/** `card` has a group and a card's id as parameters, `synthesis` a card item. */
export const CARD_RED = { any: 171, card: 174, synthesis: 176 } as const;
/** Stands for "no fetter", and in the parameters of a red key for "no card". */
export const NONE = -1;

/** The global constant with the number of chips for a card, by quality. */
const CHIPS_BY_QUALITY = 3701;
/** The marks that show a number of stars, with the stars that each mark stands for. */
const MARKS = [
  ['keyNum', 125],
  ['sun', 25],
  ['month', 5],
  ['star', 1],
] as const;
export type StarMarks = Partial<Record<(typeof MARKS)[number][0], number>>;

type PropPair = KVData<string, number>;

/** The item that activates and raises a card; 0 for a card without a cost. */
export const cardItemOf = ({ cost }: CardRow): number => firstCost(cost)?.key ?? 0;

/** The codex: cards, fetters (bonuses for groups of cards), and the items that raise cards. */
export class CardModel extends BaseModel {
  /** The active cards. */
  actIds: readonly ActiveCard[] = [];
  /** The rows of the active levels of fetters. */
  fetterIds: readonly number[] = [];
  /** The card items and chips in the bag. */
  allBagCard: Readonly<Record<number, ItemDataInfo>> = {};
  /** False while the popup of a fetter is open: the cells then show which star the fetter needs. */
  centerClickIdx = true;
  /** The row of the fetter whose popup is open. */
  topFettIdx = NONE;
  /** Whether the player has raised the card since its popup opened. */
  isActUp = false;

  override bindRedCheck(): void {
    const triggers = [CARDS_CHANGED, HELD_CARDS_CHANGED, CONDITIONS_CHANGED];
    redMgr.bindCheck(CARD_RED.any, triggers, () => this.getTotalUpRed());
    redMgr.bindCheck(CARD_RED.card, triggers, this.getTotalUpRed, this);
    redMgr.bindCheck(CARD_RED.synthesis, [HELD_CARDS_CHANGED], this.checkHeChengRed, this);
  }

  n_7200({ actIds, fetterIds }: Msg<7200>): void {
    this.actIds = actIds ?? [];
    this.fetterIds = fetterIds ?? [];
    observer.post(CARDS_CHANGED);
  }
  n_7205({ items }: Msg<7205>): void {
    const before = this.allBagCard;
    this.allBagCard = Object.fromEntries(
      (items ?? []).filter(({ count }) => count > 0).map((item) => [item.itemId, item]),
    );
    itemModel.tellChanged(Object.keys({ ...before, ...this.allBagCard }).map(Number));
    observer.post(HELD_CARDS_CHANGED);
  }

  // ---- cards ----

  get groups(): number[] {
    return [...new Set(config.card?.list.map(({ group }) => group))];
  }
  cardsOf(group: number): readonly CardRow[] {
    return config.card?.getCfgListByProp('group', group) ?? [];
  }
  getCard(cardId: number): CardRow | undefined {
    return config.card?.getCfgByProp('cardId', cardId);
  }
  getTypeName(group: number): string {
    return lanTxt.codexGroups.split(',')[group - 1] ?? '';
  }

  getCardStar(cardId: number): ActiveCard | undefined {
    return this.actIds.find(({ id }) => id === cardId);
  }
  checkIsAct(cardId: number, star: number): boolean {
    return (this.getCardStar(cardId)?.star ?? NONE) >= star;
  }
  getCardCountById(itemId: number): number {
    return Number(this.allBagCard[itemId]?.count ?? 0);
  }
  getShowStar(star: number): StarMarks {
    const marks: StarMarks = {};
    let rest = star;
    for (const [kind, worth] of MARKS) {
      if (rest >= worth) marks[kind] = Math.floor(rest / worth);
      rest %= worth;
    }
    return marks;
  }

  propsAt({ prop, rate }: CardRow, star: number): PropPair[] {
    return ComUtil.convertFormulaKVDatas(prop, rate, { CARD_LV: star });
  }
  /** The cost of the activation or of the next star; `undefined` at the top star. */
  nextCost(row: CardRow): Pair[] | undefined {
    const active = this.getCardStar(row.cardId);
    if ((active?.star ?? 0) >= row.star) return undefined;
    return ComUtil.convertFormulaKVData(row.cost, { CARD_LV: active ? active.star + 1 : 0 });
  }

  /** The number of chips for one card item; 0 if the card can't be made of chips. */
  chipsNeeded({ quality }: CardRow): number {
    return costs(common(CHIPS_BY_QUALITY)).find(({ key }) => key === quality)?.value ?? 0;
  }
  mostSynthesized(row: CardRow): number {
    const need = this.chipsNeeded(row);
    return need ? Math.floor(itemModel.getCountById(cardItemOf(row) + CHIP_OFFSET) / need) : 0;
  }

  // ---- fetters ----

  /** The first level of each fetter in a group. */
  fettersOf(group: number): readonly FetterRow[] {
    return config.cardFetter?.getCfgListByProp(['group', 'fetterLv'], [group, 1]) ?? [];
  }
  getFetter(group: number, fetterId: number, level: number): FetterRow | undefined {
    return config.cardFetter?.getCfgByProp(['group', 'fetterId', 'fetterLv'], [group, fetterId, level]);
  }
  /** The level of a fetter; 0 while it isn't active. */
  getFetterLevel(group: number, fetterId: number): number {
    const rows = this.fetterIds.flatMap((id) => config.cardFetter.get(id) ?? []);
    return Math.max(
      0,
      ...rows.map((row) => (row.group === group && row.fetterId === fetterId ? row.fetterLv : 0)),
    );
  }
  /** The row of the fetter's next level; at the top level, of that one. */
  getSignerData(group: number, fetterId: number): FetterRow | undefined {
    const level = this.getFetterLevel(group, fetterId);
    return this.getFetter(group, fetterId, level + 1) ?? this.getFetter(group, fetterId, level);
  }
  /** Whether this row of a fetter is active and its top level. `below` is the row's level minus 1. */
  checkJiBanMax(rowId: number, below: number): boolean {
    const row = config.cardFetter.get(rowId);
    return !row || (this.fetterIds.includes(rowId) && !this.getFetter(row.group, row.fetterId, below + 2));
  }
  getJiBanCacAct(row: FetterRow): boolean {
    return cardIdsOf(row).every((id) => this.checkIsAct(id, row.star));
  }

  // ---- totals ----

  /** `undefined` while no card is active. */
  getTotalFightNun(): PropPair[] | undefined {
    return this.actIds.length ? this.allProps : undefined;
  }
  getTotalPower(): number {
    return PropUtil.getCombat(PropUtil.getPropKvDatas(this.allProps));
  }
  private get allProps(): PropPair[] {
    const ofCards = this.actIds.flatMap(({ id, star }) => {
      const row = this.getCard(id);
      return row ? this.propsAt(row, star) : [];
    });
    return [...ofCards, ...this.fetterIds.flatMap((id) => costs<PropPair>(config.cardFetter.get(id)?.prop))];
  }

  // ---- red dots ----

  checkHeChengRed(cardItemId: number): boolean {
    const row = config.card?.list.find((one) => cardItemOf(one) === cardItemId);
    return !!row && this.canSynthesize(row);
  }
  private canSynthesize(row: CardRow): boolean {
    return cardItemOf(row) > 0 && this.mostSynthesized(row) > 0;
  }
  /** Whether the player has enough of the card's own item for its next star. */
  getSignerRed(group: number, cardId: number): boolean {
    const row = config.card?.getCfgByProp(['group', 'cardId'], [group, cardId]);
    const own = row && this.nextCost(row)?.[0];
    return !!own && ComUtil.checkItemIsEnough(own, false);
  }
  /** Whether this card can be raised; without parameters, whether any card can. */
  getTotalUpRed(group?: number, cardId?: number): boolean {
    if (!ModuleOpenUtil.checkModuleOpenById(Module.codex)) return false;
    const isAsked = (row: CardRow) => group === undefined || (row.group === group && row.cardId === cardId);
    const isRed = (row: CardRow) => this.canSynthesize(row) || this.getSignerRed(row.group, row.cardId);
    return !!config.card?.list.some((row) => isAsked(row) && isRed(row));
  }
  getBottomRed(group: number): boolean {
    const isRed = (row: CardRow): boolean => {
      const cost = this.nextCost(row);
      return (!!cost && ComUtil.checkItemIsEnough(cost, false)) || this.canSynthesize(row);
    };
    return this.cardsOf(group).some(isRed) || this.getTopRedByType(group);
  }

  /** Whether a fetter can be raised. `row` is its active level, or level 1 while it isn't active. */
  checkSignFetterRed(row: FetterRow): boolean {
    const next = this.fetterIds.includes(row.id)
      ? this.getFetter(row.group, row.fetterId, row.fetterLv + 1)
      : row;
    return !!next && this.getJiBanCacAct(next);
  }
  getFetterRed(group: number, fetterId: number): boolean {
    const row = this.getFetter(group, fetterId, this.getFetterLevel(group, fetterId) || 1);
    return !!row && this.checkSignFetterRed(row);
  }
  getTopRedByType(group: number): boolean {
    return this.fettersOf(group).some(({ fetterId }) => this.getFetterRed(group, fetterId));
  }
}

export const cardModel = new CardModel();
