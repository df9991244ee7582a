import { callPlt, DateUtil, lanTxt, netSender, observer, StringUtil } from '#pub';
import type { ItemDataInfo } from '#protocol/item';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '../BaseModel.ts';
import { Bag, HIDDEN } from './Bag.ts';
import { conditionValues } from '../conditions/conditionValues.ts';
import { meets } from '../conditions/meets.ts';
import { config, tableOf } from '../tables/config.ts';
import type { Condition } from './costs.ts';
import { CURRENCY_CHANGED, ITEM_USED, ITEMS_CHANGED } from '../events.ts';
import type { GridVo } from './GridModel.ts';
import { ItemReds } from './ItemReds.ts';
import { choiceViewOf } from './itemTips.ts';
import { linkModel } from '../jumps/LinkModel.ts';
import { ModuleOpenUtil } from '../conditions/ModuleOpenUtil.ts';
import { openByName } from '../views/openNamed.ts';
import { quickOffers } from './QuickOffers.ts';
import { reachedStep } from './reachedStep.ts';
import { Registry } from '../Registry.ts';
import type { ItemRow, UseItemRow } from '../tables/rows.ts';
import { svrTmModel } from '../time/SvrTmModel.ts';
import { LAYER, ui } from '../views/UIMgr.ts';
import { userModel } from '../player/UserModel.ts';

/** What has to hold before an item can be used: `useType` of its use row. */
const Kind = { level: 1, day: 2, guildLevel: 4, dressUp: 5, pieces: 6, goddessDress: 8, from: 9, online: 11 };
/** How an item is used: `open` of its use row. */
const Open = { choice: 2, godBooks: 6, own: 10 };
const CURRENCY = 1;
const GODDESS_ITEM = 3;
/** The channel whose tips have no line breaks. */
const ONE_LINE = 11;

/** The tables whose items other features store, in the order in which an id is looked up. */
const STORES = [
  'goddessJewelry',
  'rune',
  'cardChip',
  'equipHunting',
  'gemStone',
  'thunderEquip',
  'petEquip',
  'dish',
] as const;
type CountOf = (id: number) => number;

interface Gain {
  item: Pick<ItemDataInfo, 'itemId' | 'lastUseTime'>;
  count: number;
}
/**
 * Performs the use of an item that belongs to the feature, and returns true. For all others the ordinary request is
 * sent.
 */
export type UseHandler = (vo: GridVo, count: number, use: UseItemRow | undefined) => boolean;

/**
 * The player's items: how many there are, where they can be had, and what using one does. Whoever shows one item
 * listens here under its id, and is only called when that one changes: `itemModel.on(itemId, this.update, this)`.
 */
export class ItemModel extends BaseModel {
  private readonly bag = new Bag();
  /** For items that aren't in the bag: the feature that keeps them registers, for their table, how many there are. */
  readonly stores = new Registry<(typeof STORES)[number], CountOf>('Store of items');
  /** Currencies that the account doesn't count itself, by item id. */
  readonly currencies = new Registry<number, CountOf>('Currency');
  /** Features that perform uses themselves, by their names. */
  readonly uses = new Registry<string, UseHandler>('Use of items by');
  /**
   * Checks before an item is used that only features can make: whether its dress-up is active, and whether all god
   * books are open.
   */
  readonly useChecks = new Registry<'dressUp' | 'godBooks', (row: ItemRow, showMsg: boolean) => boolean>(
    'Check of uses',
  );
  /** What features do with an item as soon as the player gets it, by its id. */
  readonly directUses = new Registry<number, (item: ItemDataInfo) => void>('Direct use of item');
  /** The goddesses' models replace these two functions. */
  hasGoddess: (id: number) => boolean = () => false;
  hasGoddessDress: (id: number) => boolean = () => false;
  readonly reds = new ItemReds(this.bag.records, (row) => this.checkCanUseItem(row, false));
  private gains: Gain[] = [];

  constructor() {
    super();
    this.reds.ignoredTypes.add(GODDESS_ITEM);
    quickOffers.onChance(() => this.checkQuickUse(), this);
    observer.on(CURRENCY_CHANGED, (id: number) => this.post(id), this);
  }

  // ---- counts ----

