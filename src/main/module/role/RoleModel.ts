import { Module } from '#core/jumps/modules';
import type { EquipBoxInfo, PlayerEquipInfo } from '#protocol/equip';
import type { CloneEssenceInfo } from '#protocol/role';
import type { Msg } from '#protocol/wire';
import { observer } from '#pub';
import { CLONE_MARKS_CHANGED } from '#common/events';
import { answerSkillTips } from '#common/tips/skill/skillFacts';
import { BaseModel } from '#core/BaseModel';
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
import { type CloneRecord, Clones, CLONES, EXP_CURRENCIES } from './Clones.ts';
import { CLONE_CHANGED, CLONE_EXP_CHANGED, ESSENCE_USED, WEAR_MARKS_CHANGED } from './events.ts';
import { roleAsks } from './roleAsks.ts';

/** A role's type: 0 is the hero, 1 to 3 are his clones. */
export const HERO = 0;
export const RoleRed = {
  /** A clone or its skill can rise. */
  growth: 378,
  /** Better equipment lies in the bag. */
  wear: 379,
  /** Better equipment can be forged for a clone. */
  compose: 381,
} as const;

/** The quality that is forged for clones. */
const ORANGE = 5;

/** After these events all red dots may change. */
const ALWAYS = [CLIENT_READY, CLONE_CHANGED, LEVEL_CHANGED, LIFE_STAGE_CHANGED];
/** After these the player can pay for more, or for less. */
const PURSE_CHANGED = [ITEMS_CHANGED, CURRENCY_CHANGED];

/** What the hero and his clones wear, and the red dots for what the player could do for them. */
export class RoleModel extends BaseModel {
  readonly clones = new Clones();
  readonly typeList: readonly number[] = [HERO, ...CLONES];
  /** The ids of the pieces in the bag that a role could wear with profit; once for each such role. */
  wearEquipIds: number[] = [];
  /** By role, the positions that could wear something better. */
  private wearReds = new Map<number, Set<number>>();
  private upReds: readonly number[] = [];
  private skillReds: readonly number[] = [];
  /** By clone, the positions for which something better can be forged. */
  private composeReds = new Map<number, readonly number[]>();

  constructor() {
    super();
    for (const currency of EXP_CURRENCIES)
      userModel.onCurrency(currency, (count, id) => this.setCloneExp(id, count));
    const follow = (update: () => boolean, events: readonly number[]): void => {
      for (const event of [...ALWAYS, ...events]) {
        // During the login these events come in quick succession: only CLIENT_READY, at its end, counts.
        const isLoggedIn = () => event === CLIENT_READY || userModel.clientIsReady;
        observer.on(event, () => void (configReady() && isLoggedIn() && update.call(this)), this);
      }
    };
    follow(this.updateMainWearEquipReds, [EQUIP_CHANGED]);
    follow(this.updateCloneUpReds, [...PURSE_CHANGED, CLONE_EXP_CHANGED, ESSENCE_USED, CONDITIONS_CHANGED]);
    follow(this.updateCloneEquipComposeReds, [...PURSE_CHANGED, EQUIP_CHANGED, CONDITIONS_CHANGED]);
  }

  override bindRedCheck(): void {
    const { growth, wear, compose } = RoleRed;
    redMgr.bindCheck(growth, [CLONE_MARKS_CHANGED], () => this.upReds.length + this.skillReds.length > 0);
    redMgr.bindCheck(wear, [WEAR_MARKS_CHANGED], () => this.wearEquipIds.length > 0);
    redMgr.bindCheck(compose, [CLONE_MARKS_CHANGED], (type?: number, pos?: number) =>
      (type ? [type] : CLONES).some((one) => this.getCloneComposeRedByType(one, pos)),
    );
  }

  // ---- clones ----

  n_9351({ clones }: Msg<9351>): void {
    this.clones.update(clones ?? []);
  }
  n_9352({ infos }: Msg<9352>): void {
    this.clones.setUses(infos ?? []);
  }
  setCloneExp(currency: number, amount: number): void {
    this.clones.setExp(currency, amount);
  }
  getCloneInfoByType(type: number): CloneRecord | undefined {
    return this.clones.recordOf(type);
  }
  getBuyInfoById(itemId: number): CloneEssenceInfo | undefined {
    return this.clones.usesOf(itemId);
  }
  getOpenSkillMsg(skillId: number, level: number, type: number): string {
    return this.clones.skillNeedText(skillId, level, type);
  }

