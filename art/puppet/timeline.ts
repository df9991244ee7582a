import { Ease, type Timeline } from '../../src/engine/skeleton/SkeletonFile.ts';

export type Key = readonly [time: number, ...values: number[]];

/** Reads keys from a text such as "time:value time:value,value". `start` is added to the times. */
export const keys = (text: string, start = 0): Key[] =>
  text.split(' ').map((key) => {
    const [time, values] = key.split(':');
    return [start + Number(time), ...values!.split(',').map(Number)];
  });

/** A timeline whose keys all have the same transition. */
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