  /** How many the player has, whichever feature stores them. */
  getCountById(id: number): number {
    const row = config.item?.get(id);
    if (row) {
      if (row.itemType !== CURRENCY) return this.bag.countOf(id);
      return this.currencies.get(id)?.(id) ?? userModel.getCurrencyCountId(id);
    }
    const store = STORES.find((table) => tableOf(table)?.get(id));
    return (store && this.stores.get(store)?.(id)) ?? 0;
  }
  /** The bag, with large amounts split into stacks. The records of items that haven't changed stay the same. */
  getItems(): ItemDataInfo[] {
    return this.bag.items;
  }
  getItemStackList(id: number): readonly ItemDataInfo[] {
    return this.bag.stacksOf(id);
  }

  // ---- changes ----

  /** The whole bag. Nothing in it is new, so nothing is offered. */
  n_1110({ itemDataInfo }: Msg<1110>): void {
    const gone = [...this.bag.records.keys()];
    this.bag.clear();
    this.reds.forget();
    const items = itemDataInfo ?? [];
    for (const item of items) this.bag.take(item);
    this.tellChanged([...new Set([...gone, ...items.map(({ itemId }) => itemId)])]);
  }
  n_1112(message: Msg<1112>): void {
    this.itemChangeEvt(message);
  }

  itemChangeEvt({ itemDataInfo }: { itemDataInfo: readonly ItemDataInfo[] | null }): void {
    const items = (itemDataInfo ?? []).filter(({ itemId }) => itemId > 0);
    for (const item of items) {
      const gained = this.bag.take(item);
      this.reds.update(item.itemId);
      if (item.count <= 0) continue;
      if (gained > 0) this.checkQuickUse(item, gained);
      this.directUses.get(item.itemId)?.(item);
    }
    this.tellChanged(items.map(({ itemId }) => itemId));
  }
  /** Announces that counts have changed, also those of items that other features store. */
  tellChanged(ids: readonly number[]): void {
    observer.post(ITEMS_CHANGED, ids);
    for (const id of ids) this.post(id);
  }

  // ---- offers to use what was gained ----

  /**
   * Offers to use the gained item, if that is possible now, and all earlier gains that still wait. Without an item,
   * only those.
   */
  checkQuickUse(item?: ItemDataInfo, count?: number): void {
    if (item && count && this.isOffered(item.itemId)) this.gains.push({ item, count });
    if (!this.gains.length || !quickOffers.canShow()) return;
    const { gains } = this;
    this.gains = [];
    for (const gain of gains) this.showQuickUse(gain);
  }
  private isOffered(id: number): boolean {
    const row = config.item?.get(id);
    if (!row?.useType || row.itemType === HIDDEN || row.itemType === GODDESS_ITEM) return false;
    const kind = config.useItem.get(row.useType)?.useType;
    return kind !== Kind.goddessDress && this.checkCanUseItem(row, false);
  }

  showQuickUse(gain: Gain): void {
    quickOffers.offer(
      'QuickItemView',
      LAYER.tip,
      () => {
        const count = this.countToOffer(gain.item.itemId, gain.count);
        return count > 0 ? [gain.item, count] : null;
      },
      () => this.gains.push(gain),
    );
  }
  /**
   * How many of the gained items can still be used. Pieces are offered in numbers that make whole things, no matter
   * when they were gained.
   */
  countToOffer(itemId: number, gained: number): number {
    const owned = this.getCountById(itemId);
    const use = config.useItem?.get(config.item.get(itemId)?.useType);
    return use?.useType === Kind.pieces ? owned - (owned % (use.useParam || 1)) : Math.min(gained, owned);
  }

  // ---- use ----

  checkCanUseItem(row: ItemRow, showMsg: boolean): boolean {
    const use = config.useItem?.get(row.useType);
    if (!use) return false;
    const ask = (feature: 'dressUp' | 'godBooks') => !!this.useChecks.get(feature)?.(row, showMsg);
    if (use.useType === Kind.dressUp && !ask('dressUp')) return false;
    if (use.open === Open.godBooks && !ask('godBooks')) return false;
    const condition = conditionOf(row, use);
    return !condition || meets(condition.key, condition.value, showMsg);
  }

  /**
   * The player wants to use an item. Where it lets him choose its rewards, `indexs` and `counts` say how many of
   * which; without them he is asked first.
   */
  checkUserCommonItem(vo: GridVo, count: number, indexs: number[] = [], counts: number[] = []): void {
    const row = config.item.get(vo.id);
    const use = config.useItem.get(row?.useType);
    if (!row || !(count > 0)) return;
    // An inactive dress-up leads to its screen instead of a refusal.
    if (use && use.useType !== Kind.dressUp && !this.checkCanUseItem(row, true)) return;
    if (use?.open === Open.choice && !indexs.length) openByName(choiceViewOf(use), { params: [vo] });
    else this.userItem(vo, Math.min(count, use?.useSingleNumber || Infinity), indexs, counts);
  }

