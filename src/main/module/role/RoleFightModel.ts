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

/** One source of combat power. */
export interface FightEntry {
  /** Its module, or its name. */
  readonly info: number | { readonly name: string };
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

/** What the stages of his job give the hero beside his level, with the job's own bonuses. */
function jobPower(): number {
  const { level, totalLvl, reinStage } = userModel;
  const bonuses = config.skilltree.list.filter(
    ({ skillType, zslevel = 0 }) => skillType === skillModel.transId && zslevel <= reinStage,
  );
  const ofBonuses = sum(bonuses.map(({ prop }) => PropUtil.getCombat(prop)));
  return powerAtLevel(totalLvl) - powerAtLevel(level) + ofBonuses;
}

const ofFeature = (module: number): FightEntry => ({
  info: module,
  power: () => powerSources.get(module)?.() ?? 0,
});
/** Features tell their power to the conditions anyway. */
const told = (info: FightEntry['info'], key: ConditionKey): FightEntry => ({
  info,
  power: () => conditionValue(key),
});

const petsPower = (): number =>
  sum(
    config.pet.list
      .filter(({ id }) => petModel.getPetInfoByCfgId(id))
      .map(({ id }) => petModel.getPetTotalCombat(id)),
  );

const entriesByKind: Readonly<Record<number, () => FightEntry[]>> = {
  [Kind.equipment]: () => [
    {
      info: { name: lanTxt.k_20 },
      power: () => combatOfPieces(equipModel.myEquips) + combatOfPieces(equipModel.myRedEquips),
    },
    forged(27, 'strengthen'),
    forged(29, 'soul'),
    forged(28, 'gem'),
    { info: Module.refine, power: () => refineModel.getRefineSumCombat() },
    told(80, 'ABYSSPOWER'),
    { info: Module.grace, power: () => seModel.getFightTotal() },
  ],
  [Kind.skills]: () => [
    { info: 11, power: () => skillModel.getSkillFight() },
    told(64, 'HEAVENLYPOWER'),
    told({ name: lanTxt.roleRunes }, 'RUNEPOWER'),
  ],
  [Kind.clones]: () =>
    CLONES.map((type) => ({
      info: { name: roleModel.rowOf(type)?.name ?? '' },
      power: () => roleModel.getCloneCombatByType(type),
    })),
  [Kind.looks]: () => [
    fashions(Module.fashion, DressType.FASHION),
    fashions(Module.weapon, DressType.EQUIP),
    told(18, 'WINGPOWER'),
    { info: 8, power: () => PropUtil.getCombat(titleModel.getTotalProp()) },
  ],
  [Kind.treasures]: () => [
    told(55, 'RINGPOWER'),
    told(12, 'RELICPOWER'),
    told(76, 'CARDPOWER'),
    told(151, 'XTPOWER'),
    { info: 170, power: petsPower },
    ofFeature(Module.thunder),
    told(Module.scripture, 'HEARTPOWER'),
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

/** Where the character's combat power comes from. */
export class RoleFightModel {
  readonly godType: number = Kind.goddesses;
  /** Whatever the other kinds leave unexplained. */
  readonly otherType: number = Kind.other;

  getTotalFight(id: number): number {
    if (id === this.godType) return sum(goddessModel.allActGodIds.map((godId) => this.getGodFight(godId)));
    if (id !== this.otherType)
      return sum(this.getOtherArr({ id }).map((entry) => this.getSingleFight(entry)));
    const known = config.powerShow.list
      .filter((row) => row.id !== id)
      .map((row) => this.getTotalFight(row.id));
    return Math.max(0, userModel.combat - sum(known));
  }
  getOtherArr({ id }: Pick<PowerShowRow, 'id'>): FightEntry[] {
    return entriesByKind[id]?.() ?? [];
  }
  getSingleFight({ power }: FightEntry): number {
    return Math.floor(power());
  }
  getGodFight(goddessId: number): number {
    return Number(goddessModel.getGoddessByID(goddessId)?.info?.powerOrigin ?? 0);
  }
}

export const roleFightModel = new RoleFightModel();
