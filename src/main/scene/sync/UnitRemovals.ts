import { loopMgr } from '#pub';
import { Player } from '../unit/Player.ts';
import { Role } from '../unit/Role.ts';
import { map, myPlayer } from '../world.ts';

/** Takes units off the map that the server has let go, some of them later. */
export class UnitRemovals {
  /** Each waiting removal is the owner of its timer. */
  private readonly waiting = new Map<number, object>();

  /** Removes a unit after `ms` milliseconds. A later call for the same unit replaces this one. */
  after(unitId: number, ms: number): void {
    this.cancel(unitId);
    const timer = {};
    this.waiting.set(unitId, timer);
    loopMgr.once(() => this.now(unitId), timer, ms);
  }

  /** Cancels the removal of a unit, as when it comes back under its old id. */
  cancel(unitId: number): void {
    const timer = this.waiting.get(unitId);
    if (timer) loopMgr.clearAll(timer);
    this.waiting.delete(unitId);
  }

  now(unitId: number): void {
    this.cancel(unitId);
    const unit = map.units.getRole(unitId);
    // The hero is there for the whole game, and its companions come along to the next place.
    if (!unit || unit === myPlayer) return;
    if (unit instanceof Role && map.units.isOwn(unit)) return map.units.removeRole(unit);
    if (unit instanceof Player) this.dropCompanions(unit);
    unit.destroy();
  }

  /** Companions leave with their owner: the server only names him. */
  private dropCompanions(owner: Player): void {
    for (const other of map.units.getAllMapObject()) {
      if (other instanceof Role && 'master' in other && other.master === owner) this.now(other.onlyId!);
    }
  }

  destroy(): void {
    for (const unitId of this.waiting.keys()) this.cancel(unitId);
  }
}
