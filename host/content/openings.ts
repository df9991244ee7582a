import type { GridCfg, GridVo } from '#core/items/GridModel';
import type { ItemRow } from '#core/tables/rows';
import type { Content } from '../Content.ts';
import { tables as dress } from './dress.ts';
import { tables as equipment } from './equip.ts';
import { tables as forging } from './forge.ts';
import { tables as goddesses } from './goddess.ts';
import { tables as items } from './item.ts';
import { tables as runes } from './rune.ts';
import { tables as special } from './tips.ts';

/** The record of an item of the sample tables, as its cell would pass it on. */
function itemOf(id: number, count = 1, type?: number, com?: unknown): GridVo {
  const rows = [equipment, forging, items, runes, special, dress, goddesses].flatMap((tables) =>
    Object.values(tables as Record<string, readonly GridCfg[]>).flat(),
  );
  const cfg = rows.find((row) => row.id === id && 'quality' in row)!;
  const flags = { showLv: true, showName: true, showCount: true, eff: true };
  return { id, count, type: type ?? (cfg as ItemRow).itemType, cfg, com, ...flags };
}

const RUNE = 102;
const EQUIP = 101;
const GEM = 115;
const GODDESS = 3;

/** Something for every tip to describe. */
export const openings: Content['openings'] = {
  BuffTipsView: [9901, true],
  EquipTipsView: [itemOf(200_331, 1, EQUIP)],
  ItemCardBagTipView: [itemOf(1507)],
  ItemCardTipView: [itemOf(7001)],
  GemStoneTipsView: [itemOf(7101, 4, GEM)],
  ItemAllRwdTipsView: [itemOf(1507, 3)],
  ItemCityTipsView: [itemOf(1501, 3), true],
  ItemCollectTipView: [itemOf(1107, 23)],
  ItemLinkTipsView: [itemOf(1003, 350)],
  ItemSellTipView: [itemOf(1504, 5)],
  ItemTipsView: [itemOf(1102, 3)],
  ItemUseTips1View: [itemOf(1001, 20)],
  OtherAvatarTipsView: [itemOf(3502, 1, undefined, 1)],
  'OtherAvatarTipsView goddess': { params: [itemOf(3303, 1, GODDESS)] },
  RoleSkillTipsView: ['9901_2_3', 0],
  RuneTipsView: [itemOf(7001, 1, RUNE, 7)],
  TranssexualItemView: [itemOf(1502)],
  UseFurnitureView: [itemOf(1503, 5)],
  UserItemSelectView: [itemOf(1103, 3)],
};
