import { callPlt, ColorUtil, HtmlUtil, lanTxt, StringUtil, TypeUtil } from '#pub';
import { config, tableOf } from '../tables/config.ts';
import { costs } from './costs.ts';
import { FURNITURE_TYPE, type GridKey, type GridSource, readGridSource } from './gridSource.ts';
import { equipBadge, itemIcon } from './icons.ts';
import { reachedStep } from './reachedStep.ts';
import type { ItemRow } from '../tables/rows.ts';
import type { Row } from '../tables/Table.ts';

/** What an item is, for all that treat kinds differently. Rows of the item table bring their own type. */
export const GridType = {
  currency: 1,
  goddess: 3,
  fashion: 4,
  title: 5,
  wing: 6,
  dressUp: 12,
  pet: 16,
  holyGrace: 17,
  equip: 101,
  rune: 102,
  jewelry: 103,
  card: 104,
  abyssEquip: 105,
  tarot: 106,
  furniture: FURNITURE_TYPE,
  /** Bought with a request of their own. */
  quickBuy: 108,
  thunderEquip: 109,
  petEquip: 110,
  mazeArm: 112,
  inscription: 113,
  godEquip: 114,
  gem: 115,
  titleRow: 116,
  dish: 117,
  special: 118,
  dressUpRow: 119,
} as const;

/** What the rows of all item-like tables have in common; some have more. */
export interface GridCfg extends Row {
  readonly name: string;
  readonly quality?: number;
  readonly icon?: string;
  readonly describe?: string;
  readonly subscriptIcon?: string;
}

/** The record that an item cell shows. */
export interface GridVo extends Omit<GridSource, 'type'> {
  id: number;
  type: number;
  count: number;
  readonly cfg: GridCfg;
  /** Shown in place of `cfg` when another item stands in for this one; `baseCount` is what there was of this one. */
  replaceCfg?: ItemRow;
  baseCount?: number;
  /** A level that is shown instead of the count, or what a feature adds for its own cells. */
  com?: unknown;
  showLv: boolean;
  showName: boolean;
  /** Shows the count, if there is more than one piece. */
  showCount: boolean;
  /** The glow of the quality. */
  eff: boolean;
}

/** How an item is shown without a cell. */
export interface GridLook {
  /** Marked up with its colour. */
  name: string;
  icon: string;
  chip: string;
  quality: number;
  des: string;
}

/** The tables that an id is looked up in: the first one that has it decides. */
const tables: readonly (readonly [table: string, type: number])[] = [
  ['equip', GridType.equip],
  ['rune', GridType.rune],
  ['item', 0],
  ['goddessJewelry', GridType.jewelry],
  ['goddessEquip', GridType.godEquip],
  ['cardChip', GridType.card],
  ['equipHunting', GridType.abyssEquip],
  ['equipHuntingInscription', GridType.inscription],
  ['goddessTarot', GridType.tarot],
  ['gemStone', GridType.gem],
  ['title', GridType.titleRow],
  ['petEquip', GridType.petEquip],
  ['thunderEquip', GridType.thunderEquip],
  ['dish', GridType.dish],
  ['specialItem', GridType.special],
  ['godnessMazeArms', GridType.mazeArm],
];
/** `getParamType` of items that stand for another one, by how far the player is. */
const CHANGES = 16;
/** Channels whose cells have no names. */
const NAMELESS: readonly unknown[] = [11, 23];

/** Turns whatever names an item into the one record that cells, tips and costs read. */
export class GridModel {
  /** Set by the activities: the group of the running activity of this type. */
  groupOfActivity: (type: string) => number | string | undefined = () => undefined;

