import type { Container } from '#engine';
import { loopMgr } from '#pub';
import type { Look } from '#core/player/looks';
import { MathUtil } from '#core/util/MathUtil';
import { DemoStage } from '#scene/demo/DemoStage';
import type { Role } from '#scene/unit/Role';
import { skillRow } from './rows.ts';

const ATTACK = 1000;
const ATTACK_MS = 1500;
const FIGHTER = { x: 0, y: 0 };
const TARGET = { x: 110, y: 50 };

/**
 * A copy of the hero strikes a dummy again and again, to show how he looks in a fight. Each stands in a box of its own;
 * both boxes have one origin.
 */
export class AttackShow {
  private readonly stages: readonly [DemoStage, DemoStage];

  constructor(heroBox: Container, monsterBox: Container) {
    this.stages = [new DemoStage(heroBox), new DemoStage(monsterBox)];
  }

  /** Starts the show. Does nothing while the hero isn't on the map. */
  start(look: Partial<Look>): void {
    this.clear();
    const [own, other] = this.stages;
    const fighter = own.addHero(FIGHTER, undefined, look);
    if (!fighter) return;
    const target = other.addMonster(TARGET);
    loopMgr.loop(() => this.attack(fighter, target), this, ATTACK_MS);
  }
  clear(): void {
    loopMgr.clearAll(this);
    for (const stage of this.stages) stage.clear();
  }

  private attack(fighter: Role, target: Role): void {
    const skill = skillRow(ATTACK);
    const effect = skill?.effect?.[MathUtil.random(0, skill.effect.length - 1)];
    if (!effect) return;
    this.stages[0].cast(effect.value, { cfg: skill }, fighter, target);
    fighter.changeAct(String(effect.key));
  }
}
