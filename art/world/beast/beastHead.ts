/*
 * Draws an animal's head into the shared parts list of a beast frame. One BeastHead is built from
 * the frame's look, stance and chest, and the helpers read it without changing it. Features that
 * turn with the animal are placed in space and projected, while the skull outline is laid out
 * directly on the picture plane. Depths are given as offsets from one head depth, so the offsets
 * decide how ears, skull, muzzle, eyes and jewels overlap.
 */
import type { Context } from '#art/kit/cel';
import { alpha, mix } from '#art/kit/colour';
import { capsule, ellipse, lerp, polygon, ribbon, sampleCurve, smooth, type Point } from '#art/kit/curve';
import { CRYSTAL, placed } from '../figure/marks.ts';
import { tonesOf, xy } from '../figure/sketch.ts';
import { add, times, turnY, type Place, type Vec } from '../figure/space.ts';
import type { BeastFrame } from './beast.ts';

const DARK = '#2a1430';
const NOSE = '#3a1a30';

/** The head of an animal: a sphere with cheeks, to which ears, muzzle, tusks and eyes are attached. */
class BeastHead {
  readonly centre: Place;
  /**
   * The base depth for the head's layers. A change here moves the whole head against the rest of
   * the body, while the order inside the head stays the same.
   */
  readonly z: number;
  readonly beast: BeastFrame;
  /**
   * The head's centre in space before turning, kept because `on` must add its offsets before the
   * projection.
   */
  private readonly middle: Vec;

  constructor(beast: BeastFrame) {
    const { look, stance, chest } = beast;
    this.beast = beast;
    // For the fox, 8 * 0.55 + 13 * 0.62 puts the head 12.46 above the chest. A lunge of 1 adds 2,
    // and a complete fall takes away 13 * 0.55 = 7.15, which leaves 5.31.
    const up = look.trunk * 0.55 + look.head * 0.62 + stance.lunge * 2 - stance.fall * look.head * 0.55;
    this.middle = add(chest, [0, up, look.trunk * 0.42 + look.head * 0.3]);
    this.centre = stance.project(this.middle);
    // Directions 0 and 1 push the head 6 back from its projected depth, and the others bring it 14
    // forward.
    this.z = this.centre.z + (stance.direction < 2 ? -6 : 14);
  }

  /**
   * Takes an offset in head radii with y pointing up and z pointing out of the face, then turns
   * and projects it. Because the unit is the radius, the same numbers fit a small and a large
   * head.
   */
  on(v: Vec): Place {
    return this.beast.stance.project(add(this.middle, times(v, this.beast.look.head)));
  }

  /**
   * Also counts in head radii, but on the picture, so y points down here: -0.94 is the crown and
   * 0.9 the chin. The outline doesn't turn; it just slides up to 0.12 radii towards the side the
   * animal looks to.
   */
  flat(x: number, y: number, corner?: number): Point {
    const { look, stance } = this.beast;
    return [this.centre.x + (stance.aside * 0.12 + x) * look.head, this.centre.y + y * look.head, corner];
  }
}

/**
 * Expects the frame's chest and stance to be settled, since the head position is computed once at
 * the start. The muzzle step also paints the eyes and nose, so skipping it at a facing of -0.4 or
 * less leaves the back of the head without a face.
 */
export function addBeastHead(beast: BeastFrame): void {
  const head = new BeastHead(beast);
  addEars(head);
  addHorns(head);
  addSkull(head);
  addTusks(head);
  if (beast.stance.facing > -0.4) addMuzzle(head);
  addJewels(head);
}

