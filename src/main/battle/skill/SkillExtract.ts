import { getTimer } from '#engine';
import { costs } from '#core/items/costs';
import { config } from '#core/tables/config';
import { MathUtil } from '#core/util/MathUtil';
import { Goddess } from '#scene/unit/Goddess';
import { Pet } from '#scene/unit/Pet';
import type { Role } from '#scene/unit/Role';
import { RoleType } from '#scene/unit/RoleInfo';
import { XinShouGoddess } from '#scene/unit/XinShouGoddess';
import { map, myPlayer } from '#scene/world';
import { battleAsks } from '../asks.ts';
import { type FightSkillRow, priorityOf, skillRow } from './rows.ts';
import { SkillVO } from './SkillVO.ts';

/** The plain attack of units without skills. */
const PLAIN_ATTACK = 1000;

interface OwnSkills {
  readonly unitId: number;
  /** The ids and levels that `skills` was made from: when they change, it is made anew. */
  readonly key: string;
  readonly skills: SkillVO[];
}

interface Known {
  readonly id: number;
  readonly level: number;
}

const Caster = { hero: 0, monster: 1, companion: 2 } as const;

const atFirstLevel = (id: number): Known => ({ id, level: 1 });

/** The skills that have a row, the strongest first. A level without a row is cast as level 1. */
const castable = (skills: readonly Known[]): Known[] =>
  skills
    .filter(({ id }) => skillRow(id))
    .map((skill) => (skillRow(skill.id, skill.level) ? skill : atFirstLevel(skill.id)))
    .sort((a, b) => priorityOf(b.id) - priorityOf(a.id));

function knownTo(unit: Role): readonly Known[] {
  if (unit instanceof XinShouGoddess)
    return castable(costs(config.newGod?.get(unit.cfgId)?.skill).map(({ key }) => atFirstLevel(key)));
  if (unit instanceof Goddess) return castable(battleAsks.goddessSkills(unit.cfgId));
  if (unit instanceof Pet) return battleAsks.petSkills(unit.cfgId).map(atFirstLevel);
  if (unit.isMonster) {
    const row = config.monster?.get(unit.roleInfo.basicInfo.id);
    return (row?.skill ?? '').split(',').map(Number).filter(Boolean).map(atFirstLevel);
  }
  if (unit.isMain) return battleAsks.heroSkills().map((id) => ({ id, level: battleAsks.skillLevel(id) }));
  return unit.roleType === RoleType.robot ? battleAsks.heroSkills().map(atFirstLevel) : [];
}

function casterOf(unit: Role): number {
  if (unit instanceof Goddess || unit instanceof Pet) return Caster.companion;
  return unit.isMain ? Caster.hero : Caster.monster;
}

/** Chooses what a unit casts next. */
export class SkillExtract {
  private static readonly own = new WeakMap<Role, OwnSkills>();
  /** Skills that passives have given the hero for one cast each. */
  private static queue: SkillVO[] = [];

  /** The first skill that is ready, of those that the unit has; they stand in the order of their strength. */
  static extract(unit: Role): SkillVO | undefined {
    if (unit.isMain && this.queue.length) return this.queue.shift();
    const now = getTimer();
    return this.skillsOf(unit).find(({ cfg, nextUsedTime }) => cfg && now >= nextUsedTime);
  }

  private static skillsOf(unit: Role): SkillVO[] {
    const own = knownTo(unit);
    const key = own.map(({ id, level }) => `${id}:${level}`).join();
    const known = this.own.get(unit);
    // The object may be another unit by now, and its skills may have risen.
    if (known?.unitId === unit.onlyId && known.key === key) return known.skills;
    const skills = (own.length ? own : [atFirstLevel(PLAIN_ATTACK)]).map(({ id, level }) => {
      const old = known?.unitId === unit.onlyId ? known.skills.find((skill) => skill.id === id) : undefined;
      const skill = SkillVO.create(id, casterOf(unit));
      skill.level = level;
      skill.refreshCfg();
      skill.nextUsedTime = old?.nextUsedTime ?? 0;
      return skill;
    });
    this.own.set(unit, { unitId: unit.onlyId!, key, skills });
    return skills;
  }

  /** All skills of the hero and of those who go with it are ready again. */
  static resetOwn(): void {
    const own = [myPlayer, ...Object.values(map.units.getFightGodes())];
    for (const unit of own) if (unit) for (const skill of this.skillsOf(unit)) skill.reset();
  }

  static addGuaJiUseSkill(skill: SkillVO): void {
    skill.refreshCfg();
    // A skill without a row could never be cast, and would block the queue.
    if (skill.cfg) this.queue.push(skill);
  }
  static clearGuaJiSkill(): void {
    this.queue = [];
  }

  /** The actions of one cast. Where the row only knows single ones, it is one of those. */
  static extractAct(_unit: Role, row: FightSkillRow | undefined): string[] {
    if (row?.acts) return row.acts.split(',');
    const names = (row?.effect ?? []).flatMap(({ key }) => (typeof key === 'string' ? key : []));
    return names.length > 1 ? [names[MathUtil.random(0, names.length - 1)]!] : names;
  }
}
