import { lanTxt, objPool } from '#pub';
import { areaOf } from '#scene/effect/EffectUtil';
import { type FightSkillRow, skillRow } from './rows.ts';

export const SkillShape = { circle: 1, sector: 2, line: 3, square: 4, ellipse: 5 } as const;
const FRIENDS = 1;

/** A skill that a unit has: its row at the present level, and when it can be cast again. */
export class SkillVO {
  id = 0;
  level = 1;
  cfg: FightSkillRow | undefined;
  casterType = 0;
  /** The highest first. */
  priority = 0;
  /** Engine time. */
  nextUsedTime = 0;
  skillType = 0;
  isActive = false;
  zsLvl = 0;
  roleTotalLvl = 0;
  maxNum = 0;
  atkNum = 0;
  transType = 0;
  isTransCore = 0;
  passive = 0;
  passiveLevel = 0;

  /**
   * Takes a record from the pool. It may still have an old level: if the level matters, set it and call `refreshCfg`.
   */
  static create(id: number, casterType = 0): SkillVO {
    const skill = objPool.pop<SkillVO>(SkillVO);
    skill.id = id;
    skill.nextUsedTime = 0;
    skill.casterType = casterType;
    skill.cfg = skillRow(id);
    return skill;
  }
  /** A skill of the guild, as icons need it. */
  static createFamilySkill(id: number, level: number): SkillVO {
    return Object.assign(objPool.pop<SkillVO>(SkillVO), { id, level });
  }

  refreshCfg(): void {
    this.cfg = skillRow(this.id, this.level);
  }
  isEnemy(): boolean {
    return this.cfg?.target !== FRIENDS;
  }

  private area(index: number): number {
    return areaOf(this.cfg)[index] || 0;
  }
  get shape(): number {
    return this.area(0);
  }
  get length(): number {
    return this.area(1);
  }
  get angle(): number {
    return this.area(1);
  }
  get width(): number {
    return this.area(2);
  }
  get radius(): number {
    if (this.shape === SkillShape.circle) return this.area(1);
    if (this.shape === SkillShape.sector) return this.area(2);
    console.error(lanTxt.k_777, this);
    return 0;
  }
  get centerType(): number {
    return this.cfg?.aoeCenter ?? 0;
  }

  reset(): void {
    this.nextUsedTime = 0;
  }
  destroy(): void {
    this.id = this.priority = this.casterType = this.nextUsedTime = 0;
    this.cfg = undefined;
    objPool.push(this);
  }
}