/** The ears: leaf shapes that never look thinner than half their width, whatever the direction. */
function addEars(head: BeastHead): void {
  const { parts, look, stance } = head.beast;
  const { height, spread, width } = look.ears;
  for (const side of [-1, 1]) {
    const root = head.on([side * 0.56, 0.62, -0.08]);
    const tip = head.on([side * spread, height, -0.22]);
    // The factor runs from 0.6 in profile to 1 when the animal looks straight at or away from the
    // viewer.
    const half = look.head * width * (0.6 + 0.4 * Math.abs(stance.facing));
    // Falls back to 1 when root and tip land on the same picture point, which would otherwise
    // divide zero by zero.
    const length = Math.hypot(tip.x - root.x, tip.y - root.y) || 1;
    const nx = (-(tip.y - root.y) / length) * half;
    const ny = ((tip.x - root.x) / length) * half;
    // Builds the ear outline shrunk by `k`, so that 1 gives the whole ear and 0.66 the inner one.
    // The shrunken copy also moves up a little at its foot, by (1 - 0.66) * 2 = 0.68, which leaves
    // a strip of coat below it.
    const leaf = (k: number) => {
      const mx = lerp(root.x, tip.x, 0.45 * k + 0.1);
      const my = lerp(root.y, tip.y, 0.45 * k + 0.1);
      const foot = (k - 1) * 2;
      return smooth([
        [root.x + nx * k, root.y + ny * k + foot, 1],
        [mx + nx * 1.06 * k, my + ny * 1.06 * k],
        [lerp(root.x, tip.x, k), lerp(root.y, tip.y, k), 1],
        [mx - nx * 1.06 * k, my - ny * 1.06 * k],
        [root.x - nx * k, root.y - ny * k + foot, 1],
      ]);
    };
    // An ear whose root lies more than 1 behind the head's centre counts as the far one and goes
    // behind the skull in front and side views.
    const far = root.z < head.centre.z - 1;
    const before = stance.facing > -0.2 && !far;
    parts.add(leaf(1), tonesOf(look.coat), {
      z: head.z + (before ? 1.2 : -1) + (stance.facing < 0 ? 1 : 0),
      shade: 1.2,
      rim: 0.7,
      over(ctx) {
        // Seen from behind, the ear shows just its coat.
        if (stance.facing < -0.1) return;
        ctx.fillStyle = look.innerEar;
        ctx.fill(leaf(0.66));
      },
    });
  }
}

function addSkull(head: BeastHead): void {
  const { parts, look, stance } = head.beast;
  const { direction, facing } = stance;
  const tuft = look.cheeks;
  const loose = facing > -0.4 ? 1 : 0.6;
  // Direction 2 squeezes the two halves unequally, which makes the round outline read as a turned
  // head. The cheek tuft on the right gets a further 0.9.
  const left = direction === 2 ? 0.82 : 1;
  const right = direction === 2 ? 0.94 : 1;
  const outline = smooth([
    head.flat(0, -0.94),
    head.flat(0.66 * right, -0.78),
    head.flat(1.02 * right, -0.14),
    head.flat((1.02 + tuft * loose) * right * (direction === 2 ? 0.9 : 1), 0.42, 1),
    head.flat(0.78 * right, 0.5),
    head.flat((0.78 + tuft * 0.5) * right, 0.74, 1),
    head.flat(0.4, 0.84),
    head.flat(0, 0.9),
    head.flat(-0.4, 0.84),
    head.flat(-(0.78 + tuft * 0.5) * left, 0.74, 1),
    head.flat(-0.78 * left, 0.5),
    head.flat(-(1.02 + tuft * loose) * left, 0.42, 1),
    head.flat(-1.02 * left, -0.14),
    head.flat(-0.66 * left, -0.78),
  ]);
  const chin = head.on([0, -0.62, 0.7]);
  const r = look.head;
  parts.add(outline, tonesOf(look.coat), {
    z: head.z,
    shade: 2,
    rim: 0.9,
    over(ctx) {
      // The pale mask belongs to the face, so it is left out once the head turns away. For the fox
      // its half width is 13 * 0.92 = 11.96 from the front and 0.72 of that, about 8.6, in
      // profile.
      if (facing < -0.2) return;
      ctx.fillStyle = look.pale;
      ctx.fill(ellipse(chin.x, chin.y + r * 0.16, r * look.mask * (0.72 + 0.28 * facing), r * 0.6));
    },
  });
}

function addTusks(head: BeastHead): void {
  const { parts, look } = head.beast;
  if (!look.tusks) return;
  for (const side of [-1, 1]) {
    const curve = [
      head.on([side * 0.46, -0.52, 0.72]),
      head.on([side * 0.92, -0.5, 0.98]),
      head.on([side * 0.98, 0.06, 1.12]),
    ];
    // Tests the bend of the tusk rather than its root, and drops a tusk whose bend lies 2 or more
    // behind the head's centre.
    if (curve[1]!.z <= head.centre.z - 2) continue;
    const tusk = ribbon(sampleCurve(curve.map(xy), 8), (t) => lerp(2.6, 0.2, t));
    parts.add(tusk, tonesOf('#fff3d8'), { z: head.z + 3, shade: 0.8, rim: 0.4 });
  }
}

