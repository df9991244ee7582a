/*
 * Builds a small skeleton in memory, without a file. `line` turns plain number lists into the
 * typed arrays of a timeline, and `twoBones` sets such timelines beside literal bones and slots.
 * Each call makes new objects, so a test may change its own freely.
 */
import { Ease, Kind, type Ease as EaseName, type Skeleton, type Timeline } from './SkeletonFile.ts';

/**
 * All keys get the same ease. `times` sets how many keys there are; `values` needs one number a
 * key, or two for a move or scale: [0] with [10, -10] is one key.
 */
export const line = (
  kind: Timeline['kind'],
  target: number,
  times: number[],
  values: number[],
  ease: EaseName = Ease.linear,
): Timeline => ({
  kind,
  target,
  times: Float32Array.from(times),
  values: Float32Array.from(values),
  eases: new Uint8Array(times.length).fill(ease),
});

/**
 * For tests: an arm of two bones. The upper one hangs at (100, 50), the hand 40 below it and holds an open or a shut
 * hand.
 */
export const twoBones = (): Skeleton => ({
  frameRate: 20,
  blend: 0,
  bones: [
    { name: 'arm', parent: -1, x: 100, y: 50 },
    { name: 'hand', parent: 0, x: 0, y: 40 },
  ],
  slots: [
    {
      name: 'sleeve',
      bone: 0,
      pictures: [{ name: 'sleeve', x: -5, y: 0, scale: 1 }],
      shown: 0,
      alpha: 1,
    },
    {
      name: 'hand',
      bone: 1,
      pictures: [
        { name: 'open', x: 0, y: 10, scale: 0.5 },
        { name: 'shut', x: 0, y: 10, scale: 1 },
      ],
      shown: 0,
      alpha: 1,
    },
  ],
  animations: [
    {
      name: 'wave',
      duration: 1000,
      timelines: [
        line(Kind.rotate, 0, [0, 1000], [0, 90]),
        line(Kind.rotate, 1, [0, 500, 1000], [0, 90, 0], Ease.wave),
        line(Kind.picture, 1, [0, 400], [0, 1], Ease.hold),
        line(Kind.alpha, 0, [200, 1000], [1, 0]),
      ],
    },
    { name: 'still', duration: 200, timelines: [line(Kind.move, 0, [0], [10, -10])] },
  ],
});
