/*
 * Plays skeletons on a stage and checks what shows, when a play ends and what remains after
 * disposal. Each test gets a fresh stage and armature, moves time by hand with `ticker.step`, then
 * reads the hand's sprite or the number of ended plays. The armature must be on the stage, since
 * it joins the ticker only when added.
 */
import { Texture, TextureSource, type Container as Node } from 'pixi.js';
import { beforeEach, describe, expect, it } from 'vitest';
import { Stage } from '../display/Stage.ts';
import { Ev } from '../display/types.ts';
import { ticker } from '../time/Ticker.ts';
import type { Armature } from './Armature.ts';
import { twoBones } from './fixture.ts';
import { encodeSkeleton, SkeletonFileError } from './SkeletonFile.ts';
import { SkeletonRuntime } from './SkeletonRuntime.ts';

const frames = {
  sleeve: { x: 0, y: 0, w: 10, h: 20 },
  open: { x: 10, y: 0, w: 8, h: 8 },
  shut: { x: 20, y: 0, w: 8, h: 8 },
};

const runtime = new SkeletonRuntime();
let stage: Stage;
let page: Texture;
let ends: number;
let armature: Armature;

beforeEach(() => {
  stage = new Stage();
  page = new Texture({ source: new TextureSource({ width: 32, height: 32 }) });
  runtime.addSkeleton('arm', encodeSkeleton(twoBones()));
  runtime.addAtlas('arm', { frames }, page);
  armature = stage.addChild(runtime.build('arm')!);
  ends = 0;
  armature.on(Ev.LOOP_COMPLETE, () => ends++);
  // Vitest runs the returned function after each test; the runtime is shared, so `arm` must not
  // stay in it.
  return () => runtime.remove('arm');
});

/**
 * The armature adds one sprite per slot in order, so child 1 is the sprite of slot 1.
 */
const hand = () => (armature.node as Node).children[1]!;

describe('armature', () => {
  // A round takes 1000 ms. With two plays, 1500 ms finish one and leave 500; 499 more reach 999,
  // just short of the end.
  it.each([
    { count: 1, steps: [900, 99], ends: 0, playing: true },
    { count: 1, steps: [900, 101], ends: 1, playing: false },
    { count: 2, steps: [1500, 499], ends: 0, playing: true },
    { count: 2, steps: [5000, 5000], ends: 1, playing: false },
    { count: 0, steps: [1500, 50_000], ends: 0, playing: true },
  ])('plays $count times: $steps ms', ({ count, steps, ends: wanted, playing }) => {
    armature.play('wave', count);
    for (const step of steps) ticker.step(step);
    expect([ends, armature.isPlaying]).toEqual([wanted, playing]);
  });

  it('stays where a play ended, at the start of one that ran backwards', () => {
    armature.play('wave', 1);
    ticker.step(2000);
    expect(hand().x).toBeCloseTo(50);
    armature.play('wave', 1);
    armature.timeScale = -1;
    // The new play hasn't advanced yet, so running backwards it shows 1000 - 0 ms: the end of the
    // animation.
    expect(hand().x).toBeCloseTo(50);
    ticker.step(500);
    expect(hand().x).toBeCloseTo(64.6, 1);
    ticker.step(501);
    expect([hand().x, hand().y, ends]).toEqual([100, 100, 2]);
  });

  it('shows one frame of an animation, stopped', () => {
    armature.gotoAndStop('wave', 10);
    ticker.step(300);
    expect(hand().x).toBeCloseTo(64.6, 1);
    expect(ends).toBe(0);
  });

  it('passes from one animation into another without a jump', () => {
    const soft = { ...twoBones(), blend: 100 };
    runtime.addSkeleton('soft', encodeSkeleton(soft));
    runtime.addAtlas('soft', { frames }, page);
    armature = stage.addChild(runtime.build('soft')!);
    armature.play('wave', 1);
    ticker.step(1000);
    armature.play('still');
    // The blend starts with share 0, which is the kept pose; after 100 of 100 ms only `still`
    // counts.
    expect(hand().x).toBeCloseTo(50);
    ticker.step(100);
    expect(hand().x).toBeCloseTo(110);
    runtime.remove('soft');
  });

  it('lets a listener start the next play', () => {
    // The event is posted after the old play was marked as stopped, so nothing undoes the play
    // started here.
    armature.once(Ev.LOOP_COMPLETE, () => armature.play('still'));
    armature.play('wave', 1);
    ticker.step(1200);
    expect([armature.animationName, armature.isPlaying]).toEqual(['still', true]);
  });

  it('leaves nothing behind', () => {
    const ticks = ticker.count;
    const second = stage.addChild(runtime.build('arm')!);
    second.play('wave');
    second.dispose();
    second.dispose();
    expect(ticker.count).toBe(ticks);
    armature.play('wave');
    runtime.remove('arm');
    expect([stage.numChildren, ticker.count, runtime.size]).toEqual([0, ticks - 1, 0]);
    // The page's own listener remains; textures cut from it must have left the shared source.
    expect(page.source.listenerCount('resize')).toBe(1);
    expect(page.destroyed).toBe(false);
  });

  it('refuses an atlas that does not fit its page', () => {
    // 30 + 8 = 38 reaches past the page's width of 32.
    const far = { frames: { open: { x: 30, y: 0, w: 8, h: 8 } } };
    for (const bad of [null, {}, far]) {
      expect(() => runtime.addAtlas('arm', bad, page)).toThrow(SkeletonFileError);
    }
  });
});
