/*
 * Adds one skirt to the parts of a figure. It samples the hem and waist as rings around the body,
 * projects them, and keeps the hem points that face the viewer as the lower edge. Outline, fold
 * wedges and border are all built from these points, and the wedges use the same hem function as
 * the edge.
 */
import { Path2D } from '@napi-rs/canvas';
import type { Context, Tones } from '#art/kit/cel';
import { alpha } from '#art/kit/colour';
import { DEG, lerp } from '#art/kit/curve';
import type { Skirt } from './look.ts';
import { clothTones, onTrunk, type Sketch } from './sketch.ts';
import { add, type Place, type Vec } from './space.ts';

const STEPS = 48;
/**
 * Lies between the belt's two rings, at 3.2 and 6.2, so the belt straddles the upper edge of the
 * skirt.
 */
const BELT = 4.5;

/** A ring of cloth. Its folds have fixed places on it, so they turn with the figure. */
export function addSkirt(sketch: Sketch, skirt: Skirt, layer: number): void {
  const { parts, bones, look, time, sway } = sketch;
  const { length, width, folds, depth } = skirt;
  // The hem hangs straight down from the hips, even if the trunk leans, and trails backwards with
  // the sway.
  const centre = add(bones.hips, [0, -length, -sway * 1.4]);
  const ownTurn = bones.pose.twist * DEG * 0.3;
  // The knees push the cloth out at the front and at the back.
  const knees = bones.legs.map((leg) => leg.kneeAt[2] - bones.hips[2]);
  const reach = Math.min(1, length / 14);
  // A knee 10 units forward gives 12.5, which exceeds the 11.48 of a skirt 14 wide and pushes the
  // cloth out. At length 7 `reach` halves this to 6.25, so the resting width wins.
  const front = Math.max(width * 0.82, (Math.max(...knees) * 0.8 + 4.5) * reach);
  const rear = Math.max(width * 0.82, (-Math.min(...knees) * 0.8 + 4.5) * reach);
  // Angle 0 points forward. `folds` must be a whole number, or the ring would not close. The
  // ripple completes one cycle while `time` runs from 0 to 1, so the animation loops without a
  // jump.
  const hem = (angle: number): Vec => {
    const [forward, side] = [Math.cos(angle), Math.sin(angle)];
    const fold = Math.cos(angle * folds) * 0.5 + 0.5;
    const out = 0.94 + 0.08 * fold;
    return [
      centre[0] + side * width * out,
      centre[1] + fold * depth + Math.sin(angle * 2 + time * Math.PI * 2) * 0.35,
      centre[2] + forward * (forward > 0 ? front : rear) * out,
    ];
  };
  const waist = (angle: number) =>
    bones.project(add(onTrunk(bones, BELT), [Math.sin(angle) * 7, 0, Math.cos(angle) * 5.8]));
  // Depth is compared at height 0, because projection mixes height into z and the drop of the hem
  // would distort the result.
  const level = bones.project([centre[0], 0, centre[2]]).z;
  const nearness = ([x, , z]: Vec) => bones.project([x, 0, z]).z - level;

  const ring = Array.from({ length: STEPS }, (_, i) => {
    const angle = (i / STEPS) * Math.PI * 2 + ownTurn;
    const at = hem(angle);
    return { hem: bones.project(at), waist: waist(angle), near: nearness(at) };
  });
  // The small tolerance keeps points just behind the sides, so the edge reaches its full width.
  const seen = ring.filter((p) => p.near > -0.5).map((p) => p.hem);
  // The outline takes the first and last points as the left and right ends, so this order is
  // required.
  seen.sort((a, b) => a.x - b.x);
  const tops = ring.map((p) => p.waist).sort((a, b) => a.x - b.x);
  const cloth = clothTones(look, skirt.cloth);
  const wedges = new Path2D();
  for (let i = 0; i < folds; i++) {
    const angle = ((i + 0.5) / folds) * Math.PI * 2 + ownTurn;
    const at = hem(angle);
    if (nearness(at) < 0) continue;
    const [foot, top] = [bones.project(at), waist(angle)];
    wedges.moveTo(foot.x - 1.5, foot.y + 1);
    wedges.lineTo(lerp(top.x, foot.x, 0.25), lerp(top.y, foot.y, 0.25));
    wedges.lineTo(foot.x + 1.3, foot.y + 1);
    wedges.closePath();
  }
  parts.add(outlineOf(seen, tops), cloth, {
    z: 31 + layer * 0.2,
    shade: 2.2,
    rim: 0.8,
    over(ctx) {
      ctx.fillStyle = alpha(cloth.deep, 0.5);
      ctx.fill(wedges);
      if (skirt.trim) drawBorder(ctx, seen, clothTones(look, skirt.trim), skirt.trimWidth);
    },
  });
}

/** The outline of a skirt: down from the waist to the ends of the hem, which stand out slightly, and along the hem. */
function outlineOf(hem: readonly Place[], waist: readonly Place[]): Path2D {
  const [topLeft, topRight] = [waist[0]!, waist.at(-1)!];
  const [left, right] = [hem[0]!, hem.at(-1)!];
  // The sides bow outwards by 4.8% of their height, about 1 unit for 20.
  const bulge = (a: number, b: number) => Math.abs(a - b) * 0.048;
  const path = new Path2D();
  path.moveTo(topLeft.x, topLeft.y);
  path.quadraticCurveTo(
    lerp(topLeft.x, left.x, 0.5) - bulge(left.y, topLeft.y),
    lerp(topLeft.y, left.y, 0.5),
    left.x,
    left.y,
  );
  for (const point of hem) path.lineTo(point.x, point.y);
  path.quadraticCurveTo(
    lerp(topRight.x, right.x, 0.5) + bulge(right.y, topRight.y),
    lerp(topRight.y, right.y, 0.5),
    topRight.x,
    topRight.y,
  );
  path.quadraticCurveTo((topLeft.x + topRight.x) / 2, topLeft.y + 2.2, topLeft.x, topLeft.y);
  path.closePath();
  return path;
}

function drawBorder(ctx: Context, hem: readonly Place[], trim: Tones, width = 2.6): void {
  const border = new Path2D();
  hem.forEach((p, i) => (i ? border.lineTo(p.x, p.y - 0.6) : border.moveTo(p.x, p.y - 0.6)));
  ctx.strokeStyle = trim.base;
  ctx.lineWidth = width;
  ctx.stroke(border);
  ctx.strokeStyle = alpha(trim.line, 0.5);
  ctx.lineWidth = 0.5;
  // Moves the thin line near the upper edge of the border. The shift is not undone here, so this
  // must stay the last drawing step.
  ctx.translate(0, -width * 0.55);
  ctx.stroke(border);
}
