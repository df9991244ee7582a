import { Module } from '#core/jumps/modules';
import { lanTxt, observer } from '#pub';
import type { ThunderBoxVo, ThunderEquipVo, ThunderPosVo } from '#protocol/thunder';
import type { Msg } from '#protocol/wire';
import { THUNDER_CHANGED } from '#common/events';
import { skillFacts } from '#common/tips/skill/skillFacts';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, ITEMS_CHANGED, STATE_AGAIN } from '#core/events';
import { equipModel } from '#core/items/EquipModel';
import { battlefieldTypes } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config, type Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { myPlayer } from '#scene/world';
import { BATTLE_EFFECT_SET, THUNDER_RESOLVED, THUNDER_LOADED, THUNDER_WORN_CHANGED } from './events.ts';
import { crossValue, EFFECT_TYPES, THUNDER_PARTS, type ThunderEquipRow, ThunderRed } from './tables.ts';
import { type PropColumn, type Props, ThunderSlot } from './ThunderSlot.ts';

/** How many parts of a set already count towards a level of its skill, and how many it needs. */
export interface SetSkill {
  readonly skillId: number;
  readonly needStar: number;
  readonly actCount: number;
  readonly sumCount: number;
  readonly isAct: boolean;
}
export interface ThunderResolveInfo {
  readonly equip: ThunderBoxVo;
  readonly quality: number;
  select: boolean;
}

/** Rows of `crossCommon`. */
const [EXTRACT_TIER, STAR_STEPS, LAST_STAR_STEP] = [105, [108, 109], 110];
/** At each multiple of this extraction level, a slot can't rise until the others of its set have reached it. */
const GATE = 10;

const isHeld = (cost: readonly Pair[] | undefined): boolean =>
  !!cost && ComUtil.checkItemIsEnough(cost, false);
const rowOf = ({ equip }: ThunderBoxVo): ThunderEquipRow | undefined => config.thunderEquip.get(equip?.id);
const qualityOf = (box: ThunderBoxVo): number => rowOf(box)?.quality ?? 0;
const bestFirst = (a: ThunderBoxVo, b: ThunderBoxVo): number =>
  qualityOf(b) - qualityOf(a) || (b.equip?.star ?? 0) - (a.equip?.star ?? 0);

/** Three sets of six parts for the battlefield across servers, and the pieces in their bag. */
export class ThunderModel extends BaseModel {
  /** The set that fights; 0 for none. */
  battleEffect = 0;
  private readonly boxes = new Map<number, ThunderBoxVo>();
  /** The indexes of all pieces that the server has named since the last full list. */
  private readonly namedIndexes = new Set<number>();
  private readonly slots = new Map<string, ThunderSlot>();

  constructor() {
    super();
    observer.on(STATE_AGAIN, this.dropLost, this);
  }

  /** Whether the player is in the battlefield, where the set that fights can't be changed. */
  get isInBattlefield(): boolean {
    return battlefieldTypes.includes(userModel.playsType);
  }

  // ---- slots ----

  slot(type: number, part: number): ThunderSlot {
    return this.slots.get(`${type} ${part}`) ?? new ThunderSlot(type, part);
  }
  /** The slots of a set and a part, or of all sets and all parts where none is named, in rising order. */
  slotsOf(type?: number, part?: number): ThunderSlot[] {
    const parts = part ? [part] : THUNDER_PARTS;
    return (type ? [type] : EFFECT_TYPES).flatMap((one) => parts.map((pos) => this.slot(one, pos)));
  }
  private worn(type?: number, part?: number): ThunderSlot[] {
    return this.slotsOf(type, part).filter(({ row }) => row);
  }
  getMyEquipsByType(type: number): Record<number, ThunderSlot> {
    return Object.fromEntries(this.slotsOf(type).map((slot) => [slot.part, slot]));
  }
  getEffectEquipByType(type: number): { pos: number; info: ThunderEquipVo | null }[] {
    return this.slotsOf(type).map(({ part, row, equip }) => ({ pos: part, info: row ? equip : null }));
  }

  // ---- the bag ----

