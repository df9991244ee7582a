import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import type { RefineInfo } from '#protocol/forge';
import type { Msg } from '#protocol/wire';
import { answerEquipCell } from '#common/cells/equipCellAsks';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, ITEMS_CHANGED } from '#core/events';
import type { KVData } from '#core/items/costs';
import { EquipPosList } from '#core/items/EquipModel';
import { PropUtil, type PropVo } from '#core/player/PropUtil';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';

/** Parts were refined (the `RefineShow` that the page plays; the part, if only one has changed). */
export const REFINE_CHANGED = 654;
export const RefineShow = { burst: 1, kept: 2 } as const;
/** The red key of refining, for one part or, without a parameter, for all. */
export const REFINE_RED = 251;

type Cost = KVData<number, number>[];

/** One of the three attributes of a part. */
export interface RefineProp {
  readonly id: number;
  readonly key: string;
  readonly name: string;
  readonly kept: number;
  readonly cap: number;
}

/** Attributes that are rolled onto the parts of the equipment, up to caps that rise in stages. */
export class RefineModel extends BaseModel {
  private readonly refines = new Map<number, RefineInfo>();
  /** Whether the player wants a red dot when he can pay for a roll. */
  private showRed = true;

  constructor() {
    super();
    answerEquipCell({ refineStage: (pos) => this.getRefineInfoByPos(pos).stage });
  }

  override bindRedCheck(): void {
    const costs = [ITEMS_CHANGED, 'equipRefine.cost', 'equipRefine.cost1'] as const;
    redMgr.bindCheck(REFINE_RED, [REFINE_CHANGED, CONDITIONS_CHANGED, costs], (pos?: number) =>
      (pos ? [pos] : EquipPosList).some((one) => this.updateRefineRed(one)),
    );
  }

  n_9501({ kind, refines }: Msg<9501>): void {
    for (const refine of refines ?? []) this.refines.set(refine.pos, refine);
    observer.post(REFINE_CHANGED, kind, refines?.length === 1 ? refines[0]!.pos : undefined);
  }

  getRefineInfoByPos(pos: number): RefineInfo {
    return this.refines.get(pos) ?? { pos, stage: 0, addition: null, randAddition: null };
  }
  getAttributes(pos: number): RefineProp[] {
    const { stage, addition } = this.getRefineInfoByPos(pos);
    const kept = PropUtil.getPropDict(addition);
    const caps = PropUtil.getPropVos(
      config.equipRefine?.get(pos)?.highestProp,
      null,
      {},
      { REFINE_LEVEL: stage },
    );
    return caps.map(({ id, key, name, value }) => ({ id, key, name, kept: kept[id] ?? 0, cap: value }));
  }
  getRefinePropsByPos(pos: number): PropVo[] {
    return this.getAttributes(pos).map(({ id, kept }) => PropUtil.getPropInfoVo(id, kept));
  }
  getRefineSumCombat(): number {
    return PropUtil.getCombat([...this.refines.values()].flatMap(({ addition }) => addition ?? []));
  }

  getRollCost(pos: number, times = 1): Cost {
    const inputs = { REFINE_LEVEL: this.getRefineInfoByPos(pos).stage };
    const [one] = ComUtil.convertFormulaKVData(config.equipRefine?.get(pos)?.cost, inputs);
    return one ? [{ key: one.key, value: one.value * times }] : [];
  }
  getStageCost(pos: number): Cost {
    const inputs = { REFINE_LEVEL: this.getRefineInfoByPos(pos).stage + 1 };
    return ComUtil.convertFormulaKVData(config.equipRefine?.get(pos)?.cost1, inputs);
  }

  /** Whether all attributes of the part are at their caps. */
  checkRefineIsSatge(pos: number): boolean {
    const attributes = this.getAttributes(pos);
    return attributes.length > 0 && attributes.every(({ kept, cap }) => kept >= cap);
  }
  updateRefineRed(pos: number): boolean {
    if (!ModuleOpenUtil.checkModuleOpenById(Module.refine)) return false;
    if (this.checkRefineIsSatge(pos)) return ComUtil.checkItemIsEnough(this.getStageCost(pos), false);
    if (this.getRefineInfoByPos(pos).randAddition?.length) return true;
    return this.showRed && ComUtil.checkItemIsEnough(this.getRollCost(pos), false);
  }
  getShowRed(): boolean {
    return this.showRed;
  }
  setShowRed(on: boolean): void {
    this.showRed = on;
    redMgr.resetRed(REFINE_RED);
  }
}

export const refineModel = new RefineModel();
