/*
 * Adds the loose cloth of a figure: cape, scarf and silk. All three place their points from the
 * neck, the silk also from the elbows, project them and lay a smooth shape through them. The layer
 * then follows from the direction or from the projected depth, so that cloth passes in front of
 * the body or behind it. Time moves the cloth in waves, and sway makes it trail further back.
 */
import { lerp, ribbon, sampleCurve, smooth, type Point } from '#art/kit/curve';
import { ringShape } from './rings.ts';
import { clothTones, tonesOf, xy, type Sketch } from './sketch.ts';
import { add, type Vec } from './space.ts';

/**
 * One full turn per unit of time. The sines have the same value at time 0 and at time 1, so a
 * motion over that range repeats without a jump.
 */
const CYCLE = Math.PI * 2;

/** A cape that hangs from the shoulders behind the body. */
export function addCape({ parts, bones, look, direction, time, sway }: Sketch): void {
  const length = look.cape;
  if (!length) return;
  const flutter = Math.sin(time * CYCLE) * 1.2;
  const at = (x: number, y: number, z: number, corner?: number): Point => {
    const place = bones.project(add(bones.neck, bones.chest([x, y, z])));
    return [place.x, place.y, corner];
  };
  const cape = smooth([
    at(-10, -1, -5, 1),
    at(-15, -length * 0.5, -8 - sway * 3),
    at(-18 + flutter, -length, -9 - sway * 9, 1),
    at(-4, -length + 4, -12 - sway * 9),
    at(0, -length - 3, -11 - sway * 10, 1),
    at(4, -length + 4, -12 - sway * 9),
    at(18 + flutter, -length, -9 - sway * 9, 1),
    at(15, -length * 0.5, -8 - sway * 3),
    at(10, -1, -5, 1),
  ]);
  // At 46 the cape covers the arms, which lie at 40 or lower in directions 0 and 1. From direction
  // 3 on it lies behind them.
  const z = direction < 2 ? 46 : direction === 2 ? 9 : -7;
  parts.add(cape, clothTones(look, 'cape'), { z, shade: 2.4, rim: 0.9 });
}

/** A scarf around the neck, with two loose ends that trail behind. */
export function addScarf({ parts, bones, look, time, sway }: Sketch): void {
  if (!look.scarf) return;
  const cloth = clothTones(look, 'scarf');
  const around = ringShape(bones, [
    { at: add(bones.neck, [0, 2.4, 0.6]), halfWidth: 6.2, halfDepth: 5.6 },
    { at: add(bones.neck, [0, -1.6, 0.8]), halfWidth: 8.2, halfDepth: 7.4 },
  ]);
  parts.add(around, cloth, { z: 50, shade: 1.4, rim: 0.7 });
  for (const [size, late, side] of [
    [1, 0, 1],
    [0.74, 1.4, -0.6],
  ] as const) {
    const root = add(bones.neck, [2.5 * size, 0, -5.5]);
    // Point 0 stays at the root, since its wave and offsets are multiplied by 0, and the swing
    // grows to 4.8 at point 3. At size 1 a step falls 5.6 and trails 1.8 without sway, but falls
    // 2.3 and trails 7 at a sway of 1.
    const curve = [0, 1, 2, 3].map((i) => {
      const wave = Math.sin(time * CYCLE + late - i * 1.3) * 1.6 * i;
      return bones.project(
        add(root, [
          (i * 2.6 + wave * 0.6) * side,
          -i * (5.6 - sway * 3.3) * size + wave * 0.8,
          -i * (1.8 + sway * 5.2) * size,
        ]),
      );
    });
    const before = curve[2]!.z - bones.neckPlace.z > 1;
    const end = ribbon(sampleCurve(curve.map(xy), 12), (t) => lerp(2.2, 3.9, t));
    parts.add(end, cloth, { z: before ? 52 : -4, shade: 1.2, rim: 0.6 });
  }
}

/** A long ribbon of silk that floats behind the shoulders and over both arms. */
export function addSilk({ parts, bones, look, time, sway }: Sketch): void {
  if (!look.silk) return;
  const silk = tonesOf(look.silk);
  const wave = (reach: number, late: number) => Math.sin(time * CYCLE + late) * reach;
  const [nx, ny, nz] = bones.neck;
  for (const { side: s, elbowAt } of [bones.weaponArm, bones.freeArm]) {
    const [ex, ey, ez] = elbowAt;
    // The upper ribbon ends at this point and the hanging one starts from it, so that the two meet
    // over the arm.
    const overArm: Vec = [ex + s * 2.6, ey - 2, ez + 3.4];
    const upper: Vec[] = [
      [nx + s * 3, ny - 7 + wave(0.6, 1), nz - 9],
      [nx + s * 15, ny - 1 + wave(1.4, s), nz - 11 - sway * 3],
      [ex + s * 7.5, ey + 5 + wave(1, s + 1), ez - 4],
      overArm,
    ];
    const hanging: Vec[] = [
      overArm,
      [ex + s * 7, ey - 11 + wave(0.8, 2), ez - sway * 4],
      [ex + s * 5 + wave(1.6, s), ey - 20 + sway * 4, ez - 2 - sway * 10],
      [ex + s * 11 + wave(2.4, s + 2), ey - 30 + sway * 11, ez - 3 - sway * 15],
    ];
    for (const [points, width, loose] of [
      [upper, (t: number) => 1.6 + 1.5 * Math.sin(t * 3.1), false],
      [hanging, (t: number) => lerp(2.4, 3.8, Math.sin(t * 2.2)) * (t > 0.97 ? 0.7 : 1), true],
    ] as const) {
      const places = points.map(bones.project);
      const depth = (places[1]!.z + places[2]!.z) / 2 - bones.neckPlace.z;
      // Silk well in front goes above the scarf's ring at 50. A loose end at middle depth goes to
      // 34, below an arm at 40, and the rest goes to -8, behind even a cape at -7.
      const z = depth > 1.5 ? 51 + Number(loose) * 0.1 : depth > -2 && loose ? 34 : -8;
      parts.add(ribbon(sampleCurve(places.map(xy), 16), width), silk, { z, shade: 1.3, rim: 0.8 });
    }
  }
}