  get bag(): ThunderBoxVo[] {
    return [...this.boxes.values()];
  }
  getBagEquipByIndex(index: number): ThunderBoxVo | undefined {
    return this.boxes.get(index);
  }
  getEquipCountById(id: number): number {
    return this.bag.filter(({ equip }) => equip?.id === id).length;
  }
  /** The pieces of the bag that fit a slot, the best first. */
  getEquipsByPos(part: number, type?: number): ThunderBoxVo[] {
    const fits = (row?: ThunderEquipRow): boolean => row?.part === part && (!type || row.type === type);
    return this.bag.filter((box) => fits(rowOf(box))).sort(bestFirst);
  }
  getEquipsByType(type: number, part: number): { info: ThunderBoxVo } | undefined {
    const [info] = this.getEquipsByPos(part, type);
    return info && { info };
  }
  /** The pieces of the bag for resolving, the worst first. */
  getThunderResolveInfos(): ThunderResolveInfo[] {
    const boxes = this.bag.filter(rowOf).sort((a, b) => bestFirst(b, a));
    return boxes.map((equip) => ({ equip, quality: qualityOf(equip), select: false }));
  }

  // ---- sets ----

  getEffectName(type: number): string {
    return [lanTxt.k_881, lanTxt.k_880, lanTxt.k_1794][type - 1] ?? '';
  }
  getSkillId({ type }: Pick<ThunderEquipRow, 'type'>): number {
    return config.thunderEffect.get(type)?.skillId ?? 0;
  }
  /**
   * The progress of a set towards a level of its skill. Level 1 needs all six parts, each further level more stars on
   * each.
   */
  getSkillInfoByType(type: number, level = 1): SetSkill {
    const needStar = (level - 1) * crossValue(STAR_STEPS[type - 1] ?? LAST_STAR_STEP);
    const actCount = this.slotsOf(type).filter(
      ({ row, star }) => row?.type === type && star >= needStar,
    ).length;
    const sumCount = THUNDER_PARTS.length;
    return { skillId: this.getSkillId({ type }), needStar, actCount, sumCount, isAct: actCount >= sumCount };
  }
  /** The level of the set's skill; 1 also while that isn't active. */
  getEffectSkillStarByType(type: number): number {
    const skillId = this.getSkillId({ type });
    let level = 1;
    while (skillFacts.row(skillId, level + 1) && this.getSkillInfoByType(type, level + 1).isAct) level++;
    return level;
  }

  // ---- attributes ----

  /** What a whole set gives besides its parts. */
  getEffectAllProps(type: number, inBattle: boolean): Props {
    const row = this.getSkillInfoByType(type).isAct ? config.thunderEffect.get(type) : undefined;
    return ComUtil.convertFormulaKVData<string>(inBattle ? row?.propWar : row?.prop);
  }
  getBaseSumProps(type?: number): Props {
    return this.sumProps('prop', type);
  }
  getBattleSumProps(type?: number): Props {
    return this.sumProps('propWar', type);
  }
  private sumProps(column: PropColumn, type?: number): Props {
    return (type ? [type] : EFFECT_TYPES).flatMap((one) => [
      ...this.getEffectAllProps(one, column === 'propWar'),
      ...this.slotsOf(one).flatMap((slot) => slot.propsOf(column)),
    ]);
  }

  // ---- energy and extraction ----

  get maxEnergyLvl(): number {
    return config.thunderEnergize.list.at(-1)?.id ?? 0;
  }
  get maxExtractLvl(): number {
    return config.thunderPart.list[0]?.maxLevel ?? 0;
  }
  getExtrationSumProps(type?: number): Props {
    return this.worn(type).flatMap((slot) => slot.extractProps());
  }
  getSumExtractLv(): number {
    return this.slotsOf().reduce((sum, { extractLv }) => sum + extractLv, 0);
  }
  /** The level that all slots of a set must have reached before a slot of this level can rise. */
  getEquipExtracLimitLvl(level: number, tier = crossValue(EXTRACT_TIER)): number {
    return tier > 0 ? Math.floor(level / tier) * tier : 0;
  }
  checkIsExtractCanLvl(type: number, part: number, show = false): boolean {
    const level = this.slot(type, part).extractLv;
    const limit = this.getEquipExtracLimitLvl(level);
    const isOpen = level % GATE > 0 || this.slotsOf(type).every(({ extractLv }) => extractLv >= limit);
    if (!isOpen && show) ui.showMsg(lanTxt.k_1850, [limit]);
    return isOpen;
  }

  // ---- red dots ----

