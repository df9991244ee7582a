import { Currency } from './currencies.ts';
import { Module } from '../jumps/modules.ts';
import { AppConfig, lanTxt } from '#pub';
import { isNamed } from '../conditions/checkCondition.ts';
import { isConditionKey } from '../conditions/ConditionType.ts';
import { meets } from '../conditions/meets.ts';
import { costs, type CostSource, type KVData } from './costs.ts';
import { gridModel, GridType, type GridVo } from './GridModel.ts';
import { itemModel } from './ItemModel.ts';
import { linkModel } from '../jumps/LinkModel.ts';
import { MathUtil } from '../util/MathUtil.ts';
import { openByName } from '../views/openNamed.ts';
import type { ItemRow } from '../tables/rows.ts';
import { ui } from '../views/UIMgr.ts';

/** Set by the jewelry's model: the stage that drops a piece of goddess jewelry, `undefined` for none. */
export const jewelry: { accessStage: (id: number) => number | undefined } = {
  accessStage: () => undefined,
};

/**
 * Helps a player who is short of something: with buying it, else with the ways to get it. The one prompt that every
 * check and every cost line opens.
 */
function promptMissing(grid: GridVo): void {
  const { price, access } = grid.cfg as Partial<ItemRow>;
  const open = (view: string) => !!openByName(view, { params: [grid] });
  if (price?.length && open('QuickBuyTipsView')) return;
  const drops = grid.type === GridType.jewelry && jewelry.accessStage(grid.id);
  if (drops && open('GodItemRoadTipsView')) return;
  if (access && open('ItemRoadTipsView')) return;
  ui.showMsg(lanTxt.k_59, grid.cfg.name);
}

/**
 * Leads to the store, after a question unless the player has just asked for it. Where recharge is hidden he only hears
 * what is missing.
 */
export async function promptRecharge(atOnce = false): Promise<void> {
  if (AppConfig.hideWxIosRmb) return ui.showMsg(lanTxt.k_59, gridModel.getIdCfg(Currency.diamond)?.name);
  if (atOnce || (await ui.ask(lanTxt.askRecharge))) linkModel.doLinkTo(Module.recharge);
}

/** Most checks are silent and ask for many items, so the record of one is only made for a prompt. */
function hasItem(id: number, need: number, { show, toRecharge }: Telling): boolean {
  const enough = itemModel.getCountById(id) >= need;
  if (enough && need > 0) return true;
  if (!show || enough) return enough && !!gridModel.getIdCfg(id);
  const grid = gridModel.getGridVo({ key: id, value: need });
  if (id === Currency.diamond) void promptRecharge(toRecharge);
  else if (grid) promptMissing(grid);
  return false;
}

/** Replaces the amounts in the source. 0 and empty values keep them. */
export type Need = number | string | null | undefined;

/** How a check tells the player what he is short of. */
interface Telling {
  show: boolean;
  toRecharge: boolean;
  prefix: string;
}

function enoughOf({ key, value }: KVData, need: Need, telling: Telling): boolean {
  // A thing and its number stand together in the value, so a need of its own can't replace that.
  if (isConditionKey(key))
    return meets(key, isNamed(key) ? value : need || value, telling.show, telling.prefix);
  return hasItem(Number(key), MathUtil.getFormulaValue(need || value), telling);
}

/** Whether the player has all of it. The first thing that he is short of ends the check, so one prompt opens. */
export function enough(source: CostSource, need: Need, telling: Telling): boolean {
  if (source === null || source === undefined || source === '' || source === 0) return false;
  const single = typeof source === 'number' || isConditionKey(source);
  const pairs = single ? [{ key: source, value: 0 }] : costs<KVData>(source);
  return pairs.every((pair) => enoughOf(pair, need, telling));
}
