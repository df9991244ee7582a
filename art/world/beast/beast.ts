/*
 * Builds the inked outline parts of a four-legged animal from its look and its stance. The centres
 * of chest and rump are worked out first, in space, with y up and z towards the head, and are
 * shared with the functions that add the limbs, trunk and ornaments. These place their points
 * relative to the two centres, send them through the projection of the stance and add shapes to
 * the same collection, with a z taken from the projected depth.
 */
import { InkedParts } from '#art/kit/cel';
import { alpha } from '#art/kit/colour';
import { capsule, ellipse, lerp, ribbon, sampleCurve, smooth } from '#art/kit/curve';
import { tonesOf, xy } from '../figure/sketch.ts';
import { add, times, type Vec } from '../figure/space.ts';
import { addBeastHead } from './beastHead.ts';
import type { Stance } from './stance.ts';
import type { BeastLook } from './traits.ts';
import { addWings } from './wings.ts';

/** The movement of one leg during a step. Diagonal legs move together. */
// oxfmt-ignore
const GAIT = [[26, 4], [14, 2], [0, 2], [-16, 2], [-28, 10], [-10, 46], [14, 54], [30, 24]] as const;
/**
 * A side of -1 or 1 mirrors the leg, and an end of 1 hangs it on the chest, -1 on the rump. Being
 * 4 late shifts a leg by half of the eight steps of the gait.
 */
const LEGS = [
  { side: -1, end: 1, late: 0 },
  { side: 1, end: 1, late: 4 },
  { side: -1, end: -1, late: 4 },
  { side: 1, end: -1, late: 0 },
] as const;

export interface BeastFrame {
  readonly parts: InkedParts;
  readonly look: BeastLook;
  readonly stance: Stance;
  /** The centre of the front one of the two spheres that form the trunk. */
  readonly chest: Vec;
  /** The centre of the rear one. */
  readonly rump: Vec;
}

export function drawBeast(look: BeastLook, stance: Stance): InkedParts {
  const { wave, lunge, running, frame, fall } = stance;
  const parts = new InkedParts({ ink: 1.35, line: 0.6 });
  // A negative lunge moves the body back through forward but does not lower it, because the rise
  // is cut off at 0.
  const rise = Math.max(0, lunge);
  // A running body bounces twice in eight frames: highest at frames 0 and 4, with no lift at 2 and
  // 6.
  const bounce = running ? Math.abs(Math.cos((frame / 8) * Math.PI * 2)) * 2.4 : wave * 0.5;
  // As fall goes from 0 to 1, the height sinks from leg length plus most of the trunk to 0.9 of
  // the trunk radius, so the body ends up lying on the ground.
  const height = lerp(look.legs + look.trunk * 0.8 + bounce + rise * 4, look.trunk * 0.9, fall);
  const forward = lunge * 9;
  const chest: Vec = [0, height + 0.5 + rise * 3 - fall * 2, look.length / 2 + forward];
  const rump: Vec = [0, height - 1, -look.length / 2 + forward];
  const beast: BeastFrame = { parts, look, stance, chest, rump };
  addLegs(beast);
  addTail(beast);
  addTrunk(beast);
  addSpikes(beast);
  addWings(beast);
  addBeastHead(beast);
  return parts;
}

function addLegs({ parts, look, stance, chest, rump }: BeastFrame): void {
  const coat = tonesOf(look.coat);
  const { running, lunge, fall, frame, project } = stance;
  for (const { side, end, late } of LEGS) {
    // When running, frame 6 of a leg that is 4 late uses row 2. The frame must be a whole number
    // from 0 up, or no row is found. Otherwise the front legs reach out at 50 degrees in a lunge,
    // and a fall spreads front and rear legs apart.
    const [hip, knee] = running
      ? GAIT[(frame + late) % 8]!
      : [lunge > 0 && end > 0 ? 50 : fall * 70 * end, 0];
    // A unit vector for a leg bone: 0 degrees points straight down, and positive angles swing
    // towards the head.
    const bone = (angle: number): Vec => [
      0,
      -Math.cos((angle * Math.PI) / 180),
      Math.sin((angle * Math.PI) / 180),
    ];
    const root = add(end > 0 ? chest : rump, [side * look.trunk * 0.62, -look.trunk * 0.35, end]);
    const joint = add(root, times(bone(hip), look.legs * 0.62));
    const paw = add(joint, times(bone(hip - knee), look.legs * 0.55));
    // The paws of a standing animal rest on the ground.
    const foot: Vec = !running && lunge <= 0 ? [paw[0], 2.4, paw[2]] : paw;
    const [a, b, c, d] = [root, joint, foot, add(foot, [0, -0.4, 2.6])].map(project) as [
      ReturnType<typeof project>,
      ReturnType<typeof project>,
      ReturnType<typeof project>,
      ReturnType<typeof project>,
    ];
    const z = a.z * 0.9;
    const w = look.paws;
    const leg = capsule(a.x, a.y, look.trunk * 0.42, b.x, b.y, w);
    // Passing the first capsule in adds the lower leg to the same path, so the whole leg is inked
    // as one shape without a seam at the knee.
    capsule(b.x, b.y, w, c.x, c.y, w, leg);
    parts.add(leg, coat, { z: z - 2, shade: 1, rim: 0.4 });
    parts.add(capsule(c.x, c.y, w * 1.02, d.x, d.y, w * 0.96), look.socks ? tonesOf(look.pale) : coat, {
      z: z - 1.9,
      shade: 0.9,
      rim: 0.4,
    });
  }
}

