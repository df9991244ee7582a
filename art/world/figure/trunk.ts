/*
 * Builds the torso from rings stacked along the leaning spine, then adds throat, neckline and
 * belt. The `z` values rise from the trunk at 30 through throat and collar to the belt at 32,
 * which leaves room for the skirts from 31 upwards.
 */
import { alpha } from '#art/kit/colour';
import { capsule, DEG, ellipse, lerp, polygon } from '#art/kit/curve';
import { ringShape, type Ring } from './rings.ts';
import { clothTones, onTrunk, xy, type Sketch } from './sketch.ts';
import { add } from './space.ts';

export function addTrunk(sketch: Sketch): void {
  const { parts, bones, look } = sketch;
  const wide = look.chestWidth ?? 1;
  const ring = (height: number, halfWidth: number, halfDepth: number): Ring => ({
    at: onTrunk(bones, height),
    halfWidth,
    halfDepth,
  });
  const cloth = clothTones(look, 'main');
  // The rings must run from top to bottom, because ringShape closes the shape above the first and
  // below the last.
  const trunk = ringShape(
    bones,
    [
      ring(17.4, 4.2, 3.6),
      ring(14.2, 9.3 * wide, 6.2),
      ring(9, 8.2 * wide, 6.2),
      ring(4, 6.9, 5.6),
      ring(-1, 8, 6.6),
    ],
    bones.pose.twist * DEG * 0.6,
  );
  const neck = bones.neckPlace;
  parts.add(trunk, cloth, {
    z: 30,
    shade: 1.8,
    rim: 0.8,
    over(ctx) {
      // The shadow of the head on the chest.
      ctx.fillStyle = alpha(cloth.deep, 0.4);
      ctx.fill(ellipse(neck.x + 1, neck.y + 1.5, 7.5, 5));
    },
  });
  const { head } = bones;
  // Without a head the throat ends level with the neck; otherwise it rises 35% of the way towards
  // the head.
  const top = look.headKind === 'none' ? 0 : 0.35;
  const throat = capsule(neck.x, neck.y + 2, 3.3, lerp(neck.x, head.x, 0.4), lerp(neck.y, head.y, top), 3.3);
  parts.add(throat, sketch.skin, { z: 30.2, shade: 1, rim: 0, fill: sketch.skin.shade });
  addCollar(sketch);
  addBelt(sketch);
}

function addBelt({ parts, bones, look }: Sketch): void {
  if (!look.colours.belt) return;
  const belt = ringShape(bones, [
    { at: onTrunk(bones, 6.2), halfWidth: 7.4, halfDepth: 6.2 },
    { at: onTrunk(bones, 3.2), halfWidth: 7.9, halfDepth: 6.7 },
  ]);
  parts.add(belt, clothTones(look, 'belt'), { z: 32, shade: 1, rim: 0.5 });
  // This is 1 from the front, 0.77 at 40° and 0.14 at 82°, where the buckle narrows to its minimum
  // of half width. Both back views are negative enough to skip it.
  const facing = Math.cos(bones.turn);
  if (facing < -0.2) return;
  const buckle = bones.project(add(onTrunk(bones, 4.7), [0, 0, 6.8]));
  parts.add(ellipse(buckle.x, buckle.y + 0.8, 2.5 * Math.max(0.5, facing), 2.5), clothTones(look, 'gem'), {
    z: 32.2,
    shade: 0.9,
    rim: 0.6,
    line: 0.5,
  });
}

/** A pointed neckline with a border. */
function addCollar({ parts, bones, look, skin }: Sketch): void {
  // The limit of 0.05 still lets the side view through, at 0.14.
  if (!look.collar || Math.cos(bones.turn) < 0.05) return;
  // The height follows the lean only, while the offsets also follow the twist of the chest.
  const on = (x: number, height: number, z: number) =>
    xy(bones.project(add(onTrunk(bones, height), bones.chest([x, 0, z]))));
  const opening = polygon([on(-4.4, 17.2, 3.4), on(4.4, 17.2, 3.4), on(0, 9.5, 6.6)]);
  // The tip is the middle point here, so the line runs down one side and up the other.
  const border = polygon([on(-4.8, 17, 3.4), on(0, 9.2, 6.6), on(4.8, 17, 3.4)], false);
  parts.add(opening, look.collar === 'skin' ? skin : clothTones(look, look.collar), {
    z: 30.5,
    shade: 0.6,
    rim: 0,
    line: 0.5,
  });
  const trim = clothTones(look, 'trim').base;
  parts.paint((ctx) => {
    ctx.strokeStyle = trim;
    ctx.lineWidth = 1.5;
    ctx.stroke(border);
  }, 30.6);
}
