import { Module } from '../jumps/modules.ts';
import { createShape, type DisplayObject, type List, type Shape, type TextRun } from '#engine';
import { app, AppConfig, ColorUtil, lanTxt, StringUtil, textOf } from '#pub';
import type { BonusData } from '#protocol/item';
import { enough, type Need, promptRecharge } from '../items/checkCost.ts';
import { conditionModel, type ConditionEntry } from '../conditions/ConditionModel.ts';
import { meets } from '../conditions/meets.ts';
import { conditionLines } from '../conditions/conditionTexts.ts';
import type { ConditionKey } from '../conditions/ConditionType.ts';
import { type Pair, tableOf } from '../tables/config.ts';
import { costs, type CostSource, firstCost, type KVData } from '../items/costs.ts';
import { equipModel } from '../items/EquipModel.ts';
import { Formula, type FormulaInputs } from '../tables/Formula.ts';
import { gridModel, GridType } from '../items/GridModel.ts';
import type { GridKey } from '../items/gridSource.ts';
import { itemModel } from '../items/ItemModel.ts';
import { getLvstring, stageOf } from '../player/levelText.ts';
import { MathUtil } from './MathUtil.ts';
import { ModuleOpenUtil } from '../conditions/ModuleOpenUtil.ts';
import type { PropVo } from '../player/PropUtil.ts';
import { loadServerName, serverIdOf, serverNameOf } from '../player/serverNames.ts';
import { fillStory } from './storyTexts.ts';
import { followTextLink } from '../jumps/textLinks.ts';
import { ui } from '../views/UIMgr.ts';