  userItem(vo: GridVo, count: number, indexs: number[] = [], counts: number[] = []): void {
    const use = config.useItem?.get(config.item.get(vo.id)?.useType);
    // Read from the bag: the record of a cell may be outdated, or made from the id alone.
    const lastUse = this.bag.records.get(vo.id)?.lastUseTime ?? 0;
    if (use && svrTmModel.serverTime < lastUse + (use.useCD ?? 0)) ui.showMsg(lanTxt.k_32);
    else if (use?.open === Open.own) netSender.c_6411(vo.id, count);
    else if (!this.uses.values.some((take) => take(vo, count, use))) {
      observer.post(ITEM_USED, vo.id);
      netSender.c_1111(vo.id, count, indexs, counts);
    }
  }

  /** The index of the item that this one currently stands for; -1 for none yet. */
  getChangeItemIndexById(id: number): number {
    return reachedStep(config.useItem?.get(config.item.get(id)?.useType));
  }

  // ---- where an item can be had ----

  getItemAccessTipsById(row: ItemRow): string {
    const open = modulesOf(row).filter((id) => ModuleOpenUtil.checkModuleCfgOpenById(id));
    const names = open.flatMap((id) => config.menu.get(id)?.name ?? []);
    if (!names.length) return '';
    const text = StringUtil.substitute(lanTxt.k_415, names.join('、'));
    return callPlt('pid') === ONE_LINE ? text.replace(/\n/g, '') : text;
  }

  /** The modules where the player gets the item. Locked ones come last; a tap on them says what unlocks them. */
  getItemAccessRoadsById(row: ItemRow): { link: number; itemId: number }[] {
    const links = modulesOf(row).filter((id) => !ModuleOpenUtil.checkModuleShield(id));
    const open = new Set(links.filter((id) => ModuleOpenUtil.checkModuleOpenById(id)));
    return [...open, ...links.filter((id) => !open.has(id))].map((link) => ({ link, itemId: row.id }));
  }

  // ---- marks and order ----

  /** Whether the item can be used now. Without an id, whether any item can. */
  updateItemsRed(id?: number): boolean {
    return this.reds.has(id);
  }

  checkGodItemIsRed(id: number): boolean {
    const row = config.item?.get(id);
    if (row?.itemType !== GODDESS_ITEM) return false;
    const material = tableOf('goddessMaterial')?.get(id);
    if (material) return material['type'] === 2 && this.hasGoddess(Number(material['goddessId']));
    const use = config.useItem.get(row.useType);
    return use?.useType === Kind.goddessDress && this.hasGoddessDress(use.useParam ?? 0);
  }

  /** Sorts by each cell's `rank`, with -1 last, then by quality, the best first. */
  itemSort(cells: GridVo[], rank: string): void {
    const rankOf = (cell: GridVo): number => {
      const value = Number(Reflect.get(cell, rank));
      return value >= 0 ? value : Infinity;
    };
    const order = new Map(cells.map((cell) => [cell, rankOf(cell)]));
    const between = (a: number, b: number): number => (a === b ? 0 : a - b);
    cells.sort(
      (a, b) =>
        between(order.get(a)!, order.get(b)!) || (b.cfg.quality ?? 1) - (a.cfg.quality ?? 1) || a.id - b.id,
    );
  }
}

/** The modules where an item can be had now: this build has them, and their activities are running. */
const modulesOf = ({ access }: ItemRow): number[] =>
  String(access ?? '')
    .split(',')
    .map(Number)
    .filter((id) => config.menu?.get(id) && linkModel.isRunning(id));

function conditionOf(row: ItemRow, use: UseItemRow): Condition | undefined {
  const value = use.useParam ?? 0;
  switch (use.useType) {
    case Kind.level:
      return { key: 'LEVEL', value };
    case Kind.day:
      return { key: 'DAY', value };
    case Kind.guildLevel:
      return { key: 'FLEVEL', value };
    case Kind.pieces:
      return { key: 'ITEM', value: `${row.id}_${value}` };
    case Kind.from:
      return {
        key: 'STARTTM',
        value: DateUtil.getTimeByString(svrTmModel.serverTime, use.useParam1 ?? ''),
      };
    case Kind.online:
      return { key: 'ONLINEDAY', value };
    default:
      return undefined;
  }
}

export const itemModel = new ItemModel();
conditionValues.add('ITEM', (id) => itemModel.getCountById(id));
