import { WHOLE } from '#core/tables/rates';
import { Module } from '#core/jumps/modules';
import { lanTxt, observer } from '#pub';
import type { ForgeInfo, SoulNodeInfo } from '#protocol/forge';
import type { Msg } from '#protocol/wire';
import { answerEquipCell } from '#common/cells/equipCellAsks';
import { BaseModel } from '#core/BaseModel';
import { ComUtil } from '#core/util/ComUtil';
import { conditionValues } from '#core/conditions/conditionValues';
import { config } from '#core/tables/config';
import { costOfSteps } from '#core/items/costOfSteps';
import { costs, type KVData } from '#core/items/costs';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { equipModel, EquipStrengPosList } from '#core/items/EquipModel';
import { CONDITIONS_CHANGED, ITEMS_CHANGED, LEVEL_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { PropUtil } from '#core/player/PropUtil';
import { redMgr } from '#core/red/RedMgr';
import { constellationModel } from '#module/constellation/ConstellationModel';
import { CONSTELLATION_CHANGED } from '#module/constellation/events';
import { FORGE_CHANGED, GEMS_CHANGED, MASTERS_CHANGED } from './events.ts';
import { type ForgeLine, Master, SOUL, STRENGTHEN } from './lines.ts';
import type { EquipForgeRow, GemStoneRow, SoulNodeRow, StrengthenMasterRow } from './tables.ts';

/** Red keys. That of masters takes a master's type as parameter. */
export const FORGE_RED = { hub: 51, strengthen: 48, gems: 49, soul: 50, master: 148 } as const;
/** The red keys of the hub's other pages: orange equipment, blessing and refining. */
const OTHER_REDS = [85, 89, 251];

export const GEM_TYPES = [1, 2, 3, 4, 5] as const;
/** The type of gem that raises the attributes of the other gems in the same part. */
const AMPLIFIER = 5;

type Props = KVData<string, number>[];

function fitsSlot(gem: GemStoneRow, type: number): boolean {
  return gem.type ? gem.type === type : !!gem.addProp === (type === AMPLIFIER);
}

/** The attributes that a node of the master of souls offers. If there are several, the player chooses one. */
export const choicesOf = (node: SoulNodeRow): Props => [...costs<KVData<string, number>>(node.prop)];

/** The levels and gems of the eight parts of the equipment. They stay when the player puts another piece on a part. */
export class DuanZaoModel extends BaseModel {
  private readonly forges = new Map<number, ForgeInfo>();
  private readonly masters = new Map<number, number>();
  private readonly gems = new Map<number, number>();
  private soulNodes = new Map<number, SoulNodeInfo>();

  constructor() {
    super();
    answerEquipCell({ forgeOf: (pos) => this.getForgeByPos(pos) });
    equipModel.forging.add('strengthen', (pos) => this.getCombatByPos(STRENGTHEN, pos));
    equipModel.forging.add('soul', (pos) => this.getCombatByPos(SOUL, pos));
    equipModel.forging.add('gem', (pos) => PropUtil.getCombat(this.getGemPropsByPos(pos)));
    conditionValues.add('GEMLEVEL', () => this.allGemLevel);
    conditionValues.add('INJECTLEVEL', () => this.getTotal(SOUL));
    itemModel.stores.add('gemStone', (id) => this.getGemItemCount(id));
  }

  override bindRedCheck(): void {
    const { hub, strengthen, gems, soul, master } = FORGE_RED;
    const forged = [FORGE_CHANGED, MASTERS_CHANGED, CONDITIONS_CHANGED] as const;
    const steps = [ITEMS_CHANGED, 'equipForge.cost'] as const;
    const masters = [ITEMS_CHANGED, 'strengthenMaster.cost'] as const;
    redMgr.bindCheck(strengthen, [...forged, steps, masters], this.checkStrengEquip, this);
    redMgr.bindCheck(soul, [...forged, steps], this.checkStrengSoul, this);
    redMgr.bindCheck(
      master,
      [...forged, CONSTELLATION_CHANGED, LEVEL_CHANGED, masters],
      this.checkMaster,
      this,
    );
    redMgr.bindCheck(gems, [...forged, GEMS_CHANGED, masters], this.checkGemRed, this);
    redMgr.bindCheck(hub, [strengthen, gems, soul, ...OTHER_REDS]);
  }

  // ---- messages ----

  n_1152({ forges }: Msg<1152>): void {
    for (const forge of forges ?? []) this.forges.set(forge.pos, forge);
    observer.post(FORGE_CHANGED);
  }
  n_1154({ masters }: Msg<1154>): void {
    for (const { type, level } of masters ?? []) this.masters.set(type, level);
    observer.post(MASTERS_CHANGED);
  }
  n_1156({ gems }: Msg<1156>): void {
    for (const { id, count } of gems ?? []) this.gems.set(id, count);
    itemModel.tellChanged((gems ?? []).map(({ id }) => id));
    observer.post(GEMS_CHANGED);
  }
  n_9511({ nodes }: Msg<9511>): void {
    this.soulNodes = new Map(nodes?.map((node) => [node.id, node]));
    observer.post(MASTERS_CHANGED);
  }

  // ---- levels of parts ----

  getForgeByPos(pos: number): ForgeInfo | undefined {
    return this.forges.get(pos);
  }
  getLevel(line: ForgeLine, pos: number): number {
    const forge = this.getForgeByPos(pos);
    return forge ? line.levelOf(forge) : 0;
  }
  getTotal(line: ForgeLine): number {
    return EquipStrengPosList.reduce((sum, pos) => sum + this.getLevel(line, pos), 0);
  }
  /** The part that is raised next: the first one with the lowest level, among those that the server has named. */
  getNextPos(line: ForgeLine): number {
    const known = EquipStrengPosList.filter((pos) => this.getForgeByPos(pos));
    const levels = known.map((pos) => this.getLevel(line, pos));
    return known[levels.indexOf(Math.min(...levels))] ?? 1;
  }
  getStepCost(line: ForgeLine, pos: number, level = this.getLevel(line, pos) + 1): KVData<number, number>[] {
    return ComUtil.convertFormulaKVData(this.rowOf(line, pos)?.cost, line.inputs(level));
  }
  /** The cost of the tap that gives eight levels at once, each to the part that is lowest at that moment. */
  getOneTouchCost(line: ForgeLine): KVData<number, number>[] {
    return costOfSteps(this.oneTouchSteps(line));
  }
  private *oneTouchSteps(line: ForgeLine): Iterable<KVData<number, number>[]> {
    const known = EquipStrengPosList.filter((pos) => this.getForgeByPos(pos));
    // Until the server has sent the parts, the first one stands for all.
    const levels = new Map((known.length ? known : [1]).map((pos) => [pos, this.getLevel(line, pos)]));
    let left = EquipStrengPosList.length;
    // The levels end at the total where the master of strengthening has to be raised first.
    const master = line === STRENGTHEN && this.getNextMaster(Master.strengthen);
    if (master) left = Math.min(left, master.level - this.getTotal(line));
    for (; left > 0; left--) {
      const lowest = Math.min(...levels.values());
      const [pos] = [...levels].find(([, level]) => level === lowest)!;
      levels.set(pos, lowest + 1);
      yield this.getStepCost(line, pos, lowest + 1);
    }
  }
  private rowOf({ type }: ForgeLine, pos: number): EquipForgeRow | undefined {
    return config.equipForge?.list.find((row) => row.type === type && row.equipPart === pos);
  }

  /** The attributes that a part gains at its present level, or at the given one. */
  getPropsByPos(line: ForgeLine, pos: number, level = this.getLevel(line, pos)): Props {
    return PropUtil.getPropKvDatas(this.rowOf(line, pos)?.prop, line.inputs(level));
  }
  getSumProps(line: ForgeLine): Props {
    return EquipStrengPosList.flatMap((pos) => this.getPropsByPos(line, pos));
  }
  geAllSoulAddProps(): Props {
    return this.getSumProps(SOUL);
  }
  getCombatByPos(line: ForgeLine, pos: number): number {
    return PropUtil.getCombat(this.getPropsByPos(line, pos));
  }
  getSumCombat(line: ForgeLine): number {
    const nodes = line === SOUL ? this.getSoulMasterProps() : [];
    return PropUtil.getCombat([...this.getSumProps(line), ...nodes]);
  }

  // ---- gems ----

  getGemItemCount(id: number): number {
    return this.gems.get(id) ?? 0;
  }
  getGemInfoByPosAndType(pos: number, type: number): GemStoneRow | undefined {
    const slot = this.forges.get(pos)?.gems?.find((gem) => gem.type === type);
    return config.gemStone?.get(slot?.gemId);
  }
  getGemNameByType(type: number): string {
    const { gemAttack, gemLife, gemDefence, gemCritical, gemAmplifier } = lanTxt;
    return [gemAttack, gemLife, gemDefence, gemCritical, gemAmplifier][type - 1] ?? '';
  }
  private getGemsByPos(pos: number): GemStoneRow[] {
    return GEM_TYPES.flatMap((type) => this.getGemInfoByPosAndType(pos, type) ?? []);
  }
  get allGemLevel(): number {
    return EquipStrengPosList.flatMap((pos) => this.getGemsByPos(pos)).reduce(
      (sum, gem) => sum + gem.level,
      0,
    );
  }
  /** The attributes that the gem in a slot gives. The amplifying gem of that part raises them, except its own. */
  getGemProps(pos: number, type: number): Props {
    const amplifier = type === AMPLIFIER ? undefined : this.getGemInfoByPosAndType(pos, AMPLIFIER);
    const rise = amplifier?.addProp ?? 0;
    return PropUtil.getPropKvDatas(this.getGemInfoByPosAndType(pos, type)?.prop).map(({ key, value }) => ({
      key,
      value: value + Math.floor((value * rise) / WHOLE),
    }));
  }
  getGemPropsByPos(pos: number): Props {
    return GEM_TYPES.flatMap((type) => this.getGemProps(pos, type));
  }
  /** Gems of a type that lie in the store, the best first. */
  getStoredGems(type: number): GemStoneRow[] {
    const rows = config.gemStone?.list ?? [];
    return rows
      .filter((gem) => fitsSlot(gem, type) && this.getGemItemCount(gem.id) > 0)
      .sort((a, b) => b.level - a.level);
  }
  /** Whether the store has something better for a slot. */
  canImproveGem(pos: number, type: number): boolean {
    const [best] = this.getStoredGems(type);
    return !!best && best.level > (this.getGemInfoByPosAndType(pos, type)?.level ?? 0);
  }

  // ---- masters ----

  /** The player's present total of the levels that a type of master counts. */
  getMasterUpSatgeByType(type: number): number {
    if (type === Master.gem) return this.allGemLevel;
    if (type === Master.cloth) return constellationModel.getStarPlaceSumLevel();
    return this.getTotal(type === Master.soul ? SOUL : STRENGTHEN);
  }
  /** The present level of a master; none before the first one. */
  getStrengMasterCfgByType(type: number): StrengthenMasterRow | undefined {
    return this.masterRow(type, this.masters.get(type) ?? 0);
  }
  getStrengMasterCombatByType(type: number): number {
    return PropUtil.getCombat(this.getStrengMasterCfgByType(type)?.prop);
  }
  getNextMaster(type: number): StrengthenMasterRow | undefined {
    return this.masterRow(type, (this.masters.get(type) ?? 0) + 1);
  }
  private masterRow(type: number, level: number): StrengthenMasterRow | undefined {
    return config.strengthenMaster?.list.find((row) => row.type === type && row.score === level);
  }
  /** The next level of a master, once the total for it is reached. */
  getReachedMaster(type: number): StrengthenMasterRow | undefined {
    const next = this.getNextMaster(type);
    return next && this.getMasterUpSatgeByType(type) >= next.level ? next : undefined;
  }

  // ---- the master of souls ----

  getSoulInfoById(id: number): SoulNodeInfo | undefined {
    return this.soulNodes.get(id);
  }
  /** The node that comes next; the last one when all are active. */
  getSoulWillActCfg(): SoulNodeRow | undefined {
    const nodes = config.equipSmelt?.list ?? [];
    return nodes.find(({ id }) => !this.soulNodes.has(id)) ?? nodes.at(-1);
  }
  /** What a node gives, once it is active. */
  getSoulNodeProp(node: SoulNodeRow): Props[number] | undefined {
    const info = this.getSoulInfoById(node.id);
    return info && choicesOf(node)[Math.max(0, info.index - 1)];
  }
  getSoulMasterProps(): Props {
    return (config.equipSmelt?.list ?? []).flatMap((node) => this.getSoulNodeProp(node) ?? []);
  }
  /** The combat power that the masters of all ways of forging give together. */
  getMastersCombat(): number {
    return Object.values(Master).reduce<number>(
      (sum, type) => sum + this.getStrengMasterCombatByType(type),
      PropUtil.getCombat(this.getSoulMasterProps()),
    );
  }
  canActivateSoulNode(): boolean {
    const next = this.getSoulWillActCfg();
    return !!next && !this.soulNodes.has(next.id) && this.getTotal(SOUL) >= next.level;
  }

  // ---- red dots ----

  /** A master whose total is reached must be raised before any part. */
  checkStrengEquip(): boolean {
    if (!ModuleOpenUtil.checkModuleOpenById(Module.strengthen)) return false;
    if (this.getReachedMaster(Master.strengthen)) return this.checkMaster(Master.strengthen);
    return this.canPayStep(STRENGTHEN);
  }
  checkStrengSoul(): boolean {
    return ModuleOpenUtil.checkModuleOpenById(Module.soul) && this.canPayStep(SOUL);
  }
  private canPayStep(line: ForgeLine): boolean {
    const cost = this.getStepCost(line, this.getNextPos(line));
    return cost.length > 0 && ComUtil.checkItemIsEnough(cost, false);
  }
  checkMaster(type: number): boolean {
    if (type === Master.soul) return this.canActivateSoulNode();
    const next = this.getReachedMaster(type);
    return !!next && (!next.cost || ComUtil.checkItemIsEnough(next.cost, false));
  }
  checkGemRed(): boolean {
    if (!ModuleOpenUtil.checkModuleOpenById(Module.gem)) return false;
    if (this.checkMaster(Master.gem)) return true;
    return EquipStrengPosList.some((pos) => GEM_TYPES.some((type) => this.canImproveGem(pos, type)));
  }
}

export const duanZaoModel = new DuanZaoModel();
