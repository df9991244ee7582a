import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import type { EquipBoxInfo, PlayerEquipInfo } from '#protocol/equip';
import { CLONE_MARKS_CHANGED } from '#common/events';
import { answerSkillTips } from '#common/tips/skill/skillFacts';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import {
  CLIENT_READY,
  CONDITIONS_CHANGED,
  CURRENCY_CHANGED,
  EQUIP_CHANGED,
  ITEMS_CHANGED,
  LEVEL_CHANGED,
  LIFE_STAGE_CHANGED,
} from '#core/events';
import { equipModel, type EquipRow, RED_SET } from '#core/items/EquipModel';
import { PropUtil } from '#core/player/PropUtil';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config, configReady } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { Clones, CLONES } from './Clones.ts';
import { CLONE_CHANGED, CLONE_EXP_CHANGED, ESSENCE_USED, WEAR_MARKS_CHANGED } from './events.ts';
import { roleAsks } from './roleAsks.ts';

/** The type of the character itself; from 1 on these are his clones. */
export const HERO = 0;
/** A clone or its skill can rise; something better lies in the bag; something better can be forged for a clone. */
export const RoleRed = { growth: 378, wear: 379, compose: 381 } as const;

/** The quality that is forged for clones. */
const ORANGE = 5;

const OF_ALL = [CLIENT_READY, CLONE_CHANGED, LEVEL_CHANGED, LIFE_STAGE_CHANGED];
const OF_MEANS = [ITEMS_CHANGED, CURRENCY_CHANGED];

/** What the character and his clones wear, and where the player could do something for them. */
export class RoleModel extends Clones {
  readonly typeList: readonly number[] = [HERO, ...CLONES];
  /** The pieces in the bag that would improve a part; an id for each role that they would serve. */
  wearEquipIds: number[] = [];
  /** The marked parts, by role. */
  private wearReds = new Map<number, Set<number>>();
  private upReds: readonly number[] = [];
  private skillReds: readonly number[] = [];
  /** The parts for which something better can be forged, by clone. */
  private composeReds = new Map<number, readonly number[]>();

  constructor() {
    super();
    const follow = (update: () => boolean, events: readonly number[]): void => {
      for (const event of [...OF_ALL, ...events]) {
        // The login tells much piece by piece; its end is one of the events.
        const isKnown = () => event === CLIENT_READY || userModel.clientIsReady;
        observer.on(event, () => void (configReady() && isKnown() && update.call(this)), this);
      }
    };
    follow(this.updateMainWearEquipReds, [EQUIP_CHANGED]);
    follow(this.updateCloneUpReds, [...OF_MEANS, CLONE_EXP_CHANGED, ESSENCE_USED, CONDITIONS_CHANGED]);
    follow(this.updateCloneEquipComposeReds, [...OF_MEANS, EQUIP_CHANGED, CONDITIONS_CHANGED]);
  }

  override bindRedCheck(): void {
    const { growth, wear, compose } = RoleRed;
    redMgr.bindCheck(growth, [CLONE_MARKS_CHANGED], () => this.upReds.length + this.skillReds.length > 0);
    redMgr.bindCheck(wear, [WEAR_MARKS_CHANGED], () => this.wearEquipIds.length > 0);
    redMgr.bindCheck(compose, [CLONE_MARKS_CHANGED], (type?: number, pos?: number) =>
      (type ? [type] : CLONES).some((one) => this.getCloneComposeRedByType(one, pos)),
    );
  }

  // ---- equipment ----

  /** By part. With `shown` the character's red pieces stand in front of the normal ones. */
  getEquipsByType(type: number, shown = false): Record<number, PlayerEquipInfo> {
    if (type !== HERO) return this.equipsOf(type);
    return shown ? equipModel.showMyEquips : equipModel.myEquips;
  }

  getCloneCombatByType(type: number): number {
    if (type === HERO) return userModel.combat;
    if (!this.levelOf(type)) return 0;
    return PropUtil.getCombat(this.rowOf(type)?.prop) + combatOfPieces(this.equipsOf(type));
  }

  /** The pieces in the bag that beat what the role wears, and that its level allows. Clones have no red set. */
  betterPieces(type: number): { piece: EquipBoxInfo; row: EquipRow }[] {
    const cap = type === HERO ? userModel.totalLvl : this.capOf(type);
    const normal = this.getEquipsByType(type);
    return equipModel.equips.flatMap((piece) => {
      const row = config.equip.get(piece.equipId);
      if (!row || equipModel.getWearLvl(row) > cap) return [];
      const isRed = row.quality >= RED_SET;
      if (isRed && type !== HERO) return [];
      const worn = (isRed ? equipModel.myRedEquips : normal)[row.pos];
      return !worn?.equipId || piece.score > worn.score ? { piece, row } : [];
    });
  }

