import type { DieDetail } from '#common/battle/killLog';
import type { Role } from '#scene/unit/Role';
import { masterOf } from '../rules.ts';

/** Who has hurt the hero since it last had all its hit points. Damage by companions counts for their masters. */
export class DeathLog {
  private readonly hurts = new Map<number, { name: string; hurt: number }>();
  private lastId = 0;
  /** The next blow belongs to another fight. */
  private isClosed = false;

  /** Notes a hit on the hero. Call this before the hit points change. */
  note(caster: Role, hero: Role, damage: number, remain: number): void {
    if (this.isClosed || hero.curHp >= hero.maxHp) this.hurts.clear();
    const { onlyId, roleInfo } = masterOf(caster) ?? caster;
    if (onlyId === null) return;
    this.hurts.set(onlyId, { name: roleInfo.name, hurt: (this.hurts.get(onlyId)?.hurt ?? 0) + damage });
    this.lastId = onlyId;
    this.isClosed = remain <= 0;
  }
  /** The fight is over; the log can be read until the next hit. */
  close(): void {
    this.isClosed = true;
  }

  /** The most damage first. */
  get details(): DieDetail[] {
    const rows = [...this.hurts].map(([id, sum]) => ({ id, ...sum, kill: Number(id === this.lastId) }));
    return rows.sort((a, b) => b.hurt - a.hurt);
  }
}
