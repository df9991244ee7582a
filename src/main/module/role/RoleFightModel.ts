/*
 * Breaks the hero's combat down into kinds, and most kinds into entries that each work out their
 * own share. `getOtherArr` builds the entries of a kind, `getSingleFight` evaluates one, and
 * `getTotalFight` adds them up. Goddesses are counted one by one instead, and the last kind is
 * whatever the others leave of `userModel.combat`. Nothing is cached, so each call reads the
 * current state of the models.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt } from '#pub';
import type { ConditionKey } from '#core/conditions/ConditionType';
import { conditionValue } from '#core/conditions/conditionValues';
import { equipModel, EquipPosList } from '#core/items/EquipModel';
import { combatOfRates } from '#core/player/combat';
import { heroModel } from '#core/player/HeroModel';
import { PropUtil } from '#core/player/PropUtil';
import { userModel } from '#core/player/UserModel';
import { common, config } from '#core/tables/config';
import { dressModel, DressType } from '#module/dress/DressModel';
import { duanZaoModel } from '#module/forge/DuanZaoModel';
import { refineModel } from '#module/forge/RefineModel';
import { goddessModel } from '#module/goddess/GoddessModel';
import { seModel } from '#module/grace/ShengEnModel';
import { petModel } from '#module/pet/PetModel';
import { skillModel } from '#module/skill/SkillModel';
import { titleModel } from '#module/title/TitleModel';
import { CLONES } from './Clones.ts';
import { powerSources } from './roleAsks.ts';
import { combatOfPieces, roleModel } from './RoleModel.ts';
import type { PowerShowRow } from './tables.ts';

/** One source of the hero's power. */
export interface FightEntry {
  /** The module whose name the source has, or a name of its own. */
  readonly info: number | { readonly name: string };
  /**
   * A function, so that the value is worked out when asked for; it may have a fraction, which
   * `getSingleFight` cuts off.
   */
  readonly power: () => number;
}

/** The rows of the table `powerShow`. */
const Kind = {
  equipment: 1,
  goddesses: 2,
  skills: 3,
  clones: 4,
  looks: 5,
  treasures: 6,
  growth: 7,
  marriage: 8,
  other: 9,
} as const;

const forged = (info: number, line: 'strengthen' | 'soul' | 'gem'): FightEntry => ({
  info,
  // Adds up one line of forging over all positions; a line that isn't registered in
  // `equipModel.forging` counts as 0.
  power: () => EquipPosList.reduce((sum, pos) => sum + (equipModel.forging.get(line)?.(pos) ?? 0), 0),
});
const fashions = (info: number, type: number): FightEntry => ({
  info,
  power: () => PropUtil.getCombat(dressModel.getTotalProp(type)),
});
/** A constant: the attributes that the hero has by his level, as formulas of `PLAYER_LV`. */
const LEVEL_PROPS = 9130;
const powerAtLevel = (totalLevel: number): number =>
  PropUtil.getCombat(common(LEVEL_PROPS), { PLAYER_LV: totalLevel });

/** What the job stages give the hero, with the bonuses of the job. */
function jobPower(): number {
  // The entry for levels already counts `powerAtLevel(level)`, so only the difference belongs
  // here. If the formulas give 4200 at `level` and 5000 at `totalLvl`, the levels show 4200 and
  // the job 800 plus its bonuses.
  const { level, totalLvl, reinStage } = userModel;
  // Bonuses of the current job only, up to the stage reached; a row without `zslevel` counts from
  // stage 0 on.
  const bonuses = config.skilltree.list.filter(
    ({ skillType, zslevel = 0 }) => skillType === skillModel.transId && zslevel <= reinStage,
  );
  const ofBonuses = sum(bonuses.map(({ prop }) => PropUtil.getCombat(prop)));
  return powerAtLevel(totalLvl) - powerAtLevel(level) + ofBonuses;
}

const ofFeature = (module: number): FightEntry => ({
  info: module,
  // A feature that has registered no source in `powerSources` counts as 0.
  power: () => powerSources.get(module)?.() ?? 0,
});
/** The power of a feature that is a value of the conditions, too. */
const ofCondition = (info: FightEntry['info'], key: ConditionKey): FightEntry => ({
  info,
  power: () => conditionValue(key),
});

/**
 * Counts just the pets that the player has a record of.
 */
const petsPower = (): number =>
  sum(
    config.pet.list
      .filter(({ id }) => petModel.getPetInfoByCfgId(id))
      .map(({ id }) => petModel.getPetTotalCombat(id)),
  );

