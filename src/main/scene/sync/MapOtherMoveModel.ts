import { getTimer } from '#engine';
import { loopMgr, netSender } from '#pub';
import { isArpg } from '#core/play/currentPlay';
import { map } from '../world.ts';

const CHECK_MS = 100;
const REPORT_MS = 1000;

interface Report {
  x: number;
  y: number;
  /** Engine time of the next report. */
  next: number;
}

/** In shared scenes only the client leads the hero's companions, so it tells the server where they are. */
export class MapOtherMoveModel {
  private readonly units = new Map<number, Report>();
  /** One report a frame: the socket logs a second message of the same id as an error. */
  private sentInFrame = -1;

  registUnit(unitId: number): void {
    if (!isArpg() || this.units.has(unitId) || !map.units.getRole(unitId)) return;
    if (!this.units.size) loopMgr.loop(this.check, this, CHECK_MS);
    const report = { x: 0, y: 0, next: getTimer() };
    this.units.set(unitId, report);
    this.tell(unitId, report);
  }

  unRegistUnit(unitId: number): void {
    this.units.delete(unitId);
    if (!this.units.size) loopMgr.clear(this.check, this);
  }

  private check(): void {
    for (const [unitId, report] of this.units) this.tell(unitId, report);
  }

  /**
   * Reports a walking unit once a second on average. Reports that a standing unit doesn't need are saved for its next
   * steps.
   */
  private tell(unitId: number, report: Report): void {
    const unit = map.units.getRole(unitId);
    if (!unit) return this.unRegistUnit(unitId);
    const { x, y } = unit;
    if (getTimer() < report.next || (x === report.x && y === report.y)) return;
    if (this.sentInFrame === loopMgr.curFrame) return;
    this.sentInFrame = loopMgr.curFrame;
    Object.assign(report, { x, y, next: report.next + REPORT_MS });
    // To the end of the queue: the next frame reports another unit.
    this.units.delete(unitId);
    this.units.set(unitId, report);
    netSender.c_1091(unitId, x, y);
  }

  /** The map is cleared. */
  destroy(): void {
    this.units.clear();
    loopMgr.clear(this.check, this);
  }
}
