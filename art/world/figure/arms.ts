/*
 * Adds both arms of a figure to its sketch as layered parts: limb, sleeve or glove, hand and
 * shoulder plate. addArms asks arrange for the layer of a whole arm, and addArm and addPlate then
 * place their parts at small offsets above it. A larger z lies further in front. The offsets stay
 * under 1, so they settle the order within an arm without lifting it into another layer.
 */
import { alpha } from '#art/kit/colour';
import { capsule, ellipse, lerp, smooth, type Point } from '#art/kit/curve';
import { limb } from './rings.ts';
import type { Arm } from './skeleton.ts';
import { clothTones, type Sketch } from './sketch.ts';
import { between, type Direction } from './space.ts';

const BEHIND = 10;
const BEFORE = 40;

/** Whether an arm is in front of the body depends on the sheet, and if the arm swings past the body, on the pose. */
function arrange(arm: Arm, direction: Direction, neckDepth: number): number {
  // The mean depth of the forearm against half that of the neck. With the elbow at 3, the wrist at
  // 5 and the neck at 2 it is 4 - 1 = 3, which puts the arm in front in direction 0.
  const depth = (arm.elbow.z + arm.wrist.z) / 2 - neckDepth * 0.5;
  const armed = arm.side < 0;
  switch (direction) {
    case 0:
      return depth > 1 ? BEFORE : BEHIND;
    case 1:
      return armed ? BEFORE : 12;
    case 2:
      return armed ? 41 : 11;
    case 3:
      return armed ? BEFORE : depth > -1 ? 33 : 12;
    case 4:
      return BEFORE;
  }
}

export function addArms(sketch: Sketch): void {
  const { bones, look } = sketch;
  for (const arm of [bones.weaponArm, bones.freeArm]) {
    const z = arrange(arm, sketch.direction, bones.neckPlace.z);
    addArm(sketch, arm, z);
    // A value of 2 gives a plate to both arms; any other value except 0 gives one to the arm with
    // the negative side.
    if (look.shoulderPlates === 2 || (look.shoulderPlates && arm.side < 0)) addPlate(sketch, arm, z);
  }
}

function addArm({ parts, look, skin }: Sketch, arm: Arm, z: number): void {
  const { shoulder, elbow, wrist } = arm;
  const wide = look.sleeve === 'wide';
  const sleeve = clothTones(look, 'sleeve');
  parts.add(limb(shoulder, elbow, wrist, 4.3, 3.7, 3), look.sleeve === 'bare' ? skin : sleeve, {
    z,
    shade: 1.4,
    rim: 0.6,
  });
  const dx = wrist.x - elbow.x;
  const dy = wrist.y - elbow.y;
  if (wide) {
    const { outline, cuff } = bell(arm);
    parts.add(smooth(outline), sleeve, {
      z: z + 0.2,
      shade: 1.8,
      rim: 0.6,
      over(ctx) {
        const [from, bend, to] = cuff;
        ctx.strokeStyle = clothTones(look, 'trim').base;
        ctx.lineWidth = 2.6;
        ctx.beginPath();
        ctx.moveTo(from[0], from[1]);
        ctx.quadraticCurveTo(bend[0], bend[1], to[0], to[1]);
        ctx.stroke();
      },
    });
  } else if (look.gloves !== false) {
    const edge = between(elbow, wrist, 0.34);
    const glove = capsule(edge.x, edge.y, 4.1, wrist.x, wrist.y, 3.5);
    parts.add(glove, clothTones(look, 'gloves'), { z: z + 0.25, shade: 1.2, rim: 0.6 });
  }
  // The hand sits 0.12 of the forearm's length past the wrist. With a wide sleeve it goes under
  // the bell at 0.2, otherwise over the glove at 0.25.
  parts.add(
    ellipse(wrist.x + dx * 0.12, wrist.y + dy * 0.12, 3.5),
    look.fists ? clothTones(look, 'gloves') : skin,
    { z: z + (wide ? 0.1 : 0.3), shade: 1, rim: 0.4 },
  );
}

/** The outline of a wide sleeve, which hangs down from the forearm in any pose. */
function bell({ elbow, wrist }: Arm): { outline: Point[]; cuff: readonly [Point, Point, Point] } {
  const length = Math.hypot(wrist.x - elbow.x, wrist.y - elbow.y) || 1;
  const ux = (wrist.x - elbow.x) / length;
  const uy = (wrist.y - elbow.y) / length;
  const down = ux > 0 ? 1 : -1;
  // Picks the normal of the forearm that points down, because ny comes out as the absolute value
  // of ux. A forearm straight to the left has ux = -1 and down = -1, so ny is 1, the same as for
  // one to the right.
  const [nx, ny] = [-uy * down, ux * down];
  const top: Point = [wrist.x - nx * 3.6 + ux * 2, wrist.y - ny * 3.6 + uy * 2, 1];
  const tip: Point = [wrist.x + nx * 5.76, wrist.y + ny * 5.76 + 5, 1];
  const bend: Point = [lerp(top[0], tip[0], 0.6) + ux * 2, lerp(top[1], tip[1], 0.6) + 1];
  const outline: Point[] = [
    [elbow.x - nx * 3.6, elbow.y - ny * 3.6, 1],
    top,
    bend,
    tip,
    [elbow.x + nx * 3.8, elbow.y + ny * 3.8, 1],
  ];
  return { outline, cuff: [top, bend, tip] };
}

function addPlate({ parts, bones, look }: Sketch, { shoulder, elbow, side }: Arm, z: number): void {
  const radius = look.spikedPlates ?? 5.6;
  const metal = clothTones(look, 'metal');
  if (look.spikedPlates) {
    // The spikes point away from the body and shorten as it turns. At turn 0 and side -1, out is
    // -1 and the tips lie at -11 and -14; at a quarter turn out is 0 and they close up to -2 and
    // 0.
    const out = Math.cos(bones.turn) * side;
    for (const [dx, dy] of [
      [out * 9 - 2, -12],
      [out * 14, -6],
    ] as const) {
      const spike: Point[] = [
        [shoulder.x + dx * 0.2 - 3.4, shoulder.y - 2, 1],
        [shoulder.x + dx, shoulder.y + dy, 1],
        [shoulder.x + dx * 0.2 + 3.6, shoulder.y - 2, 1],
      ];
      parts.add(smooth(spike, true, 0.1), clothTones(look, 'horn'), { z: z + 0.5, shade: 1, rim: 0.7 });
    }
  }
  const x = shoulder.x - (elbow.x < shoulder.x ? 0.6 : -0.6);
  parts.add(ellipse(x, shoulder.y - 0.4, radius, radius * 0.88), metal, {
    z: z + 0.6,
    shade: 1.5,
    rim: 0.9,
    over(ctx) {
      ctx.strokeStyle = alpha(metal.line, 0.6);
      ctx.lineWidth = 0.7;
      ctx.beginPath();
      ctx.ellipse(shoulder.x, shoulder.y + radius * 0.5, radius, radius * 0.75, 0, Math.PI, 0);
      ctx.stroke();
    },
  });
}