function addHorns(head: BeastHead): void {
  const { parts, look, stance } = head.beast;
  if (!look.horns) return;
  for (const side of [-1, 1]) {
    // `horns` is a length in head radii that raises the bend by half and the tip in full. With
    // 1.25 the bend sits at 1.425 and the tip at 2.05, while the falling z makes the horn lean
    // back.
    const curve = [
      head.on([side * 0.42, 0.7, 0.1]),
      head.on([side * 0.72, 0.8 + look.horns * 0.5, -0.2]),
      head.on([side * 0.66, 0.8 + look.horns, -0.75]),
    ];
    const horn = ribbon(sampleCurve(curve.map(xy), 10), (t) => lerp(3, 0.3, t));
    // A horn goes in front of the skull when the animal looks away or when its root is clearly on
    // the near side.
    const z = head.z + (stance.facing < 0 || curve[0]!.z > head.centre.z + 1 ? 1.5 : -1);
    parts.add(horn, tonesOf(look.accent), { z, shade: 1, rim: 0.5 });
  }
}

function addMuzzle(head: BeastHead): void {
  const { parts, look, stance } = head.beast;
  const { forward, height, width } = look.snout;
  const r = look.head;
  // Between a facing of -0.4 and -0.2 the snout itself is left out, but the eyes and nose below
  // are still painted.
  if (stance.facing > -0.2) {
    const tip = head.on([0, height, forward]);
    const root = head.on([0, -0.36, 0.72]);
    parts.add(capsule(root.x, root.y, r * width, tip.x, tip.y + 1, r * width * 0.72), tonesOf(look.pale), {
      z: head.z + 1,
      shade: 1.1,
      rim: 0.5,
      line: 0.3,
    });
  }
  // Eyes and nose share one paint step at 2 above the head, which keeps them over the snout at 1
  // and under the gem at 2.5.
  parts.paint((ctx) => {
    drawEyes(ctx, head);
    drawNose(ctx, head);
  }, head.z + 2);
}

function drawEyes(ctx: Context, head: BeastHead): void {
  const { look, stance } = head.beast;
  const size = look.head * look.eyeSize;
  for (const side of [-1, 1]) {
    const v: Vec = [side * 0.47, 0.06, 0.86];
    // The z of the turned eye position tells how far it points to the viewer: 0.86 from the front,
    // and below 0.1 the eye is at the edge or hidden and is skipped.
    const open = turnY(v, stance.turn)[2];
    if (open < 0.1) continue;
    const { x, y } = head.on(v);
    // In the dying action this first holds at frame 3, where fall is 3 / 5 = 0.6. The eye becomes
    // a shut, sagging line, and the frown is skipped too.
    if (stance.fall > 0.5) {
      ctx.strokeStyle = DARK;
      ctx.lineWidth = 1.6;
      ctx.stroke(
        smooth(
          [
            [x - size, y],
            [x, y + size * 0.6],
            [x + size, y],
          ],
          false,
        ),
      );
      continue;
    }
    drawEye(ctx, x, y, size, open, look.eyes, look.fierce);
    if (!look.fierce) continue;
    // The frown drops towards the middle of the face, so the two brows mirror each other. In
    // direction 2 both fall to the right instead.
    const inner = stance.direction === 2 ? -1 : side;
    const [from, to] = inner < 0 ? [1.7, 0.75] : [0.75, 1.7];
    ctx.strokeStyle = tonesOf(look.coat).line;
    ctx.lineWidth = 2;
    ctx.stroke(
      polygon(
        [
          [x - size * 1.5, y - size * from],
          [x + size * 1.5, y - size * to],
        ],
        false,
      ),
    );
  }
}

