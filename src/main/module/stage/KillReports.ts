import { getTimer } from '#engine';
import { ClientLog, loopMgr, netSender } from '#pub';
import type { FightHit } from '#protocol/scene';
import { config } from '#core/tables/config';
import { userModel } from '#core/player/UserModel';
import type { Role } from '#scene/unit/Role';
import { RoleType } from '#scene/unit/RoleInfo';
import { map } from '#scene/world';
import { Play } from '#core/play/playTypes';

const WINDOW_MS = 5000;
/** More kills than this within `WINDOW_MS` can only be a fault of the client. */
const TOO_MANY = 200;

/** Reports kills on the stage's field to the server, because the client works out that fight by itself. */
export class KillReports {
  /** Kills since the present window of `WINDOW_MS` began. Too many of them are reported as an error. */
  private count = 0;
  private since: number | null = null;
  /** Kills that are still to be reported: their number by monster, the oldest first. */
  private readonly waiting = new Map<number, number>();
  private sentInFrame = -1;

  /** Counts the monsters that an action will kill. Call this before the hits change their life. */
  add(attacker: Role | undefined, hits: readonly FightHit[]): void {
    if (userModel.playsType !== Play.stage || attacker?.roleType === RoleType.robot) return;
    const fallen = new Map<number, number>();
    for (const { target, hurt } of hits) {
      const unit = map.units.getRole(target);
      if (!unit?.isMonster || unit.curHp + hurt > 0) continue;
      const { id } = unit.roleInfo.basicInfo;
      if (config.monster?.get(id)) fallen.set(id, (fallen.get(id) ?? 0) + 1);
    }
    this.checkWindow(hits);
    for (const [id, count] of [...fallen].sort(([a], [b]) => a - b)) {
      this.count++;
      this.waiting.set(id, (this.waiting.get(id) ?? 0) + count);
    }
    this.sendNext();
  }

  /** One report a frame: the socket logs a second message of the same id as an error. */
  private sendNext(): void {
    const [next] = this.waiting;
    if (next && this.sentInFrame !== loopMgr.curFrame) {
      this.sentInFrame = loopMgr.curFrame;
      this.waiting.delete(next[0]);
      netSender.c_1203(...next);
    }
    if (this.waiting.size) loopMgr.doNextFrame(this.sendNext, this);
  }

  private checkWindow(hits: readonly FightHit[]): void {
    const now = getTimer();
    if (this.since !== null && now - this.since < WINDOW_MS) return;
    if (this.count >= TOO_MANY) {
      const text = hits.map((hit) => JSON.stringify(hit)).join('');
      ClientLog.sendError(`killMonster send more than 300${text}`);
    }
    this.since = now;
    this.count = 0;
  }
}
