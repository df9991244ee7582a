/*
 * Builds two models with their animations: a boss with a single bone, and a crossbow whose string
 * and bolt move apart from its stock. Each picture is drawn around 0,0 and shifted down by
 * `ORIGIN`, to where the joints expect it. Timelines name their target by its position in the
 * lists, so the order of joints and pieces must match the numbers used there.
 */
import { type Animation, Kind } from '../../src/engine/skeleton/SkeletonFile.ts';
import { Pen } from '../kit/pen.ts';
import { drawLikeness } from '../world/figures.ts';
import { assemble, type Joint, type Model } from './model.ts';
import { keys, timeline } from './timeline.ts';

// The fight in the couple's house: the boss, and the crossbow that shoots at him.

/** The skeleton's origin in the drawing. */
const ORIGIN = 200;
const BOSS_SIZE = 3.4;

/** The boss falls from above, breathes, and staggers when he is hit. The origin is between his feet. */
export function bossBody(body: number): Model {
  // The only joint lies between the feet. Squashing and stretching work from there, so the soles
  // stay on the ground.
  const joints: Joint[] = [['body', '', 0, ORIGIN]];
  const draw = (ctx: Parameters<typeof drawLikeness>[0]): void => {
    ctx.save();
    ctx.translate(0, ORIGIN);
    // Scaling comes after the shift, so `ORIGIN` itself is not enlarged and the feet land exactly
    // on the joint.
    ctx.scale(BOSS_SIZE, BOSS_SIZE);
    drawLikeness(ctx, 'boss', body);
    ctx.restore();
  };
  const act = (name: string, duration: number, ...lines: Animation['timelines']): Animation => ({
    name,
    duration,
    timelines: lines,
  });
  // `idle` ends on the scale it began with, so it can repeat without a jump. In `chuchang` he
  // lands at 450, and the squash to 1.12 by 0.86 follows at 560. The swings of `hit` shrink from
  // 16 to 12 to 6 and end at rest.
  return assemble(joints, [{ name: 'body', bone: 'body', pictures: [draw] }], () => [
    act('idle', 2000, timeline(Kind.scale, 0, keys('0:1,1 1000:1.012,0.98 2000:1,1'))),
    act(
      'chuchang',
      900,
      timeline(Kind.move, 0, keys('0:0,-420 450:0,0 900:0,0')),
      timeline(Kind.scale, 0, keys('0:0.9,1.1 450:1,1 560:1.12,0.86 760:0.98,1.03 900:1,1')),
      timeline(Kind.alpha, 0, keys('0:0 150:1 900:1')),
    ),
    act(
      'hit',
      400,
      timeline(Kind.move, 0, keys('0:0,0 70:16,-4 170:-12,0 280:6,0 400:0,0')),
      timeline(Kind.rotate, 0, keys('0:0 70:5 200:-3 400:0')),
    ),
  ]);
}

const WOOD = '#a8683c';
const STEEL = '#b9c6d8';
/**
 * Positive y is down, away from the target, so a move by 46 draws the string back.
 */
const DRAWN = 46;

/** The crossbow points upwards. Its string is drawn back, held and released. */
export function crossbow(): Model {
  const joints: Joint[] = [
    ['stock', '', 0, ORIGIN],
    ['string', 'stock', 0, ORIGIN - 22],
    ['bolt', 'stock', 0, ORIGIN - 22],
  ];
  const at = (draw: (pen: Pen) => void) => (ctx: ConstructorParameters<typeof Pen>[0]) =>
    new Pen(ctx, true).at(0, ORIGIN, 1, draw);
  const pieces = [
    {
      name: 'stock',
      bone: 'stock',
      pictures: [
        at((pen) => {
          pen.box(-11, -64, 22, 130, WOOD, 7);
          // The path describes only the right half of the bow; `both` supplies the left.
          pen.both(() => pen.part('M0 -66Q62 -62 92 -20L84 -14Q52 -48 0 -50Z', STEEL));
          pen.ball(0, -56, 9, '#f3c24f');
        }),
      ],
    },
    {
      name: 'string',
      bone: 'string',
      pictures: [at((pen) => pen.both(() => pen.rod('M0 -20L86 -19', '#fff3d0', 3)))],
    },
    {
      name: 'bolt',
      bone: 'bolt',
      pictures: [
        at((pen) => {
          pen.rod('M0 -18V-86', '#ffe0a0', 6);
          pen.part('M0 -116L14 -84H-14Z', '#ff5a4a');
        }),
      ],
    },
  ];
  // String and bolt hold the same places in `joints` and in `pieces`, so one number serves for
  // moving a bone and for fading its picture. Reordering just one list would break that.
  const [STRING, BOLT] = [1, 2];
  const act = (name: string, duration: number, string: string, bolt: string, seen = '0:1'): Animation => ({
    name,
    duration,
    timelines: [
      timeline(Kind.move, STRING, keys(string)),
      timeline(Kind.move, BOLT, keys(bolt)),
      timeline(Kind.alpha, BOLT, keys(seen)),
    ],
  });
  const [rest, back] = ['0,0', `0,${DRAWN}`];
  // The four animations are meant to follow each other: each starts where the one before ends, at
  // rest or drawn back by 46. In `idle3` the string springs past its rest to -8 and settles at
  // 160, while the bolt flies up 460 and fades between 200 and 260. It stays hidden until 450, and
  // the default of `seen` shows it again in `idle`.
  return assemble(joints, pieces, () => [
    act('idle', 1000, `0:${rest}`, `0:${rest}`),
    act('idle1', 300, `0:${rest} 300:${back}`, `0:${rest} 300:${back}`),
    act('idle2', 1000, `0:${back}`, `0:${back}`),
    act('idle3', 450, `0:${back} 60:0,-8 160:${rest}`, `0:${back} 260:0,-460`, '0:1 200:1 260:0 450:0'),
  ]);
}
