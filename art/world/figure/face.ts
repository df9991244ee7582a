/*
 * Adds the skin of the face and, for directions 2 to 4, eyes, brows and mouth above it. addFace
 * adds the outline as a part, then a paint callback one step higher, where one pen goes through
 * the eyes, each followed by its brow, and ends with the mouth. Shapes come from tables for each
 * direction, in head radii, and the pen turns them into canvas lengths with the head's place, size
 * and roll. The mood changes the shapes of all three features.
 */
import type { Context, Paint } from '#art/kit/cel';
import { alpha, mix } from '#art/kit/colour';
import { smooth } from '#art/kit/curve';
import { HEAD, type HeadFrame } from './headFrame.ts';
import { EYES, FACES, MOUTHS, type Eye } from './headShapes.ts';
import type { Sketch } from './sketch.ts';

const LASH = '#2a1430';

/** Draws on the face. Lengths are in radii of the head. */
class FacePen {
  private readonly ctx: Context;
  private readonly head: HeadFrame;

  constructor(ctx: Context, head: HeadFrame) {
    this.ctx = ctx;
    this.head = head;
    ctx.lineCap = 'round';
  }

  /**
   * Drops the corner that flat returns as a third value. These pairs are spread into canvas calls,
   * where an extra value would shift the arguments after it.
   */
  at(x: number, y: number): [number, number] {
    const [px, py] = this.head.flat(x, y);
    return [px, py];
  }

  spot(colour: Paint, x: number, y: number, rx: number, ry: number): void {
    const { ctx, head } = this;
    ctx.fillStyle = colour;
    ctx.beginPath();
    // The roll is needed twice: at() moves the centre with it, and the ellipse has to tilt by it
    // as well.
    ctx.ellipse(...this.at(x, y), rx * head.radius, ry * head.radius, head.roll, 0, Math.PI * 2);
    ctx.fill();
  }

  /** A line with two or three bends. */
  stroke(colour: string, width: number, ...points: readonly (readonly [x: number, y: number])[]): void {
    const { ctx } = this;
    ctx.strokeStyle = colour;
    ctx.lineWidth = width * this.head.radius;
    // Takes two to four points: two give a straight line, three a quadratic curve and four a cubic
    // one. Points between the ends are control points, so the line bends towards them without
    // reaching them.
    const [from, ...rest] = points.map(([x, y]) => this.at(x, y));
    ctx.beginPath();
    ctx.moveTo(...from!);
    if (rest.length === 1) ctx.lineTo(...rest[0]!);
    else if (rest.length === 2) ctx.quadraticCurveTo(...rest[0]!, ...rest[1]!);
    else ctx.bezierCurveTo(...rest[0]!, ...rest[1]!, ...rest[2]!);
    ctx.stroke();
  }
}

export function addFace(sketch: Sketch, head: HeadFrame): void {
  const { parts, direction, skin } = sketch;
  const face = FACES[direction];
  if (!face) return;
  parts.add(smooth(head.outline(face)), skin, {
    z: direction === 1 ? HEAD - 1.5 : HEAD,
    shade: 1.3,
    rim: 0.5,
    line: 0.8,
  });
  // EYES and MOUTHS have no entries for directions 0 and 1, so the lookups below rely on this
  // return.
  if (direction < 2) return;
  parts.paint((ctx) => {
    const pen = new FacePen(ctx, head);
    for (const eye of EYES[direction]!) {
      drawEye(ctx, pen, eye, sketch);
      drawBrow(pen, eye, sketch);
    }
    drawMouth(ctx, pen, sketch);
  }, HEAD + 1);
}

