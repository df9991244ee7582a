import type { Texture } from '#engine';
import { loopMgr, objPool } from '#pub';
import { skillFacts } from '#common/tips/skill/skillFacts';
import type { Spot } from '#scene/move/DirUtil';
import { map } from '#scene/world';
import { areaOf } from '../EffectUtil.ts';
import type { SkillOfEffect } from '../PlayParams.ts';
import { ShakeMgr } from '../shake/ShakeMgr.ts';
import { WarnSkillBmp } from './WarnSkillBmp.ts';
import { AreaShape, WarnSkillShape } from './WarnSkillShape.ts';

/** A skill that a boss is about to cast. */
export interface WarnInfo {
  readonly skill: number;
  /** Milliseconds until the skill hits. */
  readonly time: number;
  readonly positions: readonly Spot[];
  /** The id of the boss's unit. */
  readonly id?: number;
  /** The direction in which the boss will strike, in degrees. */
  readonly angle?: number;
}

const RUMBLE = 3;
const JOLTS = 20;
/** The ground stops shaking this long before the skill lands. */
const STILL_MS = 1000;

const skillOf = ({ skill }: WarnInfo): SkillOfEffect | undefined => skillFacts.row(skill, 1);

/** Marks on the ground where the skills of bosses will land. */
export class WarnSkills {
  private _warnBmps: WarnSkillBmp[] = [];
  private _waveId = 0;
  private readonly _bossWarnSkillDic = new Map<number, WarnSkillShape[]>();

  /** Marks circles with a picture, and lets the scene rumble. */
  setWarnSkills(source: string | Texture, info: WarnInfo): void {
    this.clearAll();
    const { time, positions } = info;
    if (!(time > 0)) return;
    const skill = skillOf(info);
    for (const { x, y } of positions) {
      const mark = objPool.pop<WarnSkillBmp>(WarnSkillBmp);
      mark.skill = skill ?? null;
      mark.source = source;
      mark.x = x;
      mark.y = y;
      this._warnBmps.push(map.scene.downEffScene.addChild(mark));
    }
    ShakeMgr.shakeScene(RUMBLE, Math.max(0, time - STILL_MS), JOLTS, true);
    loopMgr.once(this.clearAll, this, time);
  }

  /** Marks the skill's area at each point. Each call is a wave, which ends by itself. */
  drawWarnSkill(info: WarnInfo): void {
    this.clearAll();
    const waveId = ++this._waveId;
    const { time, positions, id = 0, angle = 0 } = info;
    if (!(time > 0)) return;
    const skill = skillOf(info);
    const shape = areaOf(skill)[0];
    const isRound = shape === AreaShape.circle || shape === AreaShape.ellipse;
    const shapes = positions.map(({ x, y }) => {
      const mark = WarnSkillShape.getShape();
      mark.setData(skill, time);
      Object.assign(mark, { boosId: id, waveId, rotation: isRound ? 0 : angle, x, y });
      return map.scene.downEffScene.addChild(mark);
    });
    this._bossWarnSkillDic.set(id, [...(this._bossWarnSkillDic.get(id) ?? []), ...shapes]);
    loopMgr.once(this.handleRemoveOneWave, this, time, false, id, waveId);
  }

  handleRemoveOneWave(bossId: number, waveId: number): void {
    const shapes = this._bossWarnSkillDic.get(bossId) ?? [];
    const rest = shapes.filter((shape) => shape.waveId !== waveId);
    for (const shape of shapes) if (shape.waveId === waveId) shape.dispose();
    if (rest.length) this._bossWarnSkillDic.set(bossId, rest);
    else this._bossWarnSkillDic.delete(bossId);
  }

  /** The boss has died or left. */
  removeDrawSkill(bossId: number): void {
    for (const shape of this._bossWarnSkillDic.get(bossId) ?? []) shape.dispose();
    this._bossWarnSkillDic.delete(bossId);
  }

  /** Takes the pictures away. */
  clearAll(): void {
    loopMgr.clear(this.clearAll, this);
    for (const mark of this._warnBmps) mark.dispose();
    this._warnBmps = [];
  }

  /** Takes everything away at once. */
  destroy(): void {
    this.clearAll();
    for (const bossId of this._bossWarnSkillDic.keys()) this.removeDrawSkill(bossId);
    loopMgr.clearAll(this);
  }
}

export const warnSkills = new WarnSkills();