  // ---- marks ----

  /** Whether this part could wear something better; without a part, whether any could. */
  getWearEquipRedByType(type: number, pos?: number): boolean {
    const parts = this.wearReds.get(type);
    return pos === undefined ? !!parts?.size : !!parts?.has(pos);
  }
  getCloneUpRedByType(type: number): boolean {
    return this.upReds.includes(type);
  }
  getCloneSkillRedByType(type: number): boolean {
    return this.skillReds.includes(type);
  }
  getCloneComposeRedByType(type: number, pos?: number): boolean {
    const parts = this.composeReds.get(type) ?? [];
    return pos === undefined ? parts.length > 0 : parts.includes(pos);
  }

  updateMainWearEquipReds(): boolean {
    const better = this.typeList.map((type) => this.betterPieces(type));
    this.wearReds = new Map(better.map((found, type) => [type, new Set(found.map(({ row }) => row.pos))]));
    this.wearEquipIds = better.flat().map(({ row }) => row.id);
    roleAsks.updateResloveRed();
    observer.post(WEAR_MARKS_CHANGED);
    return this.wearEquipIds.length > 0;
  }

  updateCloneUpReds(): boolean {
    if (!ModuleOpenUtil.checkModuleOpenById(Module.clone)) return false;
    this.upReds = CLONES.filter((type) => this.canGrow(type));
    this.skillReds = CLONES.filter((type) => this.canRaiseSkill(type));
    observer.post(CLONE_MARKS_CHANGED);
    return this.upReds.length + this.skillReds.length > 0;
  }
  /** Whether it can be won, raised or given an essence. */
  private canGrow(type: number): boolean {
    if (!this.levelOf(type)) return this.canWin(type);
    if (!this.nextRowOf(type)) return false;
    return this.canRaise(type) || this.essencesOf(type).some((row) => this.isWaiting(row));
  }

  updateCloneEquipComposeReds(): boolean {
    // The mark's button leads to the forge.
    const isForgeOpen = ModuleOpenUtil.checkModuleOpenById(Module.forge);
    this.composeReds = new Map(CLONES.map((type) => [type, isForgeOpen ? this.partsToForge(type) : []]));
    observer.post(CLONE_MARKS_CHANGED);
    return CLONES.some((type) => this.getCloneComposeRedByType(type));
  }
  private partsToForge(type: number): number[] {
    const pieces = forgedPieces(this.rowOf(type)?.equip ?? 0);
    return pieces.filter((row) => this.shouldForge(type, row)).map(({ pos }) => pos);
  }
  /** Whether the piece is of the clone's own level and can be forged, beats what it wears, and doesn't lie in the bag. */
  shouldForge(type: number, row: EquipRow): boolean {
    const level = this.levelOf(type) ? this.rowOf(type)?.equip : undefined;
    if (level !== equipModel.getWearLvl(row) || level > userModel.totalLvl) return false;
    if (!ComUtil.checkItemIsEnough(row.worth, false) || equipModel.getBagEquipInfoById(row.id)) return false;
    const worn = this.equipsOf(type)[row.pos];
    return !worn?.equipId || worn.score < PropUtil.getCombat(row.prop);
  }
}

export const combatOfPieces = (set: Readonly<Record<number, PlayerEquipInfo>>): number =>
  Object.values(set)
    .filter(({ equipId }) => equipId)
    .reduce((sum, piece) => sum + PropUtil.getCombat(equipModel.getEquipProps(piece)), 0);

/** Each change of an item asks for them, and the table is long. */
const forged = new WeakMap<readonly EquipRow[], Map<number, EquipRow[]>>();

/** For each part the first orange piece of this level. */
function forgedPieces(level: number): EquipRow[] {
  const { list } = config.equip;
  const byLevel = forged.get(list) ?? new Map<number, EquipRow[]>();
  forged.set(list, byLevel);
  if (!byLevel.has(level)) {
    const rows = list.filter((row) => row.quality === ORANGE && equipModel.getWearLvl(row) === level);
    const firsts = rows.filter((row) => rows.find(({ pos }) => pos === row.pos) === row);
    byLevel.set(level, firsts);
  }
  return byLevel.get(level)!;
}

export const roleModel = new RoleModel();

answerSkillTips({
  clone: (skill) => roleModel.skillOf(skill.type) ?? skill,
  cloneCanRise: (type) => roleModel.canRaiseSkill(type),
  cloneNeed: ({ skillId, curLvl, type }) => roleModel.getOpenSkillMsg(skillId, curLvl + 1, type),
});