function drawEye(ctx: Context, pen: FacePen, eye: Eye, { look, mood, direction }: Sketch): void {
  const { x, y, width: narrow, side } = eye;
  const size = look.lady ? 1.06 : 1;
  const w = 0.2 * narrow * size;
  const h = 0.265 * size;
  const blush = direction === 4 ? side * 0.14 : direction === 3 ? (side > 0 ? 0.06 : -0.12) : 0;
  pen.spot(alpha('#ff6f7d', 0.26), x + blush, y + 0.33, 0.17 * narrow, 0.085);
  // The blush is already painted and stays. The lid sinks to y + 0.135 in the middle, halfway
  // between its ends and its control point.
  if (mood === 'shut') {
    pen.stroke(LASH, 0.085, [x - w, y + 0.04], [x, y + 0.23], [x + w, y + 0.04]);
    return;
  }
  pen.spot('#fffdf8', x, y, w * 1.06, h * 0.98);
  const dark = mix(look.eyes, '#1a0d2c', 0.72);
  const ix = x + (direction === 3 ? 0.02 : direction === 2 ? 0.035 : -side * 0.012);
  // Both ends go through the pen, so the dark upper part of the iris stays under the lid when the
  // head rolls.
  const iris = ctx.createLinearGradient(...pen.at(ix, y - h), ...pen.at(ix, y + h));
  iris.addColorStop(0, dark);
  iris.addColorStop(0.42, mix(look.eyes, dark, 0.45));
  iris.addColorStop(0.62, look.eyes);
  iris.addColorStop(1, mix(look.eyes, '#ffffff', 0.45));
  pen.spot(iris, ix, y + 0.015, w * 0.86, h * 0.94);
  pen.spot(dark, ix, y - 0.02, w * 0.4, h * 0.44);
  pen.spot('#ffffff', ix - 0.075 * narrow, y - 0.1, 0.075 * narrow, 0.09);
  pen.spot('#ffffff', ix + 0.07 * narrow, y + 0.13, 0.035 * narrow, 0.04);
  // The eyelashes are higher towards the nose.
  const [left, right] = direction === 2 || side > 0 ? [0.55, 0.35] : [0.35, 0.55];
  pen.stroke(
    LASH,
    0.085,
    [x - w * 1.12, y - h * left],
    [x - w * 0.5, y - h * 1.28],
    [x + w * 0.5, y - h * 1.28],
    [x + w * 1.12, y - h * right],
  );
  if (!look.lady) return;
  // In direction 2 the outer corner is on the left, towards the back of the head, although the
  // table gives that eye side 1.
  const out = direction === 2 ? -1 : side;
  pen.stroke(LASH, 0.06, [x + out * w * 1.08, y - h * 0.42], [x + out * (w * 1.08 + 0.09), y - h * 0.72]);
}

function drawBrow(pen: FacePen, { x, y, width, side }: Eye, { look, mood, direction }: Sketch): void {
  // Repeats the eye's measures from drawEye. Change both together, or the brow no longer keeps its
  // distance of 0.13 above the eye.
  const w = 0.2 * width * (look.lady ? 1.06 : 1);
  const height = y - 0.265 * (look.lady ? 1.06 : 1) - 0.13;
  const slope = (mood === 'shout' ? 0.05 : mood === 'hurt' ? -0.05 : 0) * (direction === 2 ? 1 : side);
  const colour = alpha(mix(look.hair, '#2a1020', 0.45), 0.95);
  const thick = look.headKind === 'sage' ? 0.14 : 0.06;
  pen.stroke(
    colour,
    thick,
    [x - w * 0.85, height + slope + 0.02],
    [x, height - 0.05],
    [x + w * 0.85, height - slope + 0.02],
  );
}

function drawMouth(ctx: Context, pen: FacePen, { mood, skin, direction }: Sketch): void {
  const [x, y, width] = MOUTHS[direction]!;
  const line = mix(skin.line, '#7a1f30', 0.5);
  if (mood !== 'shout') {
    const w = 0.09 * width;
    pen.stroke(line, 0.055, [x - w, y - 0.015], [x, y + 0.05], [x + w, y - 0.015]);
    return;
  }
  const w = 0.13 * width;
  // The upper lip is one curve, and the lower lip is two that meet at the middle, so the path
  // closes and can be filled.
  ctx.beginPath();
  ctx.moveTo(...pen.at(x - w, y - 0.03));
  ctx.quadraticCurveTo(...pen.at(x, y - 0.06), ...pen.at(x + w, y - 0.03));
  ctx.quadraticCurveTo(...pen.at(x + w * 0.7, y + 0.14), ...pen.at(x, y + 0.14));
  ctx.quadraticCurveTo(...pen.at(x - w * 0.7, y + 0.14), ...pen.at(x - w, y - 0.03));
  ctx.closePath();
  ctx.fillStyle = '#a8283c';
  ctx.fill();
  ctx.strokeStyle = line;
  ctx.lineWidth = 0.055 * 18;
  ctx.stroke();
}