/**
 * Goddesses and the rest have no entries here, because `getTotalFight` handles both before it asks
 * for a list. The values are functions so that names, such as those of the clones, are read when
 * the list is shown.
 */
const entriesByKind: Readonly<Record<number, () => FightEntry[]>> = {
  [Kind.equipment]: () => [
    {
      info: { name: lanTxt.k_20 },
      // Both sets count in full, even where a red piece is shown in place of a normal one.
      power: () => combatOfPieces(equipModel.myEquips) + combatOfPieces(equipModel.myRedEquips),
    },
    forged(Module.strengthen, 'strengthen'),
    forged(Module.soul, 'soul'),
    forged(Module.gem, 'gem'),
    { info: { name: lanTxt.roleMasters }, power: () => duanZaoModel.getMastersCombat() },
    { info: Module.refine, power: () => refineModel.getRefineSumCombat() },
    ofCondition(Module.blessing, 'BLESSINGPOWER'),
    ofCondition(Module.abyssEquipment, 'ABYSSPOWER'),
    { info: Module.grace, power: () => seModel.getFightTotal() },
  ],
  [Kind.skills]: () => [
    { info: Module.skill, power: () => skillModel.getSkillFight() },
    ofCondition(Module.godBook, 'HEAVENLYPOWER'),
    ofCondition({ name: lanTxt.roleRunes }, 'RUNEPOWER'),
  ],
  [Kind.clones]: () =>
    CLONES.map((type) => ({
      info: { name: roleModel.clones.rowOf(type)?.name ?? '' },
      // Covers the clone's own attributes and what it wears; a clone not yet won gives 0.
      power: () => roleModel.getCloneCombatByType(type),
    })),
  [Kind.looks]: () => [
    fashions(Module.fashion, DressType.FASHION),
    fashions(Module.weapon, DressType.EQUIP),
    ofCondition(Module.wing, 'WINGPOWER'),
    { info: Module.title, power: () => PropUtil.getCombat(titleModel.getTotalProp()) },
  ],
  [Kind.treasures]: () => [
    ofCondition(Module.ring, 'RINGPOWER'),
    ofCondition(Module.relic, 'RELICPOWER'),
    ofCondition(Module.codex, 'CARDPOWER'),
    ofCondition(Module.constellation, 'XTPOWER'),
    { info: Module.pet, power: petsPower },
    ofFeature(Module.thunder),
    ofCondition(Module.scripture, 'HEARTPOWER'),
  ],
  [Kind.growth]: () => [
    { info: { name: lanTxt.roleLevels }, power: () => powerAtLevel(userModel.level) },
    { info: Module.lifeTree, power: jobPower },
    ofFeature(Module.nobility),
    ofFeature(Module.formation),
    { info: { name: lanTxt.roleRates }, power: () => combatOfRates(heroModel.props) },
  ],
  [Kind.marriage]: () => [Module.weddingRing, Module.vows, Module.house].map(ofFeature),
};

const sum = (values: readonly number[]): number => values.reduce((total, value) => total + value, 0);

/** Explains the hero's power by its sources. */
export class RoleFightModel {
  readonly godType: number = Kind.goddesses;
  /** The rest that no other kind explains. */
  readonly otherType: number = Kind.other;

  getTotalFight(id: number): number {
    // Must come before the general case, which would find no entries for this kind and return 0.
    if (id === this.godType) return sum(goddessModel.allActGodIds.map((godId) => this.getGodFight(godId)));
    if (id !== this.otherType)
      return sum(this.getOtherArr({ id }).map((entry) => this.getSingleFight(entry)));
    // Leaving out the row itself keeps this from calling itself without end.
    const known = config.powerShow.list
      .filter((row) => row.id !== id)
      .map((row) => this.getTotalFight(row.id));
    // With a combat of 1000 and 940 explained, 60 remain. The parts are worked out here and may
    // exceed the total, say 1010, and then the rest is 0 rather than negative.
    return Math.max(0, userModel.combat - sum(known));
  }
  getOtherArr({ id }: Pick<PowerShowRow, 'id'>): FightEntry[] {
    return entriesByKind[id]?.() ?? [];
  }
  getSingleFight({ power }: FightEntry): number {
    // Rounds each entry down before adding, so that a total matches the figures listed: 10.6 and
    // 5.7 give 10 + 5 = 15, not 16. The fractions lost end up in the rest.
    return Math.floor(power());
  }
  getGodFight(goddessId: number): number {
    // A goddess without a record or without `powerOrigin` counts as 0.
    return Number(goddessModel.getGoddessByID(goddessId)?.info?.powerOrigin ?? 0);
  }
}

export const roleFightModel = new RoleFightModel();
