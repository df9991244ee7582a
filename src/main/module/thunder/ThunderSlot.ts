import { WHOLE } from '#core/tables/rates';
import type { ThunderEquipVo, ThunderWearVo } from '#protocol/thunder';
import { costs, type KVData } from '#core/items/costs';
import { gridModel, type GridVo } from '#core/items/GridModel';
import { config, type Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import type { ThunderEquipRow } from './tables.ts';

export type PropColumn = 'prop' | 'propWar';
export type Props = KVData<string, number>[];

/** The record that a cell shows of a piece. */
export const cellOf = (id: number, star: number): GridVo | undefined =>
  gridModel.getGridVo(`${id}:1:${star}`);

/** One part of one set, as the server last told it; an empty one until then. */
export class ThunderSlot {
  readonly equip: ThunderEquipVo | null;
  readonly energy: number;
  readonly extractLv: number;

  constructor(
    readonly type: number,
    readonly part: number,
    record?: ThunderWearVo,
  ) {
    this.equip = record?.equip ?? null;
    this.energy = record?.energy ?? 0;
    this.extractLv = record?.extractLv ?? 0;
  }

  /** The row of the piece; nothing for an empty slot. */
  get row(): ThunderEquipRow | undefined {
    return config.thunderEquip.get(this.equip?.id);
  }
  get star(): number {
    return this.equip?.star ?? 0;
  }

  /** Nothing for an empty slot, or at the highest star. */
  get starCost(): Pair[] | undefined {
    const { row, star } = this;
    return row && star < row.maxLevel
      ? ComUtil.convertFormulaKVData(row.starCost, { THUNDER_STAR: star })
      : undefined;
  }
  get energyCost(): Pair[] | undefined {
    const row = config.thunderEnergize.get(this.energy);
    return row && costs(row.cost);
  }
  get extractCost(): Pair[] | undefined {
    const row = config.thunderPart.get(this.part);
    return row && ComUtil.convertFormulaKVData(row.strengthenCost, { THUNDER_EXTRACT: this.extractLv });
  }

  /** The attributes that a piece gives with the energy of this slot: the worn piece, unless `row` is another one. */
  propsOf(column: PropColumn, row = this.row, star = this.star): Props {
    const modulus = config.thunderEnergize.get(this.energy)?.modulus;
    if (!row || modulus === undefined) return [];
    const own = ComUtil.convertFormulaKVData<string>(row[column], { THUNDER_STAR: star });
    return own.map(({ key, value }) => ({ key, value: Math.floor((value * modulus) / WHOLE) }));
  }
  extractProps(level = this.extractLv): Props {
    const formulas = config.thunderPart.get(this.part)?.strengthenProp;
    return ComUtil.convertFormulaKVData<string>(formulas, { THUNDER_EXTRACT: level });
  }
}
