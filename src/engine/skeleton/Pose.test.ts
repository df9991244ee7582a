import { describe, expect, it } from 'vitest';
import { twoBones } from './fixture.ts';
import { Pose } from './Pose.ts';

const skeleton = twoBones();
const [wave, still] = skeleton.animations;
const [SLEEVE, HAND] = [0, 1];

/** Where a point of the slot's picture, in pixels of the atlas, comes to lie. */
const spot = (pose: Pose, slot: number, px = 0, py = 0) => {
  const [a, b, c, d, x, y] = pose.matrices.subarray(slot * 6, slot * 6 + 6) as unknown as number[];
  return [Math.round(a! * px + c! * py + x!), Math.round(b! * px + d! * py + y!)];
};

describe('pose', () => {
  it.each([
    { at: 0, hand: [100, 100], far: [100, 110], picture: 0, sleeve: 1 },
    // The arm stands at 45 degrees, the hand at 90 more: its picture leads up and to the left.
    { at: 500, hand: [65, 71], far: [51, 57], picture: 1, sleeve: 0.625 },
    { at: 1000, hand: [50, 50], far: [30, 50], picture: 1, sleeve: 0 },
    { at: 5000, hand: [50, 50], far: [30, 50], picture: 1, sleeve: 0 },
  ])('carries the hand with the arm at $at ms', ({ at, hand, far, picture, sleeve }) => {
    const pose = new Pose(skeleton);
    pose.set(wave!, at);
    expect(spot(pose, HAND)).toEqual(hand);
    expect(spot(pose, HAND, 0, 20)).toEqual(far);
    expect(pose.pictures[HAND]).toBe(picture);
    expect(pose.alphas[SLEEVE]).toBeCloseTo(sleeve);
  });

  it('forgets the last animation, unless asked to set out from it', () => {
    const pose = new Pose(skeleton);
    pose.set(wave!, 1000);
    pose.keep();
    pose.set(still!, 0, 0.5);
    expect(pose.alphas[SLEEVE]).toBeCloseTo(0.5);
    pose.set(still!, 0);
    expect(spot(pose, HAND)).toEqual([110, 90]);
    expect(pose.alphas[SLEEVE]).toBe(1);
  });
});
