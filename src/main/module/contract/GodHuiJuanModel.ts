import { Module } from '#core/jumps/modules';
import { lanTxt, observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { conditionValue } from '#core/conditions/conditionValues';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { COMBAT_CHANGED, CONDITIONS_CHANGED } from '#core/events';
import { costs } from '#core/items/costs';
import { PropUtil, type PropVo } from '#core/player/PropUtil';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { GODDESS_ADDED, GODDESS_CHANGED } from '#module/goddess/events';
import type { PropPair } from '#module/goddess/goddessAsks';
import { goddessModel } from '#module/goddess/GoddessModel';
import { CONTRACT_CHANGED } from './events.ts';
import type { ContractRow } from './tables.ts';

export const CONTRACT_RED = 305;
const LIT = 2;

export interface ContractData {
  readonly prop: PropVo[];
  readonly goddessProp: PropVo[];
  /** The power that the next level needs; at the top level, the power that this one needed. */
  readonly goddessPower: number;
  readonly isMax: boolean;
}

const combatOf = (rows: readonly PropVo[]): number =>
  PropUtil.getCombat(rows.map(({ key, value }) => ({ key, value })));

/** The contract, which rises with the power of all goddesses, and the scroll, which is the gallery of the goddesses. */
export class GodHuiJuanModel extends BaseModel {
  /** The level of the contract. */
  curLv = 0;
  /** The qualities with new goddesses on the scroll. */
  private readonly newQualities = new Set<number>();

  constructor() {
    super();
    observer.on(GODDESS_ADDED, this.markNew, this);
  }
  override bindRedCheck(): void {
    const triggers = [CONTRACT_CHANGED, COMBAT_CHANGED, CONDITIONS_CHANGED, GODDESS_CHANGED, GODDESS_ADDED];
    redMgr.bindCheck(CONTRACT_RED, triggers, this.getUpRed, this);
  }

  n_1454({ contractLv }: Msg<1454>): void {
    this.curLv = contractLv;
  }
  n_1458({ contractLv }: Msg<1458>): void {
    this.curLv = contractLv;
    observer.post(CONTRACT_CHANGED);
  }

  // ---- the contract ----

  getCfg(level: number): ContractRow | undefined {
    return config.goddessContract?.get(level);
  }

  get contractData(): ContractData {
    const [row, next] = [this.getCfg(this.curLv), this.getCfg(this.curLv + 1)];
    const rowsOf = (column: 'prop' | 'goddessProp') =>
      PropUtil.getPropVos(
        row?.[column] ?? PropUtil.switchPropValueZero(costs<PropPair>(this.getCfg(1)?.[column])),
      );
    return {
      prop: rowsOf('prop'),
      goddessProp: rowsOf('goddessProp').map((vo, i) => (i ? vo : { ...vo, name: lanTxt.k_701 + vo.name })),
      goddessPower: (next ?? row)?.goddessPower ?? 0,
      isMax: !next,
    };
  }
  /** The attributes that the contract gives every goddess. */
  getGoddessPropByLv(): PropPair[] {
    return costs<PropPair>(this.getCfg(this.curLv)?.goddessProp ?? 'ATT:0');
  }
  get combat(): number {
    const { prop, goddessProp } = this.contractData;
    return combatOf(prop) + combatOf(goddessProp) * this.actNum;
  }

  getUpRed(): boolean {
    const next = this.getCfg(this.curLv + 1);
    return (
      !!next &&
      ModuleOpenUtil.checkModuleOpenById(Module.contract) &&
      conditionValue('GODPOWER') >= next.goddessPower
    );
  }

  // ---- the scroll ----

  /** 2 for a goddess who is lit on the scroll, else 0. */
  isActive(godId: number): number {
    return ModuleOpenUtil.checkModuleOpenById(Module.pictureScroll) && goddessModel.getGoddessByID(godId)
      ? LIT
      : 0;
  }
  get actNum(): number {
    return config.goddess.list.filter(({ id }) => this.isActive(id)).length;
  }

  private markNew(godId: number): void {
    const row = config.goddess?.get(godId);
    if (row) this.newQualities.add(row.quality);
  }
  /** Whether the scroll has a new goddess of this quality; without a quality, whether it has any new one. */
  getQualityHasNew(quality?: number): boolean {
    if (!ModuleOpenUtil.checkModuleOpenById(Module.pictureScroll)) return false;
    return quality ? this.newQualities.has(quality) : this.newQualities.size > 0;
  }
  resetQualityHasNew(quality: number): void {
    this.newQualities.delete(quality);
  }
}

export const godHuiJuanModel = new GodHuiJuanModel();
