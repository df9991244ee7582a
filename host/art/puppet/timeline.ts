/*
 * Lays keys, each a time followed by its values, out as flat typed arrays; the values lie end to
 * end in key order.
 */
import { Ease, type Timeline } from '../../../src/engine/skeleton/SkeletonFile.ts';

export type Key = readonly [time: number, ...values: number[]];

/** All keys pass on in the same way. */
export const timeline = (
  kind: Timeline['kind'],
  target: number,
  keys: readonly Key[],
  ease: Ease = Ease.wave,
): Timeline => ({
  kind,
  target,
  times: Float32Array.from(keys, ([time]) => time),
  values: Float32Array.from(keys.flatMap(([, ...values]) => values)),
  eases: new Uint8Array(keys.length).fill(ease),
});
