/*
 * Adds each leg as trousers, boot and optional cuff, each slightly in front of the last, with the
 * leg that reaches further forward nearer the viewer.
 */
import { capsule, clamp } from '#art/kit/curve';
import { limb } from './rings.ts';
import { clothTones, type Sketch } from './sketch.ts';
import { between } from './space.ts';

/** Legs in trousers, with boots up to the middle of the shin. */
export function addLegs({ parts, bones, look }: Sketch): void {
  for (const { hip, knee, ankle, toe } of bones.legs) {
    const z = 20 + clamp((knee.z + ankle.z) * 0.05, -4, 4);
    parts.add(limb(hip, knee, ankle, 4.9, 4.2, 3.2), clothTones(look, 'legs'), { z, shade: 1.3, rim: 0.5 });
    const top = between(knee, ankle, 0.42);
    const boot = capsule(top.x, top.y, 4.3, ankle.x, ankle.y, 3.7);
    // Extends the same path, so shaft and foot form one part.
    capsule(ankle.x, ankle.y + 0.3, 3.8, toe.x, toe.y + 0.6, 3.3, boot);
    parts.add(boot, clothTones(look, 'boots'), { z: z + 0.1, shade: 1.4, rim: 0.7 });
    if (look.bootCuffs === false) continue;
    // The fallback avoids a division by zero when knee and ankle coincide.
    const length = Math.hypot(ankle.x - knee.x, ankle.y - knee.y) || 1;
    // A step at right angles to the shin: an upright one gives dx 3.6 and dy 0, a level cuff.
    const dx = ((ankle.y - knee.y) / length) * 3.6;
    const dy = ((ankle.x - knee.x) / length) * 3.6;
    const cuff = capsule(top.x - dx, top.y + dy, 1.7, top.x + dx, top.y - dy, 1.7);
    parts.add(cuff, clothTones(look, 'trim'), { z: z + 0.2, shade: 0.8, rim: 0.4, line: 0.45 });
  }
}
