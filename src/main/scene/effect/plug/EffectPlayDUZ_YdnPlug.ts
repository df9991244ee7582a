/*
 * Draws a target to a goddess and ends when the time of the pull is over. Place and time come from
 * the server's list, matched by the target's `onlyId`, or else, where the server does not lead,
 * from a search for walkable ground beside the caster. The goddess stops following the hero at the
 * start and is let go in `dispose`.
 */
import { fightLoopMgr } from '#pub';
import { svrTmModel } from '#core/time/SvrTmModel';
import { MapVO, NODE } from '#scene/map/MapVO';
import { DirUtil, type Spot } from '#scene/move/DirUtil';
import type { Role } from '#scene/unit/Role';
import { BaseEffectPlug } from '../BaseEffectPlug.ts';
import { EffectPlay } from '../EffectPlay.ts';
import { type PlayParams, type Pull, PUSH_TIME } from '../PlayParams.ts';

const RINGS = [NODE, 2 * NODE];
/** Degrees away from the line to the target, the nearest places first. */
const SIDES = [0, -45, 45, -90, 90, -135, 135];
/** Milliseconds that the pulled target takes for a pixel. */
const PACE = 3;

function timeOf({ endTime }: Pull): number {
  // An end already past gives the least time. One too far ahead gives `instead`, not `most`.
  const time = Math.max(PUSH_TIME.least, endTime - svrTmModel.serverTime);
  return time > PUSH_TIME.most ? PUSH_TIME.instead : time;
}

/** A goddess pulls her target to herself. */
export class EffectPlayDUZ_YdnPlug extends BaseEffectPlug {
  private pulls: readonly Pull[] = [];

  protected override prepare(params: PlayParams | null): void {
    const given = params?.param;
    if (Array.isArray(given)) this.pulls = given as readonly Pull[];
    else if (this.isLedByServer) console.error('ydn param error ');
  }

  override onStart(): void {
    const { owner, target } = this;
    this._display.visible = false;
    if (!owner || !target) return this.toEnd();
    if (owner.isGoddess) owner.stopfollow = true;
    const pull = this.pulls.find((each) => each.target === target.onlyId);
    // A pull led by the server without an entry for this target has no place, and ends at once.
    const point = pull?.targetPos ?? (this.isLedByServer ? null : this.placeBeside(owner, target));
    if (!point) return this.toEnd();
    const time = pull ? timeOf(pull) : Math.round(PACE * DirUtil.getDistance(target, point));
    target.chargeMove(point, time);
    fightLoopMgr.once(this.toEnd, this, time);
  }

  private placeBeside(owner: Role, target: Role): Spot {
    const angle = DirUtil.getAngle(owner, target);
    const place = (turn: number, away: number): Spot =>
      DirUtil.getPointByAngel(owner.x, owner.y, angle + turn, away);
    // All places of the near ring come before those of the far one, so distance counts more than
    // direction.
    const places = RINGS.flatMap((away) => SIDES.map((turn) => place(turn, away)));
    // If none is walkable, the target lands one `NODE` away on the straight line.
    return places.find(({ x, y }) => MapVO.getNodeByPoint(x, y)?.walkAble) ?? place(0, NODE);
  }

  override dispose(): void {
    if (this.owner?.isGoddess) this.owner.stopfollow = false;
    this.pulls = [];
    super.dispose();
  }
}
EffectPlay.registerPlug(13, EffectPlayDUZ_YdnPlug);