  getGridVo(
    key: GridKey,
    showLv = true,
    showName = true,
    showCount = true,
    type?: number,
  ): GridVo | undefined {
    if (TypeUtil.isGridVo(key)) return key as GridVo;
    if (key === null || key === undefined || key === '') return undefined;
    const source = readGridSource(key);
    const found = this.find(source.id, type ?? source.type);
    if (!found) {
      console.warn(StringUtil.substitute(lanTxt.k_147, source.id));
      return undefined;
    }
    const vo: GridVo = {
      ...source,
      id: source.id!,
      count: source.count ?? 1,
      ...found,
      showLv,
      showName: showName && !NAMELESS.includes(callPlt('pid')),
      showCount,
      eff: true,
    };
    if (found.type === GridType.rune || found.type === GridType.tarot) vo.com = source.level;
    return found.cfg === config.item?.get(vo.id) ? this.getReplaceItemCfg(found.cfg as ItemRow, vo) : vo;
  }

  private find(id: number | undefined, type?: number): Pick<GridVo, 'cfg' | 'type'> | undefined {
    if (type) {
      const cfg = type === FURNITURE_TYPE && tableOf('marriageHome')?.get(id);
      return cfg ? { cfg: cfg as unknown as GridCfg, type } : undefined;
    }
    for (const [table, itsType] of tables) {
      const cfg = tableOf(table)?.get(id) as GridCfg | undefined;
      if (cfg) return { cfg, type: itsType || (cfg as ItemRow).itemType };
    }
    const dress = tableOf('dressUp')?.getCfgByProp(['tag', 'sex'], [id, 0]);
    return dress && { cfg: dress as unknown as GridCfg, type: GridType.dressUpRow };
  }

  /** A record for each entry, `undefined` where no table has its id. A reward group becomes the rewards in it. */
  getGridVoList(
    list: readonly GridKey[] | string | null | undefined,
    showLv = true,
    showName = true,
    showCount = true,
  ): (GridVo | undefined)[] | undefined {
    if (!list) return undefined;
    const keys = typeof list === 'string' ? list.split(',') : list;
    return keys
      .filter((key) => key !== null && key !== undefined && key !== '')
      .flatMap((key): readonly GridKey[] =>
        isGroup(key) ? (config.raterReward?.get(key.value)?.reward ?? []) : [key],
      )
      .map((key) => this.getGridVo(key, showLv, showName, showCount));
  }

  /** Like `getGridVoList`, without the entries that no table has. */
  getKnownGridVos(...args: Parameters<GridModel['getGridVoList']>): GridVo[] | undefined {
    return this.getGridVoList(...args)?.flatMap((cell) => cell ?? []);
  }

  getGridSourceById(key: GridKey, colour?: string): GridLook | undefined {
    const vo = this.getGridVo(key);
    if (!vo) return undefined;
    const { quality = 1, name, icon, subscriptIcon, describe = '' } = vo.cfg;
    return {
      quality,
      name: StringUtil.substitute(HtmlUtil.HTML_FORMAT, colour ?? ColorUtil.COLOR_STR[quality], name),
      icon: itemIcon(icon),
      chip: vo.type === GridType.equip ? equipBadge(quality) : itemIcon(subscriptIcon),
      des: describe,
    };
  }

  /** The row of an id in whichever table has it. */
  getIdCfg(id: number): GridCfg | undefined {
    return this.find(id)?.cfg;
  }

  /** Some items stand for others, by what the player has or by the running activity: those are shown instead. */
  getReplaceItemCfg(row: ItemRow, vo: GridVo): GridVo {
    const use = config.useItem?.get(row.useType);
    if (!use) return vo;
    let at = -1;
    if (use.getParamType === CHANGES) at = reachedStep(use);
    else if (typeof use.getParam2 === 'string') {
      const [type = '', groups = ''] = use.getParam2.split(':');
      const group = this.groupOfActivity(type);
      if (group !== undefined) at = groups.split(',').indexOf(String(group));
    }
    const other = at < 0 ? undefined : costs(use.getParam)[at];
    if (!other) return vo;
    vo.baseCount = vo.count;
    vo.replaceCfg = config.item.get(other.key);
    vo.count *= other.value;
    return vo;
  }

  dataSwitchKVData(key: GridKey): GridSource {
    return readGridSource(key);
  }
}

const isGroup = (key: GridKey): key is { key: 'REWARD'; value: number } =>
  TypeUtil.isKVData(key) && key.key === 'REWARD';

export const gridModel = new GridModel();
