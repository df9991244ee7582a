/*
 * Builds the arguments with which tip and item views are opened on sample data. An id goes through
 * itemOf, which finds its row in the merged sample tables, and recordOf wraps that row as the
 * record a cell would hand over. oneOf takes the first item of a type instead, for tables whose
 * ids are not spelled out here. All of this runs while the module loads, so the imported tables
 * must be complete by then.
 */
import type { GridCfg, GridVo } from '#core/items/GridModel';
import type { ItemRow } from '#core/tables/rows';
import type { Content } from '../Content.ts';
import { awakeIdOf } from './awaken.ts';
import { tables as cards } from './codex.ts';
import { tables as dress } from './dress.ts';
import { tables as equipment } from './equip.ts';
import { tables as forging } from './forge.ts';
import { tables as maze } from './godMaze.ts';
import { tables as goddesses } from './goddess.ts';
import { tables as grace } from './grace.ts';
import { tables as items } from './item.ts';
import { tables as pets } from './pet.ts';
import { tables as runes } from './rune.ts';
import { tables as special } from './tips.ts';
import { tables as titles } from './title.ts';
import { tables as wings } from './wing.ts';

/** The record of an item of the sample tables, as its cell would pass it on. */
function itemOf(id: number, count = 1, type?: number, com?: unknown): GridVo {
  // The tables are searched in this order and the first match wins, so equipment goes before an
  // item with the same id.
  const rows = [equipment, forging, items, runes, special, dress, goddesses].flatMap((tables) =>
    Object.values(tables as Record<string, readonly GridCfg[]>).flat(),
  );
  // Ids repeat between kinds of tables, so a row counts as an item only if it has a quality. An id
  // without such a row leaves cfg undefined, and recordOf then throws while the module loads.
  const cfg = rows.find((row) => row.id === id && 'quality' in row)!;
  return recordOf(cfg, count, type, com);
}
/**
 * The type falls back to the row's own itemType when it is undefined, which is why item 3502
 * passes undefined to reach com. Rows shown as another kind, such as the first cardChip row, get
 * their type from the caller.
 */
function recordOf(cfg: GridCfg, count = 1, type = (cfg as ItemRow).itemType, com?: unknown): GridVo {
  // The record holds the table row itself as cfg, not a copy, so a change to it would show in the
  // tables too.
  const flags = { showLv: true, showName: true, showCount: true, eff: true };
  return { id: cfg.id, count, type, cfg, com, ...flags };
}
/** The first item of a type. */
const oneOf = (tables: Content['tables'], type: number) => ({
  params: [recordOf(tables!.item!.find(({ itemType }) => itemType === type)!)],
});

/** Kinds of items, as their cells name them. */
const Type = {
  goddess: 3,
  fashion: 4,
  title: 5,
  wing: 6,
  pet: 16,
  grace: 17,
  equip: 101,
  rune: 102,
  card: 104,
  mazeArm: 112,
  gem: 115,
} as const;
/** Skills of the first job that build on another one. */
const [JOB_SKILL, AWAKENING] = [3112, awakeIdOf(1, 3, 4)];

/** Sample parameters for each tip. */
export const openings: Content['openings'] = {
  BuffTipsView: [9901, true],
  EquipTipsView: [itemOf(200_331, 1, Type.equip)],
  ItemCardBagTipView: [itemOf(1507)],
  GemStoneTipsView: [itemOf(7101, 4, Type.gem)],
  ItemAllRwdTipsView: [itemOf(1507, 3)],
  ItemCityTipsView: [itemOf(1501, 3), true],
  ItemCollectTipView: [itemOf(1107, 23)],
  ItemLinkTipsView: [itemOf(1003, 350)],
  ItemSellTipView: [itemOf(1504, 5)],
  ItemTipsView: [itemOf(1102, 3)],
  ItemUseTips1View: [itemOf(1001, 20)],
  OtherAvatarTipsView: [itemOf(3502, 1, undefined, 1)],
  'OtherAvatarTipsView goddess': { params: [itemOf(3303, 1, Type.goddess)] },
  'OtherAvatarTipsView wing': oneOf(wings, Type.wing),
  'OtherAvatarTipsView fashion': oneOf(dress, Type.fashion),
  'OtherAvatarTipsView title': oneOf(titles, Type.title),
  'OtherAvatarTipsView pet': oneOf(pets, Type.pet),
  'OtherAvatarTipsView grace': oneOf(grace, Type.grace),
  'OtherAvatarTipsView card': { params: [recordOf(cards!.cardChip![0]!, 1, Type.card)] },
  'OtherAvatarTipsView weapon': { params: [recordOf(maze!.godnessMazeArms![0]!, 1, Type.mazeArm)] },
  RoleSkillTipsView: ['9901_2_3', 0],
  'RoleSkillTipsView own': { params: [1004, 0, true] },
  'RoleSkillTipsView job': { params: [JOB_SKILL, 0, true] },
  'RoleSkillTipsView of another job': { params: [JOB_SKILL + 100, 0, true] },
  'RoleSkillTipsView awakening': { params: [AWAKENING, 11, true] },
  RuneTipsView: [itemOf(7001, 1, Type.rune, 7)],
  TranssexualItemView: [itemOf(1502)],
  UseFurnitureView: [itemOf(1503, 5)],
  UserItemSelectView: [itemOf(1103, 3)],
  'UserItemSelectView many': { params: [recordOf(cards!.item![0]!, 3)] },
};
