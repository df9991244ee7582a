import { TypeUtil } from '#pub';
import { MathUtil } from '../util/MathUtil.ts';

/** Whatever names an item: an id, "1001:5", a pair of a cost or reward, or a record of the server. */
export type GridKey = number | string | object | null | undefined;

/** What a source says about its item, in one form for all of them. */
export interface GridSource {
  id?: number;
  count?: number;
  /** The item's index in the bag or other store that holds it. */
  index?: number;
  /** Enhancement of a piece of equipment. */
  plus?: number;
  /** Server time of a bag item's last use. */
  lastUseTime?: number;
  /** Where a piece of equipment is worn. */
  pos?: number;
  level?: number;
  star?: number;
  /** Only set for furniture, which isn't in the tables where other ids are looked up. */
  type?: number;
  bagIndex?: number;
  costNum?: number;
  enchants?: unknown;
  refreshEnchants?: unknown;
  /** Progress of a piece of goddess equipment. */
  param1?: number;
}

export const FURNITURE_TYPE = 107;

// oxlint-disable-next-line typescript/no-explicit-any -- the fields of records are checked by the codec
type Rec = any;

/** Reads the fields that each type of record names in its own way. `id` and `count` are read for all types. */
const records: Readonly<Record<string, (record: Rec) => GridSource>> = {
  GemBagVo: (r) => ({ count: r.num }),
  RuneBagInfo: (r) => ({ id: r.runeId, level: r.runeLv }),
  GoddessItemInfo: (r) => ({ id: r.itemId, count: r.itemNum }),
  PlayerEquipInfo: (r) => ({ id: r.equipId, plus: r.plus, pos: r.pos }),
  EquipBoxInfo: (r) => ({ id: r.equipId, count: 1, index: r.index, plus: r.plus }),
  ItemDataInfo: (r) => ({ id: r.itemId, count: r.count, lastUseTime: r.lastUseTime }),
  AbyssEquipInfo: (r) => ({ star: r.star, count: r.num }),
  AbyssMingWen: (r) => ({
    costNum: r.costNum,
    enchants: r.enchants,
    bagIndex: r.index,
    refreshEnchants: r.refreshEnchants,
  }),
  TarotInfo: (r) => ({ level: r.level }),
  ThunderEquipVo: (r) => ({ star: r.star }),
  ThunderBoxVo: (r) => ({ id: r.equip?.id, index: r.index, star: r.equip?.star }),
  PetEquipVo: (r) => ({ id: r.equipId, index: r.index, count: r.num }),
  GodEquipVo: (r) => ({ param1: r.godProgress ?? 0 }),
};

function readText(text: string): GridSource {
  const [id, count, star] = text.split(':');
  // An id alone is no item here: such texts are names and keys of other things.
  if (count === undefined) return {};
  const source: GridSource = { id: Number(id), count: Number(count) };
  return star === undefined ? source : { ...source, star: Number(star) };
}

function readPair({ key, value, value1 }: { key: unknown; value: number; value1?: number }): GridSource {
  if (key === 'FURNITURE') return { id: Number(value), count: 1, type: FURNITURE_TYPE };
  const source: GridSource = { id: Number(key), count: MathUtil.getFormulaValue(value) };
  return value1 === undefined ? source : { ...source, star: Number(value1) };
}

export function readGridSource(key: GridKey): GridSource {
  if (typeof key === 'number') return { id: key, count: 1 };
  if (typeof key === 'string') return readText(key);
  if (!key) return {};
  const { command, id, count } = key as { command?: string; id?: number; count?: number };
  let source: GridSource = {};
  if (TypeUtil.isKVData(key)) source = readPair(key);
  else if (command && Object.hasOwn(records, command)) source = records[command]!(key);
  if (id) source = { ...source, id, count: count ?? source.count ?? 1 };
  return source;
}