/** A shiny eye on a round head. `open` is how much of it is visible. */
function drawEye(
  ctx: Context,
  x: number,
  y: number,
  r: number,
  open: number,
  iris: string,
  fierce?: boolean,
): void {
  // Narrows the eye as it turns aside, from about 0.91 of its radius at an `open` of 0.86 to about
  // 0.42 at the 0.1 limit.
  const w = r * (0.35 + 0.65 * open);
  const spot = (colour: string, dx: number, dy: number, rx: number, ry: number) => {
    ctx.fillStyle = colour;
    ctx.fill(ellipse(x + dx, y + dy, rx, ry));
  };
  spot(DARK, 0, 0, w + 0.7, r * 1.22 + 0.7);
  if (fierce) {
    spot(iris, 0, 0, w, r * 1.22);
    spot(DARK, 0.3, 0.2, w * 0.32, r * 0.9);
  } else {
    // The iris goes from dark at the top to light at the bottom, and a small second glint near the
    // lower edge adds to the shine.
    const depth = ctx.createLinearGradient(0, y - r, 0, y + r * 1.2);
    depth.addColorStop(0, mix(iris, '#1a0d2c', 0.75));
    depth.addColorStop(0.6, mix(iris, '#1a0d2c', 0.3));
    depth.addColorStop(1, mix(iris, '#ffffff', 0.35));
    ctx.fillStyle = depth;
    ctx.fill(ellipse(x, y, w, r * 1.22));
    spot('#ffffff', w * 0.35, r * 0.5, w * 0.16, r * 0.18);
  }
  // Painted last, so the main glint lies over the pupil or the gradient.
  spot('#ffffff', w * -0.32, r * -0.45, w * 0.36, r * 0.4);
}

function drawNose(ctx: Context, head: BeastHead): void {
  const { look, stance } = head.beast;
  const { forward, height } = look.snout;
  const nose = head.on([0, height + 0.12, forward + 0.14]);
  // Unlike the helper in `drawEye`, this one takes positions on the picture, not offsets from a
  // centre.
  const spot = (colour: string, x: number, y: number, rx: number, ry: number) => {
    ctx.fillStyle = colour;
    ctx.fill(ellipse(x, y, rx, ry));
  };
  if (look.flatNose) {
    // The clamp holds the snout at 0.45 of its width when facing drops below 0. For a boar's head
    // of 14.5 the half width is 4.93 from the front and about 2.2 in profile.
    const w = look.head * 0.34 * (0.45 + 0.55 * Math.max(0, stance.facing));
    const h = look.head * 0.25;
    spot(tonesOf(look.coat).line, nose.x, nose.y + 1.4, w + 0.9, h + 0.9);
    spot(look.flatNose, nose.x, nose.y + 1.4, w, h);
    for (const side of [-1, 1]) spot('#5a1a30', nose.x + side * w * 0.42, nose.y + 1.5, w * 0.2, h * 0.4);
    return;
  }
  spot(NOSE, nose.x, nose.y, 2.2, 1.7);
  spot(alpha('#ffffff', 0.7), nose.x - 0.7, nose.y - 0.5, 0.7, 0.5);
  const { x, y } = head.on([0, height - 0.2, forward]);
  ctx.strokeStyle = NOSE;
  ctx.lineWidth = 0.8;
  // Two shallow curves that meet under the nose form the mouth. A flat snout returns earlier and
  // has none.
  ctx.beginPath();
  ctx.moveTo(x - 2.4, y - 0.2);
  ctx.quadraticCurveTo(x - 1, y + 1.6, x, y);
  ctx.quadraticCurveTo(x + 1, y + 1.6, x + 2.4, y - 0.2);
  ctx.stroke();
}

/** A gem on the forehead and a collar, which mark a pet. */
function addJewels(head: BeastHead): void {
  const { parts, look, stance, chest } = head.beast;
  if (look.gem) {
    const { x, y, z } = head.on([0, 0.6, 0.74]);
    // The gem is drawn just while its spot on the forehead is nearer to the viewer than the head's
    // centre.
    if (z > head.centre.z)
      parts.add(polygon(placed(CRYSTAL, x, y, 3.2)), tonesOf(look.gem), {
        z: head.z + 2.5,
        shade: 0.8,
        rim: 0.7,
      });
  }
  // The bell hangs on the collar, so without a collar neither is drawn.
  if (!look.collar) return;
  const r = look.trunk;
  // The collar is placed from the chest and sized by the trunk, not the head, but its depth
  // follows the head so that it stays 1.5 behind the skull.
  const neck = stance.project(add(chest, [0, r * 0.62, r * 0.3]));
  parts.add(ellipse(neck.x, neck.y, r * 0.98, r * 0.52), tonesOf(look.collar), {
    z: head.z - 1.5,
    shade: 1,
    rim: 0.7,
  });
  if (stance.facing < -0.3) return;
  const bell = stance.project(add(chest, [0, r * 0.3, r * 1.1]));
  parts.add(ellipse(bell.x, bell.y + 1, 2.4), tonesOf(look.accent), {
    z: head.z - 1.4,
    shade: 0.6,
    rim: 0.5,
    line: 0.4,
  });
}
