import { fightLoopMgr } from '#pub';
import { DirUtil, type Spot } from '#scene/move/DirUtil';
import type { Role } from '#scene/unit/Role';
import { map } from '#scene/world';
import type { BaseAI } from './ai/BaseAI.ts';
import { frameTime } from './rules.ts';
import type { SkillVO } from './skill/SkillVO.ts';

/** The AIs of a team, by the ids of their units. */
export type Team = Record<number, BaseAI>;

/** A fight on the map, with the AIs of all units that take part. */
export abstract class Battle {
  /** Kind of the battle; its manager sets it. */
  fightType = -1;
  readonly selfTeam: Team = {};
  readonly enemyTeam: Team = {};
  protected isRunning = false;
  protected isPaused = false;
  protected readonly interval: number = frameTime;

  start(): void {
    this.isRunning = true;
    this.isPaused = false;
    fightLoopMgr.loop(this.tick, this, this.interval);
  }
  private tick(): void {
    if (!this.isPaused) this.update();
  }
  update(): void {}

  pause(): void {
    this.isPaused = true;
  }
  resume(): void {
    this.isPaused = false;
  }

  end(): void {
    this.destroy();
  }
  destroy(): void {
    this.isRunning = false;
    fightLoopMgr.clearAll(this);
    for (const team of this.teams) {
      // `ai.id` is the key in `team`. Ids that are too large for a number are strings.
      for (const ai of Object.values(team)) this.drop(team, ai.id, !this.keeps(ai));
    }
  }
  /** Whether the unit stays on the map when the battle ends. */
  protected keeps({ role }: BaseAI): boolean {
    return !!role && (role.isMain || map.units.isOwn(role));
  }

  // ---- who fights ----

  protected get teams(): readonly Team[] {
    return [this.selfTeam, this.enemyTeam];
  }
  protected get ais(): BaseAI[] {
    return this.teams.flatMap((team) => Object.values(team));
  }

  getAIById(unitId: number | null | undefined): BaseAI | undefined {
    if (!unitId) return undefined;
    return this.teams.find((team) => team[unitId])?.[unitId];
  }
  removeAIById(unitId: number, destroyUnit = false): void {
    for (const team of this.teams) this.drop(team, unitId, destroyUnit);
  }
  protected drop(team: Team, unitId: number, destroyUnit: boolean): void {
    const ai = team[unitId];
    delete team[unitId];
    ai?.destroy(destroyUnit);
  }

  /** Living enemies. */
  get enemyNum(): number {
    return Object.values(this.enemyTeam).filter(({ isAlive }) => isAlive).length;
  }

  // ---- for the AIs ----

  findEnemy(_ai: BaseAI): Role | null {
    return null;
  }
  /** Lets a unit cast a skill on its target. Does nothing in battles where the server decides every hit. */
  doAttack(_ai: BaseAI, _skill: SkillVO, _targetId: number | null): void {}
  /**
   * Lets the newcomer's goddess join the fight, if she is there and doesn't fight yet. Only battles on the field do.
   */
  guideJoins(): void {}
  /** Whether the hero is out of combat. Only shared scenes override this: there, enemies may still be attacking him. */
  isLeaveFight(): boolean {
    return true;
  }
  getTarPos(_masterId: number): Spot | null {
    return null;
  }
}

/** The unit that stands nearest to a point, up to a distance; of several the first one. */
export function nearestOf<U extends Spot>(units: Iterable<U>, to: Spot, most = Infinity): U | null {
  let best: U | null = null;
  let least = most;
  for (const unit of units) {
    const distance = DirUtil.getDistance(unit, to);
    if (distance > least || (best && distance === least)) continue;
    best = unit;
    least = distance;
  }
  return best;
}
