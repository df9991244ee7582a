import { Container, Shape, Tween } from '#engine';
import { objPool } from '#pub';
import { areaOf } from '../EffectUtil.ts';
import type { SkillOfEffect } from '../PlayParams.ts';

export const AreaShape = { circle: 1, sector: 2, line: 3, square: 4, ellipse: 5 } as const;

/** The colours of an area and its edge, and how wide that is. */
export interface AreaStyle {
  readonly color: number;
  readonly rim: number;
  readonly width: number;
}
const WARNING: AreaStyle = { color: 0xe8322a, rim: 0xffb03a, width: 4 };
const FADE = 120;

const RAD = Math.PI / 180;
const round = (radiusX: number, radiusY: number, from = 0, to = 360): number[] => {
  const points: number[] = [];
  const steps = Math.max(8, Math.ceil((to - from) / 7.5));
  for (let i = 0; i <= steps; i++) {
    const angle = (from + ((to - from) * i) / steps) * RAD;
    points.push(radiusX * Math.cos(angle), radiusY * Math.sin(angle));
  }
  return points;
};

/** Draws an area around the origin, for a caster who looks to the right. */
export function drawArea(
  pen: Shape,
  rim: Shape | null,
  [shape, first = 0, second = 0]: readonly number[],
  style = WARNING,
): void {
  const { color, width } = style;
  if (shape === AreaShape.sector) {
    pen.fillPie(0, 0, second, -first / 2, first / 2, color, 1);
    rim?.line([0, 0, ...round(second, second, -first / 2, first / 2), 0, 0], width, style.rim);
  } else if (shape === AreaShape.line || shape === AreaShape.square) {
    // A line begins at its caster, a square lies around its point.
    const left = shape === AreaShape.line ? 0 : -first / 2;
    const [right, half] = [left + first, second / 2];
    pen.fillRect(left, -half, first, second, color);
    rim?.line([left, -half, right, -half, right, half, left, half, left, -half], width, style.rim);
  } else {
    const radiusY = shape === AreaShape.ellipse && second ? second : first;
    pen.fillEllipse(0, 0, first, radiusY, color);
    rim?.line(round(first, radiusY), width, style.rim);
  }
}

/** The area on the ground that a skill will hit; it fills until the skill lands. */
export class WarnSkillShape extends Container {
  boosId = 0;
  waveId = 0;
  private readonly ground = this.addChild(new Shape());
  private readonly filling = this.addChild(new Shape());
  private readonly rim = this.addChild(new Shape());

  static getShape(): WarnSkillShape {
    return objPool.pop<WarnSkillShape>(WarnSkillShape);
  }

  /** Shows the area of a skill for a number of milliseconds. */
  setData(skill: SkillOfEffect | null | undefined, time: number): void {
    const { ground, filling, rim } = this;
    const area = areaOf(skill);
    for (const shape of [ground, filling, rim]) shape.clear();
    drawArea(ground, rim, area);
    drawArea(filling, null, area);
    ground.alpha = 0.22;
    filling.alpha = 0.4;
    filling.scale = 0;
    this.alpha = 0;
    Tween.get<WarnSkillShape>(this).to({ alpha: 1 }, FADE);
    Tween.get(filling).to({ scale: 1 }, time);
  }

  dispose(): void {
    Tween.removeTweens(this);
    Tween.removeTweens(this.filling);
    this.removeSelf();
    this.boosId = this.waveId = this.rotation = 0;
    objPool.push(this);
  }
}