function addTail({ parts, look, stance, rump }: BeastFrame): void {
  if (!look.tail) return;
  const { length, width } = look.tail;
  const r = look.trunk;
  const swing = stance.wave * 2;
  // In a full fall the tail keeps a tenth of its height above the rump.
  const up = 1 - stance.fall * 0.9;
  const curve = [
    add(rump, [0, 2, -r * 0.5]),
    add(rump, [swing, r * 0.7 * up, -r - length * 0.3]),
    add(rump, [swing * 2, (r * 1.5 + length * 0.2) * up, -r - length * 0.62]),
    add(rump, [swing * 2.4, (r * 1.4 + length * 0.62) * up, -r - length * 0.5]),
  ].map(stance.project);
  const points = sampleCurve(curve.map(xy), 18);
  // The tail starts at 0.35 of its width, swells, and narrows from 0.55 of its length to nothing
  // at the end.
  const widthAt = (t: number) =>
    width *
    (0.35 + 0.65 * Math.sin(Math.min(1, t * 1.5) * (Math.PI / 2))) *
    (1 - Math.max(0, (t - 0.55) / 0.45) ** 1.8);
  const { z } = curve[2]!;
  parts.add(ribbon(points, widthAt), tonesOf(look.coat), { z, shade: 2, rim: 0.8 });
  // The tip remaps its own 0 to 1 onto the last third of the tail, so that its width matches the
  // tail beneath. The slightly higher z puts it on top.
  const tip = ribbon(points.slice(12), (t) => widthAt(2 / 3 + t / 3));
  parts.add(tip, tonesOf(look.pale), { z: z + 0.1, shade: 1.4, rim: 0.6, line: 0.35 });
}

function addTrunk({ parts, look, stance, chest, rump }: BeastFrame): void {
  const r = look.trunk;
  const [a, b] = [stance.project(chest), stance.project(rump)];
  const belly = stance.project(add(chest, [0, -r * 0.75, 1]));
  parts.add(capsule(a.x, a.y, r, b.x, b.y, r * 0.94), tonesOf(look.coat), {
    z: (a.z + b.z) / 2,
    shade: 2.4,
    rim: 0.9,
    over(ctx) {
      ctx.fillStyle = alpha(look.pale, 0.9);
      ctx.fill(ellipse(belly.x, belly.y, r * 0.75, r * 0.66));
    },
  });
}

function addSpikes({ parts, look, stance, chest, rump }: BeastFrame): void {
  if (!look.spikes) return;
  for (let i = 0; i < 5; i++) {
    const k = i / 4;
    const root: Vec = [0, lerp(chest[1], rump[1], k) + look.trunk * 0.78, lerp(chest[2] + 2, rump[2] - 3, k)];
    // The third spike is the tallest, at 0.92 of the full height. The first has 0.68 and the last
    // 0.52, and the tips lean 4 units to the rear.
    const tip = add(root, [0, look.spikes * (1 - Math.abs(k - 0.4) * 0.8), -4]);
    const [a, e] = [stance.project(root), stance.project(tip)];
    const [mx, my] = [(a.x + e.x) / 2, (a.y + e.y) / 2];
    const spike = smooth([
      [a.x - 4.4, a.y + 1.5, 1],
      [mx - 3, my],
      [e.x, e.y, 1],
      [mx + 3, my],
      [a.x + 4.4, a.y + 1.5, 1],
    ]);
    parts.add(spike, tonesOf(look.accent), { z: a.z * 0.5 + 6, shade: 1.2, rim: 0.8 });
  }
}
