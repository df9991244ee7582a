import { Module } from '#core/jumps/modules';
import { tipFacts } from '#common/tips/tipFacts';
import { BaseModel } from '#core/BaseModel';
import { config, type Pair, tableOf } from '#core/tables/config';
import { equipModel, type EquipRow } from '#core/items/EquipModel';
import { CONDITIONS_CHANGED, ITEMS_CHANGED, NEXT_HOUR } from '#core/events';
import { gridModel, GridType, type GridVo } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { redMgr } from '#core/red/RedMgr';
import type { ItemRow } from '#core/tables/rows';
import type { Row } from '#core/tables/Table';
import { BagOption, bagSources } from './bagAsks.ts';
import { BagType, BagUtils } from './BagUtils.ts';

/** A row of cells that the player can buy; the ids count from 1. */
export interface BagCostRow extends Row {
  /** The price in diamonds. */
  readonly cost: readonly Pair[];
  /** The number of cells in the row. */
  readonly reward: readonly Pair[];
}
declare module '#core/tables/config' {
  interface ConfigRows {
    bagCost: BagCostRow;
  }
}

/** Red keys of the pages. */
const Red = { items: 80, treasures: 81, equips: 83 } as const;
const GODDESS_ITEM = GridType.goddess;
const TITLE = GridType.title;
/** Item type of fragments: a certain number of them makes one thing. */
export const PIECES = 15;
/** Grid types as the item page lists them; all others come last. */
const ORDER = [9, 8, 3, 4, 6, 5, 7, 2];
/** The field of a cell by which `itemSort` sorts. */
const RANK = '_useTypes';

const itemsOf = (goddess: boolean) =>
  itemModel
    .getItems()
    .filter(({ itemId }) => (config.item.get(itemId)?.itemType === GODDESS_ITEM) === goddess);

/** The item of a title is marked once the player has the title: then it can only be used up. */
function ownsTitle(itemId: number): boolean {
  const title = tableOf('title')?.getCfgByProp('itemId', itemId);
  return !!title && tipFacts.isTitleActive(title.id);
}

const heldGems = (): Pair[] =>
  config.gemStone.list
    .toSorted((a, b) => b.level - a.level)
    .map(({ id }) => ({ key: id, value: itemModel.getCountById(id) }))
    .filter(({ value }) => value > 0);

/** What lies in the bag, in the order in which it is shown, and what is marked there. */
export class BagModel extends BaseModel {
  /** Whether the life tree uses the item. Set by that feature. */
  isLifeItem: (id: number) => boolean = () => false;
  /** Whether an inscription sits in a hole of the page in use, by its place in the bag. */
  isInscriptionWorn: (bagIndex: number) => boolean = () => false;

  constructor() {
    super();
    bagSources.add(BagOption.Equip_Role, { list: () => this.equips });
    bagSources.add(BagOption.Treasure_God, {
      list: () => itemsOf(true),
      isRed: () => itemsOf(true).some(({ itemId }) => itemModel.checkGodItemIsRed(itemId)),
    });
    bagSources.add(BagOption.Treasure_Gem, { list: heldGems });
  }

  override bindRedCheck(): void {
    redMgr.bindCheck(Red.items, [ITEMS_CHANGED, CONDITIONS_CHANGED, NEXT_HOUR], () =>
      itemModel.updateItemsRed(),
    );
    for (const [key, type] of [
      [Red.equips, BagType.Equip],
      [Red.treasures, BagType.Treasure],
    ] as const) {
      const options = BagUtils.getBagOptionByType(type);
      redMgr.bindCheck(key, options.map(BagUtils.getBagBtnRedKey));
      for (const option of options) this.bindOption(option);
    }
  }
  private bindOption(option: number): void {
    const events = [BagUtils.eventOf(option), CONDITIONS_CHANGED];
    redMgr.bindCheck(
      BagUtils.getBagBtnRedKey(option),
      events,
      () => BagUtils.checkBagOptionOpen(option) && !!bagSources.get(option)?.isRed?.(),
    );
  }

  private get equips() {
    return equipModel.equips.toSorted((a, b) => b.score - a.score);
  }

  /** The cells of an option: by quality, then by level, the best first. */
  cellsOf(option: number): GridVo[] {
    const cells = gridModel.getGridVoList(bagSources.get(option)?.list()) ?? [];
    const levelOf = ({ level, cfg }: GridVo): number => level ?? (cfg as EquipRow).lv ?? 0;
    return cells
      .filter((cell) => cell !== undefined)
      .sort((a, b) => (b.cfg.quality ?? 0) - (a.cfg.quality ?? 0) || levelOf(b) - levelOf(a));
  }

  /** All items but those of the goddesses, which are treasures. */
  get itemCells(): GridVo[] {
    const cells = (gridModel.getGridVoList(itemsOf(false)) ?? []).filter((cell) => cell !== undefined);
    for (const cell of cells) Object.assign(cell, { [RANK]: ORDER.indexOf(cell.type) });
    itemModel.itemSort(cells, RANK);
    return cells;
  }

  /** How many fragments make one thing; 0 for an item that is no fragment. */
  neededOf({ itemType, useType }: ItemRow): number {
    return itemType === PIECES ? (config.useItem.get(useType)?.useParam ?? 0) : 0;
  }

  /** Whether something can be done with what lies in the cell. */
  isRed({ id, count }: GridVo): boolean {
    const row = config.item.get(id);
    if (!row) return false;
    if (this.isLifeItem(id)) return ModuleOpenUtil.checkModuleOpenById(Module.lifeTree) && !!row.useType;
    if (row.itemType === PIECES) {
      const needed = this.neededOf(row);
      return needed > 0 && count >= needed;
    }
    if (row.itemType === GODDESS_ITEM) return itemModel.checkGodItemIsRed(id);
    if (row.itemType === TITLE) return ownsTitle(id);
    return itemModel.updateItemsRed(id);
  }
}

export const bagModel = new BagModel();
