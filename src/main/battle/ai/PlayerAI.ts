import { getTimer } from '#engine';
import { isNoDied } from '#core/play/currentPlay';
import type { Spot } from '#scene/move/DirUtil';
import type { SkillVO } from '../skill/SkillVO.ts';
import { BaseAI } from './BaseAI.ts';

/** Percent of the hit points at which the hero recovers where nothing can kill it. */
const LOW = 30;

/** Fights for the hero, unless the player leads it. */
export class PlayerAI extends BaseAI {
  private ownEnd: Spot | null = null;

  override startAI(): void {
    if (!this.isStartAI || !this.battle || this.checkDie() || this.isLed) return;
    this.searchTarget();
    this.checkAck();
  }

  /** The player has sent the unit somewhere, and first wants it to get there. */
  protected get isLed(): boolean {
    const { role } = this;
    return !role || role.keepMove || (role.isMove && role.endPoint !== this.ownEnd);
  }

  checkDie(): boolean {
    const { role } = this;
    if (!isNoDied()) return !this.isAlive;
    if (!role) return true;
    const { curHp, maxHp } = role;
    if (maxHp > 0 && Math.floor((curHp / maxHp) * 100) <= LOW) {
      if (role.isDead) role.relive();
      role.setHp(maxHp);
    }
    return false;
  }

  searchTarget(): void {
    if (!this.target?.isAlive) this.targetId = this.battle?.findEnemy(this)?.onlyId ?? null;
  }
  checkAck(): void {
    const { role, target } = this;
    if (role && target && getTimer() >= role.nextAtkTm) this.attack(target);
  }

  override followEnemy(target: BaseAI, skill: SkillVO): void {
    super.followEnemy(target, skill);
    this.noteWay();
  }
  /** Notes that the AI has chosen the present way, and not the player. */
  protected noteWay(): void {
    this.ownEnd = this.role?.endPoint ?? null;
  }
  override resetData(): void {
    super.resetData();
    this.ownEnd = null;
  }
}