  override bindRedCheck(): void {
    const always = [THUNDER_LOADED, THUNDER_WORN_CHANGED, THUNDER_CHANGED, CONDITIONS_CHANGED];
    const ofEnergy = [ITEMS_CHANGED, 'thunderEnergize.cost', 'thunderPart.strengthenCost'] as const;
    redMgr.bindCheck(
      ThunderRed.wear,
      [[ITEMS_CHANGED, 'thunderEquip.starCost'], ...always],
      this.checkWearRed,
      this,
    );
    // The page for the energy opens later than the equipment.
    redMgr.bindCheck(
      ThunderRed.energy,
      [ofEnergy, ...always],
      (type?: number, part?: number) =>
        ModuleOpenUtil.checkModuleOpenById(Module.thunderEnergy) && this.checkEnergyRed(type, part),
    );
    redMgr.bindCheck(ThunderRed.all, [ThunderRed.wear, ThunderRed.energy]);
  }

  checkUpStar(type: number, part: number): boolean {
    return isHeld(this.slot(type, part).starCost);
  }
  checkWearRed(type?: number, part?: number, withStar = true): boolean {
    if (!ModuleOpenUtil.checkModuleOpenById(Module.thunder)) return false;
    return this.slotsOf(type, part).some((slot) => {
      const best = this.getEquipsByType(slot.type, slot.part)?.info;
      return (!!best && qualityOf(best) > (slot.row?.quality ?? -1)) || (withStar && isHeld(slot.starCost));
    });
  }
  checkEnergyRed(type?: number, part?: number): boolean {
    if (!ModuleOpenUtil.checkModuleOpenById(Module.thunder)) return false;
    return this.worn(type, part).some((slot) => {
      if (slot.energy < this.maxEnergyLvl) return isHeld(slot.energyCost);
      const mayRise = slot.extractLv < this.maxExtractLvl && this.checkIsExtractCanLvl(slot.type, slot.part);
      return mayRise && isHeld(slot.extractCost);
    });
  }

  // ---- messages ----

  /** Brings the light on the hero up to date. */
  checkMineThurdEft(): void {
    myPlayer?.checkThurdEffect();
  }
  private takeBoxes(boxes: readonly ThunderBoxVo[] | null): ThunderBoxVo[] {
    const filled = (boxes ?? []).filter(({ equip }) => equip && equip.id > 0);
    for (const box of filled) {
      const known = this.boxes.get(box.index)?.equip;
      this.namedIndexes.add(box.index);
      // Keep the old record of an unchanged piece: open tips and offers compare the records themselves.
      if (known?.id !== box.equip!.id || known.star !== box.equip!.star) this.boxes.set(box.index, box);
    }
    return filled;
  }
  /** Drops pieces that left the bag while the connection was lost: the server only names those that are there. */
  private dropLost(): void {
    for (const index of this.boxes.keys()) if (!this.namedIndexes.has(index)) this.boxes.delete(index);
    observer.post(THUNDER_CHANGED);
  }
  private takeWears(wears: readonly ThunderPosVo[] | null): void {
    for (const { pos, set } of wears ?? []) {
      for (const record of set ?? [])
        this.slots.set(`${record.type} ${pos}`, new ThunderSlot(record.type, pos, record));
    }
  }

  n_9801({ boxes, wears, type }: Msg<9801>): void {
    this.namedIndexes.clear();
    this.takeBoxes(boxes);
    this.takeWears(wears);
    this.battleEffect = type;
    this.checkMineThurdEft();
    observer.post(THUNDER_LOADED);
    observer.post(BATTLE_EFFECT_SET);
  }
  n_9802({ wears }: Msg<9802>): void {
    this.takeWears(wears);
    this.checkMineThurdEft();
    observer.post(THUNDER_WORN_CHANGED);
  }
  n_9804({ boxes, removed }: Msg<9804>): void {
    for (const index of removed) this.boxes.delete(index);
    for (const box of this.takeBoxes(boxes)) equipModel.isCompareMyThunderEquip(box);
    observer.post(THUNDER_CHANGED);
    equipModel.showQuickEquipView();
  }
  n_9807({ rewards }: Msg<9807>): void {
    observer.post(THUNDER_RESOLVED, rewards ?? []);
  }
  n_9812({ type }: Msg<9812>): void {
    this.battleEffect = type;
    this.checkMineThurdEft();
    observer.post(BATTLE_EFFECT_SET);
  }
}

export const thunderModel = new ThunderModel();