/** The currency that counts the cells of the equipment bag. */
const BAG_CELLS = 4;
/** Modules that make the player stronger, suggested after a lost fight. */
const GROW_MODULES = [
  Module.forge,
  Module.goddesses,
  Module.legend,
  Module.relic,
  Module.fashion,
  Module.skill,
  Module.rune,
  Module.abyssEquipment,
];
const SCENE_EMOJIS = 8;
/** Characters that names and reports can't have. Letters, digits, "+", "-", "_" and "\" are allowed. */
const FORBIDDEN = /[ !"#$%&'()*,./:;<=>?@[\]^`{|}~—‘“”…、。【】！（），：；？￥\u{1F000}-\u{1F3FF}]/gu;

/**
 * Checks whether the player can afford things, tells him what is missing, and converts the notations of the tables.
 */
export class ComUtil {
  // ---- checks ----

  /**
   * Whether the player has what a table asks for, in any form: an item id with an amount, "7:2,8:1", a pair, a list,
   * or conditions such as a level. When he is short he is told why, or shown the way to get it.
   */
  static checkItemIsEnough(source: CostSource, show?: boolean): boolean;
  static checkItemIsEnough(
    source: CostSource,
    need?: Need,
    show?: boolean,
    toRecharge?: boolean,
    prefix?: string,
    flag?: boolean,
  ): boolean;
  static checkItemIsEnough(
    source: CostSource,
    need?: Need | boolean,
    show = true,
    toRecharge = false,
    prefix = '',
  ): boolean {
    if (typeof need === 'boolean') return enough(source, undefined, { show: need, toRecharge, prefix });
    return enough(source, need, { show, toRecharge, prefix });
  }

  static checkConditionIsEnough(
    key: ConditionKey,
    need: number | string,
    show = true,
    prefix = '',
    _flag = false,
    sub = 0,
  ): boolean {
    return meets(key, need, show, prefix, sub);
  }
  /** The texts of a condition; `undefined` for unknown keys. */
  static getCondtion(key: unknown): ConditionEntry | undefined {
    return conditionModel.conditionMap[key as ConditionKey];
  }
  static getConditionDesArray(
    source: number | readonly KVData[],
    format?: string,
    coloured?: false,
  ): string[];
  static getConditionDesArray(source: number | readonly KVData[], format: string, coloured: true): TextRun[];
  static getConditionDesArray(
    source: number | readonly KVData[],
    format = '{0}:{1}',
    coloured = false,
  ): string[] | TextRun[] {
    return conditionLines(source, format, coloured);
  }

  /**
   * Returns true if the bag has fewer free cells than needed. Requests that would bring more equipment are then not
   * sent.
   */
  static checkBagFull(show = true, cells = 1): boolean {
    const full = equipModel.getEquipsCount() + cells > itemModel.getCountById(BAG_CELLS);
    if (full && show) ui.showMsg(lanTxt.k_31);
    return full;
  }
  /** Whether the bag has a free cell for each piece of equipment among the rewards. All other things need none. */
  static hasRoomFor(rewards: readonly GridKey[] | null | undefined, show = true): boolean {
    const pieces = (gridModel.getKnownGridVos(rewards) ?? []).filter(({ type }) => type === GridType.equip);
    const cells = pieces.reduce((sum, { count }) => sum + count, 0);
    return !cells || !ComUtil.checkBagFull(show, cells);
  }
  static showRechargeTips(): void {
    void promptRecharge();
  }

  // ---- costs ----

  static costs<P extends KVData = Pair>(source: CostSource): P[] {
    return costs<P>(source);
  }
  /** The first pair, which is the whole cost of most things. */
  static costSwitchKVData<P extends KVData = Pair>(source: CostSource): P | undefined {
    return firstCost<P>(source);
  }
  static getKVDataValueById<P extends KVData>(key: P['key'], pairs: readonly P[]): P | undefined {
    return pairs.find((pair) => pair.key === key);
  }
  static kvDataSwitchBonusData(source: CostSource): BonusData[] {
    return costs(source).map(({ key, value }) => ({ bType: 0, id: key, count: value, extraParam: 0 }));
  }

  /** Works out the formulas in the pairs. Returns a single pair if the source is one. */
  static convertFormulaKVData<K>(source: KVData<K>, inputs?: FormulaInputs): KVData<K, number>;
  static convertFormulaKVData<K = number>(
    source: string | readonly KVData<K>[] | null | undefined,
    inputs?: FormulaInputs,
  ): KVData<K, number>[];
  static convertFormulaKVData(
    source: string | KVData<unknown> | readonly KVData<unknown>[] | null | undefined,
    inputs?: FormulaInputs,
  ): object {
    const pairs = costs<KVData>(source as CostSource);
    // Conditions among them may have texts of their own, such as "1025_3".
    const isAmount = (value: number | string) =>
      String(value).startsWith('$') || !Number.isNaN(Number(value));
    const done = pairs.map(({ value, ...pair }) => ({
      ...pair,
      value: isAmount(value) ? MathUtil.getFormulaValue(value, inputs) : value,
    }));
    const single = source && typeof source === 'object' && !Array.isArray(source);
    return single ? done[0]! : done;
  }

  /** Multiplies each attribute by the factor at the same place of a second list. */
  static convertFormulaKVDatas(
    props: CostSource,
    rates: string | readonly (number | string | KVData)[] | null | undefined,
    inputs: FormulaInputs = Formula.TempFormulaParams,
  ): KVData<string, number>[] {
    const factors = typeof rates === 'string' ? rates.split(',') : (rates ?? []);
    return costs<KVData<string>>(props).map(({ key, value }, i) => {
      const factor = factors[i] ?? 1;
      const rate = typeof factor === 'object' ? factor.value : factor;
      const [base, times] = [value, rate].map((part) => MathUtil.getFormulaValue(part, inputs));
      return { key, value: Math.round(base! * times!) };
    });
  }

  // ---- texts ----

  static getLvstring = getLvstring;
  static getZsLvl = stageOf;
  static replaceVariableString = fillStory;

  /** Coloured names and counts of items, by default "name*count" joined by commas. */
  static getItemDesStr(
    source: CostSource,
    format = "<font color='{0}'>{1}</font>*{2}",
    separator = ',',
  ): string {
    const texts = costs(source).map(({ key, value }) => {
      const { name = '', quality = 1 } = gridModel.getIdCfg(key) ?? {};
      return StringUtil.substitute(format, ColorUtil.COLOR_STR[quality], name, value);
    });
    return texts.join(separator);
  }

  /** "1:gold,2:iron" as a record. */
  static str2Map(text: string | null | undefined): Record<string, string> {
    const parts = (text ?? '').split(',').filter(Boolean);
    return Object.fromEntries(parts.map((part) => part.split(':', 2) as [string, string]));
  }
  /** The name that such a text has for a key; a text without keys is the name for all of them. */
  static stringSwitchMapGetName(text: string | null | undefined, key: number | string): string {
    return text?.includes(':') ? (this.str2Map(text)[key] ?? '') : (text ?? '');
  }
  /** Removes the characters that names can't have. A name is valid if this leaves it as it is. */
  static stripscript(text: string): string {
    return text.replace(FORBIDDEN, '');
  }
  static getQualityName(quality: number): string {
    const keys: Record<number, number> = { 3: 1746, 4: 1747, 5: 1748, 6: 1068 };
    return textOf(lanTxt, keys[quality] ?? '');
  }
  /** Follows a link that was tapped in a text. */
  static handleDoTextLink({ data }: { readonly data?: unknown }): void {
    if (!followTextLink(String(data))) ui.showMsg(lanTxt.k_860);
  }

  // ---- servers ----

  static getServierId = serverIdOf;
  static getServierName = loadServerName;
  /** The server's name at once, as far as it is known. */
  static getServierName1 = serverNameOf;
  static getMyQufuFullName = serverNameOf;

  // ---- screens ----

  /** Fills a list of attribute rows; they count up to their new values when `animate` is set. */
  static setProps(animate: boolean, rows: readonly PropVo[], list: List): void {
    list.setDataArr(rows.map((prop) => ({ isChange: animate, prop })));
  }
  /** A rectangle as large as the stage, to dim it. */
  static createShape(
    colour: number,
    alpha: number,
    shape?: Shape | null,
    _whole = true,
    width = app.stageWidth,
    height = app.stageHeight,
  ): Shape {
    const filled = shape ?? createShape(width, height, colour);
    if (shape) shape.clear().fillRect(0, 0, width, height, colour);
    filled.alpha = alpha;
    return filled;
  }
  /** On the stage, and shown with everything that it lies in. */
  static isVisbile(display: DisplayObject | null | undefined): boolean {
    if (!display?.stage) return false;
    for (let at: DisplayObject | null = display; at; at = at.parent) if (!at.visible) return false;
    return true;
  }
  /** In the mini-game the app's own buttons lie over the corner where the top bar would end. */
  static needMoveTopView(): boolean {
    return AppConfig.isMiniGame;
  }
  /** Modules that make the player stronger, for screens of a lost battle. */
  static linkToList(): { moduleId: number }[] {
    return GROW_MODULES.filter((id) => ModuleOpenUtil.checkModuleOpenById(id)).map((moduleId) => ({
      moduleId,
    }));
  }
  /** The emoji that players throw into a fight. */
  static getDanmuEmojis(): number[] {
    return (tableOf('emoji')?.list ?? []).slice(0, SCENE_EMOJIS).map(({ id }) => id);
  }

  // ---- values ----

  /** The record of a list whose key field equals the id. */
  static getUnitInfo<T extends object>(
    id: number | string,
    records: readonly T[] | null | undefined,
    key: keyof T & string = 'id' as never,
  ): T | undefined {
    return records?.find((record) => record[key] === id);
  }
  static compareArray(one: unknown, two: unknown): boolean {
    if (!Array.isArray(one) || !Array.isArray(two) || one.length !== two.length) return false;
    return one.every((a: unknown, i) => {
      const b: unknown = two[i];
      if (Array.isArray(a) || Array.isArray(b)) return this.compareArray(a, b);
      if (typeof a === 'object' && typeof b === 'object') return JSON.stringify(a) === JSON.stringify(b);
      return a === b;
    });
  }
  static randomSortArray(list: unknown[]): void {
    list.upset();
  }
  static isFunction(value: unknown): value is (...args: unknown[]) => unknown {
    return typeof value === 'function';
  }
}