  // ---- equipment ----

  /** By position. With `shown` the hero's red pieces take the place of the normal ones. */
  getEquipsByType(type: number, shown = false): Record<number, PlayerEquipInfo> {
    if (type !== HERO) return this.clones.equipsOf(type);
    return shown ? equipModel.showMyEquips : equipModel.myEquips;
  }

  getCloneCombatByType(type: number): number {
    if (type === HERO) return userModel.combat;
    const { clones } = this;
    if (!clones.levelOf(type)) return 0;
    return PropUtil.getCombat(clones.rowOf(type)?.prop) + combatOfPieces(clones.equipsOf(type));
  }

  /** The pieces in the bag that the role may wear at its level and that beat what it wears. Clones have no red set. */
  betterPieces(type: number): { piece: EquipBoxInfo; row: EquipRow }[] {
    const cap = type === HERO ? userModel.totalLvl : this.clones.equipLevelCap(type);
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

  // ---- red dots ----

  /** Whether this position could wear something better; without `pos`, whether any position could. */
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
    this.skillReds = CLONES.filter((type) => this.clones.canRaiseSkill(type));
    observer.post(CLONE_MARKS_CHANGED);
    return this.upReds.length + this.skillReds.length > 0;
  }
  /** Whether the clone can be won, raised or given an essence. */
  private canGrow(type: number): boolean {
    const { clones } = this;
    if (!clones.levelOf(type)) return clones.canWin(type);
    if (!clones.nextRowOf(type)) return false;
    return clones.canRaise(type) || clones.essencesOf(type).some((row) => clones.isEssenceReady(row));
  }

  updateCloneEquipComposeReds(): boolean {
    // The button with this dot leads to the forge.
    const isForgeOpen = ModuleOpenUtil.checkModuleOpenById(Module.forge);
    this.composeReds = new Map(CLONES.map((type) => [type, isForgeOpen ? this.positionsToForge(type) : []]));
    observer.post(CLONE_MARKS_CHANGED);
    return CLONES.some((type) => this.getCloneComposeRedByType(type));
  }
  private positionsToForge(type: number): number[] {
    const pieces = forgedPieces(this.clones.rowOf(type)?.equip ?? 0);
    return pieces.filter((row) => this.shouldForge(type, row)).map(({ pos }) => pos);
  }
  /**
   * Whether the piece is of the clone's own level and can be forged, beats what it wears, and doesn't lie in the bag.
   */
  shouldForge(type: number, row: EquipRow): boolean {
    const level = this.clones.levelOf(type) ? this.clones.rowOf(type)?.equip : undefined;
    if (level !== equipModel.getWearLvl(row) || level > userModel.totalLvl) return false;
    if (!ComUtil.checkItemIsEnough(row.worth, false) || equipModel.getBagEquipInfoById(row.id)) return false;
    const worn = this.clones.equipsOf(type)[row.pos];
    return !worn?.equipId || worn.score < PropUtil.getCombat(row.prop);
  }
}

export const combatOfPieces = (set: Readonly<Record<number, PlayerEquipInfo>>): number =>
  Object.values(set)
    .filter(({ equipId }) => equipId)
    .reduce((sum, piece) => sum + PropUtil.getCombat(equipModel.getEquipProps(piece)), 0);

/** A cache of `forgedPieces` by table: each change of an item asks for them, and the table is long. */
const forged = new WeakMap<readonly EquipRow[], Map<number, EquipRow[]>>();

/** For each position the first orange piece of this level. */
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
  clone: (skill) => roleModel.clones.skillOf(skill.type) ?? skill,
  cloneCanRise: (type) => roleModel.clones.canRaiseSkill(type),
  cloneNeed: ({ skillId, curLvl, type }) => roleModel.getOpenSkillMsg(skillId, curLvl + 1, type),
});
