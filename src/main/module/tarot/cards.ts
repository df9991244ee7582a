import type { Label } from '#engine';
import { ColorUtil, lanTxt } from '#pub';
import { firstCost } from '#core/items/costs';
import { PropUtil, type PropVo } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { MathUtil } from '#core/util/MathUtil';
import type { KnownTarot, TarotItem } from './tables.ts';

// Facts about a card that follow from its row and its level.

export const GoddessTarotPosList = [1, 2, 3, 4] as const;
/** The `useType` of items that are fed to cards. */
export const EXP_USE = 1008;
/** The colour of the goddess's own attributes. */
const GODDESS_COLOUR = 0xaf86e8;

export const isKnown = (card: TarotItem | null | undefined): card is KnownTarot => !!card?.tarotCfg;
/** The server gives the cards no ids of their own: two cards with the same values can't be told apart. */
export const isSameCard = (one?: TarotItem, other?: TarotItem): boolean =>
  one?.id === other?.id && one?.level === other?.level && one?.exp === other?.exp;
export const strengthOf = ({ tarotCfg, level }: KnownTarot): number => 1000 * tarotCfg.quality + level;

const run = (formula: number, TAROT_LV: number): number =>
  MathUtil.getFormulaValue(`$${formula}`, { TAROT_LV });
/** The experience that the card needs to reach this level from the one below. */
export const needOf = ({ tarotCfg }: KnownTarot, level: number): number => run(tarotCfg.expId, level);
/** The experience that another card gets when this one is fed to it. */
export const yieldOf = ({ tarotCfg, level, exp }: KnownTarot): number => exp + run(tarotCfg.recExp, level);

export const isExpItem = (id: number): boolean => config.item?.get(id)?.useType === EXP_USE;
export const expOfItem = (id: number): number =>
  firstCost(config.useItem.get(config.item.get(id)?.useType)?.getParam)?.value ?? 0;

/** The attributes that a card gives the hero, then those for the goddess in another colour. */
export function propsOf({ tarotCfg, level: TAROT_LV }: KnownTarot): PropVo[] {
  const hers = { nameColor: GODDESS_COLOUR, valueColor: GODDESS_COLOUR };
  return [
    ...PropUtil.getPropVos(tarotCfg.prop, undefined, {}, { TAROT_LV }),
    ...PropUtil.getPropVos(tarotCfg.goddessProp, undefined, hers, { TAROT_LV }),
  ];
}
export const powerOf = (card: KnownTarot): number =>
  PropUtil.getCombat(propsOf(card).map(({ key, value }) => ({ key, value })));

export const slotIcon = (pos: number): string => `tl_icn_0${pos}bw_png`;
export function showName(label: Label, { tarotCfg, level }: KnownTarot): void {
  label.text = `${tarotCfg.name} ${level}${lanTxt.k_698}`;
  label.textColor = ColorUtil.COLOR_NUM[tarotCfg.quality]!;
}

/** The types of all sets, in the order of the table. */
export const setTypes = (): number[] => [...new Set(config.goddessTarotSet.list.map(({ type }) => type))];
export const typeName = (type: number): string =>
  config.goddessTarotSet.getCfgByProp('type', type)?.setName.split('·')[0] ?? '';

/** Requests name cards by three lists: ids, levels and experience. */
export const listsOf = (cards: readonly TarotItem[]): [number[], number[], number[]] => [
  cards.map(({ id }) => id),
  cards.map(({ level }) => level),
  cards.map(({ exp }) => exp),
];
