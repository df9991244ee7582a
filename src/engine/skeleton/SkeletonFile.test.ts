/*
 * Writes the two-bone fixture to bytes, reads it back, and checks that the reader refuses whatever
 * a pose couldn't work with. Damage is made in two ways: by changing the skeleton before it is
 * written, and by cutting or altering the finished bytes.
 */
import { describe, expect, it } from 'vitest';
import { twoBones } from './fixture.ts';
import { Pose } from './Pose.ts';
import { decodeSkeleton, encodeSkeleton, SkeletonFileError, type Skeleton } from './SkeletonFile.ts';

/** Changes the fixture before it is written: what the writer lets through, the reader has to refuse. */
const spoilt = (change: (skeleton: Skeleton) => void) => {
  const skeleton = twoBones();
  change(skeleton);
  return encodeSkeleton(skeleton);
};

describe('skeleton file', () => {
  it('gives back what was written, also out of the middle of a larger buffer', () => {
    const bytes = encodeSkeleton(twoBones());
    const buffer = new Uint8Array(bytes.length + 20);
    // The odd offset catches a reader that ignores where its view begins or expects aligned
    // numbers.
    buffer.set(bytes, 7);
    expect(decodeSkeleton(buffer.subarray(7, 7 + bytes.length))).toEqual(twoBones());
  });

  // Playing relies on these rules: bones are placed in list order from their parent's finished
  // matrix, and time is divided by the duration and by the distance between keys.
  it.each<[string, (skeleton: Skeleton) => void]>([
    ['a bone that hangs on itself', (s) => (s.bones[1]!.parent = 1)],
    ['a slot on a missing bone', (s) => (s.slots[0]!.bone = 2)],
    ['a missing picture at rest', (s) => (s.slots[0]!.shown = 1)],
    ['a missing picture in a timeline', (s) => (s.animations[0]!.timelines[2]!.values[1] = 2)],
    ['a timeline of a missing slot', (s) => (s.animations[0]!.timelines[3]!.target = 9)],
    ['keys out of order', (s) => (s.animations[0]!.timelines[0]!.times[1] = 0)],
    ['an animation without length', (s) => (s.animations[1]!.duration = 0)],
    ['a number that is none', (s) => (s.bones[0]!.x = NaN)],
  ])('refuses %s', (_, change) => {
    expect(() => decodeSkeleton(spoilt(change))).toThrow(SkeletonFileError);
  });

  it('gives one kind of error for any damage, and what it accepts can be posed', () => {
    const whole = encodeSkeleton(twoBones());
    const damaged: Uint8Array[] = [];
    // Five inputs per byte: the file cut off before it, and four copies with that byte replaced.
    // `with` copies, so `whole` stays intact.
    for (let at = 0; at < whole.length; at++) {
      damaged.push(whole.subarray(0, at));
      for (const value of [0, 1, 0x7f, 0xff]) damaged.push(whole.with(at, value));
    }
    let accepted = 0;
    for (const bytes of damaged) {
      let skeleton: Skeleton;
      try {
        skeleton = decodeSkeleton(bytes);
      } catch (error) {
        expect(error).toBeInstanceOf(SkeletonFileError);
        continue;
      }
      accepted++;
      // Outside the `try`, so an error while posing fails the test.
      const pose = new Pose(skeleton);
      for (const animation of skeleton.animations) pose.set(animation, animation.duration / 3);
    }
    // Both bounds together prove that the loop went through both outcomes.
    expect(accepted).toBeGreaterThan(0);
    expect(accepted).toBeLessThan(damaged.length);
  });
});
