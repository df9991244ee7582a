import { fightLoopMgr } from '#pub';
import { svrTmModel } from '#core/time/SvrTmModel';
import type { Role } from '#scene/unit/Role';
import { RoleType } from '#scene/unit/RoleInfo';
import { map } from '#scene/world';
import { HurtType } from '../hurt.ts';
import { round } from '../round/RoundPlayer.ts';
import type { BuffRow } from '../skill/rows.ts';
import { buffValue } from './buffValue.ts';
import { BuffType } from './types.ts';

/** Buffs whose effect is seen as a hit, and the kind of its number. */
const HITS: Readonly<Record<number, number>> = {
  [BuffType.hurt]: HurtType.hurt,
  [BuffType.cure]: HurtType.cure,
  [BuffType.rebound]: HurtType.rebound,
  [BuffType.damage]: HurtType.bonus,
  [BuffType.guard]: HurtType.guard,
  [BuffType.restore]: HurtType.cure,
  [BuffType.currentHp]: HurtType.hurt,
  [BuffType.maxHp]: HurtType.hurt,
  [BuffType.lostHp]: HurtType.cure,
};
/** Buffs that work again and again while they last; all others work once, when they are put on a unit. */
const REPEATING: readonly number[] = [BuffType.hurt, BuffType.cure, BuffType.restore];
const REPEAT_MS = 1000;
const USUAL_TIME = 3000;
const MOST_STACKS = 99;

/** The hero and those who go with it. */
export const OWN: readonly number[] = [RoleType.hero, RoleType.goddess, RoleType.pet];

/** One buff of one unit on another one, while it works. */
export class BuffTrigger {
  private _endTm = 0;
  private _count = 1;

  constructor(
    private _actorId: number,
    private readonly _targetId: number,
    private readonly _buffCfg: BuffRow,
    private readonly ended: () => void,
  ) {}

  get id(): number {
    return this._buffCfg.buffId ?? this._buffCfg.id;
  }
  get count(): number {
    return this._count;
  }
  private get lasts(): number {
    return this._buffCfg.time ?? USUAL_TIME;
  }

  private get isRepeating(): boolean {
    return REPEATING.includes(this._buffCfg.buffType ?? 0);
  }

  startPlayBuff(): void {
    this.setEnd();
    if (this.isRepeating) fightLoopMgr.loop(this.starTrigger, this, REPEAT_MS);
    this.starTrigger();
  }
  private setEnd(): void {
    this._endTm = svrTmModel.serverTime + this.lasts;
    fightLoopMgr.once(this.end, this, this.lasts);
  }
  /** The unit gets the same buff again, perhaps from another one. A repeating buff becomes stronger. */
  updateBuffCountInfo(actorId: number): void {
    this._actorId = actorId;
    this.setEnd();
    if (!this.isRepeating) return this.starTrigger();
    this._count = Math.min(MOST_STACKS, this._count + 1);
    const listed = round.buff.get(this._targetId).find(({ buffId }) => buffId === this.id);
    if (listed) round.buff.add(this._targetId, { ...listed, endTime: this._endTm });
  }
  end(): void {
    fightLoopMgr.clearAll(this);
    round.buff.remove(this._targetId, this.id);
    this.ended();
  }

  /** Applies the effect of the buff once. */
  starTrigger(): void {
    const actor = map.units.getRole(this._actorId);
    const target = map.units.getRole(this._targetId);
    if (!actor?.roleInfo || !target?.roleInfo || actor.isDead || target.isDead) return;
    const type = this._buffCfg.buffType ?? 0;
    const value = this.getHurtBuffValue(actor, target);
    const kind = HITS[type];
    const [dealer, struck] = type === BuffType.rebound ? [target, actor] : [actor, target];
    // A rebound never hits the hero's side.
    if (value && kind !== undefined && (type !== BuffType.rebound || !OWN.includes(actor.roleType))) {
      this.play(dealer, struck, kind, value);
    }
    const absorbs = type === BuffType.absorb;
    round.buff.add(this._targetId, {
      actor: this._actorId,
      buffId: this.id,
      target: this._targetId,
      endTime: this._endTm,
      value: absorbs ? value : 0,
    });
  }
  getHurtBuffValue(actor: Role, target: Role): number {
    return buffValue(actor, target, this._buffCfg) * this._count;
  }

  private play(actor: Role, struck: Role, type: number, hurt: number): void {
    const remain = Math.min(struck.maxHp, Math.max(0, struck.curHp + hurt));
    const hit = { target: struck.onlyId!, type, hurt, attributeHurt: 0, remain, state: 0 };
    const cast = {
      actor: actor.onlyId!,
      type: 0,
      skill: this.id,
      skillLevel: 0,
      passive: 0,
      passiveLevel: 0,
    };
    round.playBuffRound({ ...cast, skillInfo: [hit] });
  }
}
