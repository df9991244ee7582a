import { loopMgr, observer } from '#pub';
import type { FightBuff } from '#protocol/scene';
import { svrTmModel } from '#core/time/SvrTmModel';
import { map } from '#scene/world';
import { BuffType } from '../passive/types.ts';
import { getBuffCFG } from '../skill/rows.ts';
import { BUFF_ADDED, BUFF_REMOVED } from '../events.ts';

/** A buff on a unit; a shield also has what it can still absorb. */
export interface RoundBuff extends FightBuff {
  total?: number;
  /** What the shield can still take from hits that the client works out. `total` follows as they are shown. */
  left?: number;
}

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
    const row = getBuffCFG(buff.buffId);
    const isShield = row?.buffType === BuffType.absorb;
    const old = own.get(buff.buffId);
    const added: RoundBuff = isShield ? { total: buff.value, left: buff.value, ...buff } : { ...buff };
    own.set(buff.buffId, added);
    if (old) loopMgr.clearAll(old);
    if (buff.endTime) {
      const left = Math.max(0, buff.endTime - svrTmModel.serverTime);
      loopMgr.once(() => this.remove(targetId, buff.buffId), added, left);
    }
    if (row?.showId) map.units.getRole(targetId)?.buff?.addShow(row.showId, row.showLayer);
    if (old?.endTime !== buff.endTime) observer.post(BUFF_ADDED, added);
  }
  remove(targetId: number, buffId: number): void {
    const own = this.table.get(targetId);
    const buff = own?.get(buffId);
    if (!own || !buff) return;
    own.delete(buffId);
    if (!own.size) this.table.delete(targetId);
    loopMgr.clearAll(buff);
    const showId = getBuffCFG(buffId)?.showId;
    // Several buffs may look the same.
    if (showId && ![...own.keys()].some((id) => getBuffCFG(id)?.showId === showId)) {
      map.units.getRole(targetId)?.buff?.removeShow(showId);
    }
    observer.post(BUFF_REMOVED, buff);
  }

  /** The running buffs of a unit, in the order in which they came. */
  get(targetId: number): RoundBuff[] {
    return [...(this.table.get(targetId)?.values() ?? [])];
  }
  getSpecialBuffs(targetId: number): RoundBuff[] {
    return this.get(targetId).filter(({ total }) => total !== undefined);
  }

  /** Takes damage out of the unit's first shield, and returns how much of it that spares the unit. */
  spare(targetId: number, damage: number): number {
    const [shield] = this.getSpecialBuffs(targetId);
    const spared = Math.min(shield?.left ?? 0, damage);
    if (spared) shield!.left! -= spared;
    return spared;
  }
  /** The number to show for a change of hit points: what the first shield absorbs, else the change itself. */
  absorb(targetId: number, value: number): Absorbed {
    const shield = value < 0 ? this.getSpecialBuffs(targetId)[0] : undefined;
    if (!shield) return { value, absorbed: false };
    const taken = Math.min(shield.total!, -value);
    shield.total! -= taken;
    if (shield.total! <= 0) this.remove(targetId, shield.buffId);
    return taken > 0 ? { value: taken, absorbed: true } : { value, absorbed: false };
  }

  destroy(): void {
    for (const [targetId, own] of this.table) for (const buffId of own.keys()) this.remove(targetId, buffId);
  }
}
