/*
 * Shows a skill's area on the ground for a second. The mark comes from a pool, is drawn and
 * placed, and a timer then hands it back, so each use has to overwrite what the last one left.
 */
import { Container, Shape } from '#engine';
import { loopMgr, objPool } from '#pub';
import { areaOf } from '#scene/effect/EffectUtil';
import { drawArea } from '#scene/effect/warn/WarnSkillShape';
import { DirUtil, type Facing } from '#scene/move/DirUtil';
import { map } from '#scene/world';
import type { FightSkillRow } from './rows.ts';
import { SkillShape } from './SkillVO.ts';

const SHOWN = 1000;
const RIM = 2;
const AROUND_TARGET = 2;
const DRAWN: readonly number[] = [SkillShape.circle, SkillShape.sector, SkillShape.line];

/** Scatters the ids of skills, so that neighbours differ in colour. */
function colorOf(skillId: number): number {
  const times = (value: number, factor: number, base: number): number =>
    (base + Math.imul(value, factor)) | 0;
  // The arithmetic wraps at 32 bits and nothing is random, so an id keeps its colour from cast to
  // cast.
  const first = times(~Math.imul(skillId, skillId), 12_233_445, 0xff0000) & 0xff0000;
  const second = (times(first, 3_456_778, 0xff00) >> 12) & 0xff00ff;
  return (times(second, 12_233_445, 0xff0000) >> 8) & 0xffffff;
}

/** An area as it lies on the ground, seen aslant. */
class AreaMark extends Container {
  /**
   * The turn sits inside the flattened container, so an area is rotated first and then halved in
   * height: a line of 100 is 100 long sideways but 50 downwards.
   */
  private readonly turned = this.addChild(new Container());
  private readonly fill = this.turned.addChild(new Shape());
  private readonly rim = this.turned.addChild(new Shape());

  constructor() {
    super();
    this.scaleY = 0.5;
    this.fill.alpha = 0.5;
  }

  draw(area: readonly number[], color: number, degrees: number): void {
    this.turned.rotation = degrees;
    // The rim has the complement of the fill: 0xff0000 gets 0x00ffff.
    const style = { color, rim: ~color & 0xffffff, width: RIM };
    drawArea(this.fill.clear(), this.rim.clear(), area, style);
  }
  dispose(): void {
    // It leaves the scene before it enters the pool, else a mark still on display could be handed
    // out again.
    this.removeSelf();
    objPool.push(this);
  }
}

/** For testers: the ground shows for a moment whom a skill can hit. */
export class SkillDebug {
  /** Every cast on the field is shown. */
  static isOn = false;

  static debug(row: FightSkillRow | undefined, caster: Facing, target: Facing): void {
    const area = areaOf(row);
    if (!row || !DRAWN.includes(area[0]!)) return;
    const mark = objPool.pop<AreaMark>(AreaMark);
    mark.draw(area, colorOf(row.id), DirUtil.getDegrees(caster.curDir));
    const { x, y } = row.aoeCenter === AROUND_TARGET ? target : caster;
    Object.assign(mark, { x, y });
    map.scene.downEffScene.addChild(mark);
    loopMgr.once(mark.dispose, mark, SHOWN);
  }
}
