import type { FightBuff } from '#protocol/scene';
import { svrTmModel } from '#core/time/SvrTmModel';
import { getBuffCFG } from '../skill/rows.ts';

/** A buff on a unit; a shield also has what it can still absorb. */
export interface RoundBuff extends FightBuff {
  total?: number;
}
/** Buffs that absorb damage. */
const ABSORB = 8;

export interface Absorbed {
  /** Damage below 0, or what a shield took, above 0. */
  readonly value: number;
  readonly absorbed: boolean;
}

/** The buffs on all units, by the units' ids. */
export class RoundBuffs {
  private readonly table = new Map<number, Map<number, RoundBuff>>();

  add(targetId: number, buff: RoundBuff): void {
    const own = this.table.get(targetId) ?? new Map<number, RoundBuff>();
    this.table.set(targetId, own);
    const isShield = getBuffCFG(buff.buffId)?.buffType === ABSORB;
    own.set(buff.buffId, isShield ? { total: buff.value, ...buff } : buff);
  }
  remove(targetId: number, buffId: number): void {
    this.table.get(targetId)?.delete(buffId);
  }

  /** Those that still run, in the order in which they came. */
  get(targetId: number): RoundBuff[] {
    const own = this.table.get(targetId);
    if (!own) return [];
    const now = svrTmModel.serverTime;
    for (const [id, { endTime }] of own) if (endTime && endTime <= now) own.delete(id);
    return [...own.values()];
  }
  getSpecialBuffs(targetId: number): RoundBuff[] {
    return this.get(targetId).filter(({ total }) => total !== undefined);
  }

  /** What is seen of a change of hit points: the first shield takes what it can, and the rest isn't shown. */
  absorb(targetId: number, value: number): Absorbed {
    const shield = value < 0 ? this.getSpecialBuffs(targetId)[0] : undefined;
    if (!shield) return { value, absorbed: false };
    const taken = Math.min(shield.total!, -value);
    shield.total! -= taken;
    if (shield.total! <= 0) this.remove(targetId, shield.buffId);
    return taken > 0 ? { value: taken, absorbed: true } : { value, absorbed: false };
  }

  destroy(): void {
    this.table.clear();
  }
}
