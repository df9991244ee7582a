/*
 * Keeps the part's display hidden and stopped for a while, then aims it along the line from the
 * caster's feet to the target's and tweens length and angle until the end. The aim is taken only
 * in `strike`, so it uses the places of that moment.
 */
import { Tween } from '#engine';
import { fightLoopMgr, MovieClip } from '#pub';
import { DirUtil } from '#scene/move/DirUtil';
import { BaseEffectPlug } from '../BaseEffectPlug.ts';
import { EffectPlay } from '../EffectPlay.ts';
import { feetIn } from '../placing.ts';

/** Milliseconds until the strike is seen. */
const WAIT = 700;
/** Milliseconds that the strike sweeps on. */
const SWEEP = 660;
const TILT = 5;
const TURN = 10;
const LENGTH = { first: 0.7, last: 1.3 };

const wrap = (degrees: number): number => {
  const rest = degrees % 360;
  // 185 becomes -175.
  return rest > 180 ? rest - 360 : rest < -180 ? rest + 360 : rest;
};

/** A strike that comes late, points at the target, and grows longer while it sweeps on. */
export class EffectPlayToTargetPosScaleMove extends BaseEffectPlug {
  override onStart(): void {
    const { _display } = this;
    _display.visible = false;
    if (_display instanceof MovieClip) _display.stop(0);
    fightLoopMgr.once(this.strike, this, WAIT);
  }

  private strike(): void {
    const { owner, target, _display, _data } = this;
    const { parent } = _display;
    // Each of the three may have gone during the wait.
    if (!owner || !target || !parent) return this.toEnd();
    _display.visible = true;
    if (_display instanceof MovieClip) _display.play(_display.url, _data.disInfo.loop);
    const from = feetIn(parent, owner);
    const to = feetIn(parent, target);
    // The sweep runs from 5 degrees before the line to 5 past it, mirrored for a target on the
    // right: a line at -45 gives -40 to -50.
    const side = from.x > to.x ? 1 : -1;
    const start = wrap(DirUtil.getAngle(from, to) - TILT * side);
    _display.scaleX = LENGTH.first;
    _display.rotation = start;
    // The end is not wrapped: 175 goes on to 185, and not the long way round.
    Tween.getInfight(_display).to({ scaleX: LENGTH.last, rotation: start + TURN * side }, SWEEP);
    fightLoopMgr.once(this.toEnd, this, SWEEP);
  }
}
EffectPlay.registerPlug(7, EffectPlayToTargetPosScaleMove);
