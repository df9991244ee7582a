/*
 * Builds small looping models for animations that show an effect instead of a person. effectOf
 * finds the first pattern that fits a name and calls its maker, and the makers written here
 * describe their picture as a list of parts. effect then turns that list into joints, pieces and
 * timelines, which are tied together only by the index of the part. Random values are rolled while
 * the parts are built, not inside the draw functions, so drawing a part again gives the same
 * picture.
 */
import { Path2D } from '@napi-rs/canvas';
import { Ease, Kind, type Animation, type Timeline } from '../../src/engine/skeleton/SkeletonFile.ts';
import type { Context } from '../kit/cel.ts';
import { alpha } from '../kit/colour.ts';
import { DEG, polygon, ribbon } from '../kit/curve.ts';
import { random } from '../kit/random.ts';
import { cloth, curve, glow, place, points } from './brush.ts';
import { PALETTES, TWINKLE, type Element } from './elements.ts';
import { bossBody, crossbow } from './houseBoss.ts';
import { drawFlower, drawPrint } from './emblems.ts';
import { assemble, type Joint, type Model, type Piece } from './model.ts';
import type { Draw } from './pack.ts';
import { keys, timeline, type Key } from './timeline.ts';

/** A part of an effect: a picture that turns around its own joint, and its movement in one cycle. */
interface Part {
  /**
   * The place of the joint. Bursts and petals are painted around this same point, so they grow or
   * turn about their own middle.
   */
  x: number;
  y: number;
  draw: Draw;
  /** The index of another part that carries this one. */
  on?: number;
  /**
   * Each key holds a time and an offset from the joint, not a place on the screen.
   */
  move?: Key[];
  turn?: Key[];
  grow?: Key[];
  fade?: Key[];
}

/** A model for an effect. It has no pose at rest: each animation plays the whole effect, once or repeatedly. */
function effect(duration: number, parts: readonly Part[]): Model {
  // The index serves as the name of joint and piece and as the target of the timelines. A new part
  // put in front of others shifts their indices, so every `on` that points past it must change
  // too.
  const joints = parts.map(({ x, y, on }, i): Joint => [`${i}`, on === undefined ? '' : `${on}`, x, y]);
  const pieces = parts.map(({ draw }, i): Piece => ({ name: `${i}`, bone: `${i}`, pictures: [draw] }));
  const timelines = parts.flatMap((part, i): Timeline[] => [
    ...(part.move ? [timeline(Kind.move, i, part.move, Ease.out)] : []),
    ...(part.turn ? [timeline(Kind.rotate, i, part.turn, Ease.linear)] : []),
    ...(part.grow
      ? [
          timeline(
            Kind.scale,
            i,
            part.grow.map(([t, s, v = s]) => [t, s!, v!] as const),
            Ease.out,
          ),
        ]
      : []),
    ...(part.fade ? [timeline(Kind.alpha, i, part.fade, Ease.linear)] : []),
  ]);
  // Both names share one list of timelines, so they play the same thing.
  const both = ['idle', 'idle1'].map((name): Animation => ({ name, duration, timelines }));
  return assemble(joints, pieces, () => both);
}

/**
 * The height at which circle, petals, waves and leaf put their middle. The fireworks give their
 * own heights.
 */
const MIDDLE = 200;

/** A ring with signs that turns flat on the ground, with light above it and rising sparks. */
function circle(element: Element, size: number): Model {
  const [edge, body, light, core] = PALETTES[element].effect;
  const y = MIDDLE;
  const roll = random(5);
  const ring: Draw = (ctx) => {
    glow(ctx, 0, y, size * 1.25, [light, body, edge]);
    // The thin core line goes over the wide body line of the same radius, which leaves 2 of the
    // body colour on either side.
    for (const [r, width, colour] of [
      [1, 7, body],
      [1, 3, core],
      [0.78, 3, light],
    ] as const) {
      strokeRing(ctx, y, size * r, width, colour);
    }
    ctx.strokeStyle = light;
    ctx.lineWidth = 3;
    for (const turn of [0, 60])
      ctx.stroke(polygon(place(points('0,-1 0.866,0.5 -0.866,0.5'), 0, y, size * 0.76, turn * DEG)));
    for (let i = 0; i < 6; i++) {
      // Sine for x and minus cosine for y put sign 0 at the top and go round clockwise. The radius
      // 0.89 is halfway between the rings at 0.78 and 1.
      const [sin, cos] = [Math.sin(i * 60 * DEG), Math.cos(i * 60 * DEG)];
      drawPrint(ctx, element, sin * size * 0.89, y - cos * size * 0.89, size * 0.075, core);
    }
  };
  const beam: Draw = (ctx) => {
    const fall = ctx.createLinearGradient(0, y - size * 1.9, 0, y);
    fall.addColorStop(0, alpha(light, 0));
    fall.addColorStop(1, alpha(light, 0.6));
    ctx.fillStyle = fall;
    ctx.fill(
      polygon([
        [-size * 0.9, y - size * 1.9],
        [size * 0.9, y - size * 1.9],
        [size * 0.62, y],
        [-size * 0.62, y],
      ]),
    );
  };
  const sparks = Array.from({ length: 12 }, (_, i): Part => {
    const [x, from] = [(roll() - 0.5) * size * 1.7, y + (roll() - 0.5) * size * 0.5];
    // The last spark starts at 11 * 150 = 1650 and lives 1200, so it is gone at 2850, before the
    // cycle of 3000 ends. More sparks or a longer life must still fit.
    const start = i * 150;
    const spark = size * (0.05 + roll() * 0.04);
    return {
      x,
      y: from,
      draw: (ctx) => drawSpark(ctx, x, from, spark, light, core),
      move: [
        [start, 0, 0],
        [start + 1200, 0, -size * (0.9 + roll())],
      ],
      fade: keys('0:0 200:1 700:1 1200:0', start),
    };
  });
  // Part 0 paints nothing. It halves the height of the ring that it carries, so the ring turns
  // inside the squash and its ellipse stays level. After 60 degrees each of the two triangles lies
  // where the other began, so they fit when the cycle starts again.
  return effect(3000, [
    { x: 0, y, draw: () => {}, grow: keys('0:1,0.5') },
    {
      x: 0,
      y,
      on: 0,
      draw: ring,
      turn: keys('0:0 3000:60'),
    },
    {
      x: 0,
      y,
      draw: beam,
      fade: keys('0:0.5 750:1 1500:0.5 2250:1 3000:0.5'),
    },
    ...sparks,
  ]);
}

function strokeRing(ctx: Context, y: number, r: number, width: number, colour: string): void {
  const path = new Path2D();
  path.arc(0, y, r, 0, Math.PI * 2);
  ctx.strokeStyle = colour;
  ctx.lineWidth = width;
  ctx.stroke(path);
}

function drawSpark(ctx: Context, x: number, y: number, size: number, light: string, core: string): void {
  glow(ctx, x, y, size * 2, [core, light, light]);
  ctx.fillStyle = core;
  ctx.fill(polygon(place(TWINKLE, x, y, size * 1.3)));
}

/** Six bursts of light, one after the other, in the upper half of the screen. */
function fireworks(): Model {
  const bursts = [
    [-150, -80, 'dawn'],
    [140, -150, 'flame'],
    [0, 20, 'storm'],
    [-190, 120, 'frost'],
    [190, 90, 'leaf'],
    [-20, -210, 'flame'],
  ] as const;
  return effect(
    3000,
    bursts.map(([x, y, element], i): Part => {
      // The sixth burst starts at 1900 and has faded at 2950, just inside the cycle of 3000.
      const start = i * 380;
      return {
        x,
        y,
        draw: (ctx) => drawBurst(ctx, x, y, element),
        grow: keys('0:0.05 900:1', start),
        move: keys('300:0,0 1050:0,26', start),
        fade: keys('0:0 60:1 600:1 1050:0', start),
      };
    }),
  );
}

function drawBurst(ctx: Context, x: number, y: number, element: Element): void {
  const [, body, light, core] = PALETTES[element].effect;
  for (const [rays, reach, from] of [
    [16, 125, 40],
    [10, 72, 16],
  ] as const) {
    for (let i = 0; i < rays; i++) {
      // Adding `reach` as an angle only shifts the wreath, so the inner and outer rays start from
      // different directions.
      const turn = (i / rays) * Math.PI * 2 + reach;
      // `fall` lowers a point on the screen. It grows from 0 to 2 to 9 along the ray, which bends
      // the ray downwards.
      const at = (r: number, fall: number) =>
        [x + Math.cos(turn) * r, y + Math.sin(turn) * r + fall] as const;
      ctx.fillStyle = i % 2 ? body : light;
      ctx.fill(
        ribbon(curve([at(from, 0), at((from + reach) / 2, 2), at(reach, 9)], 8), (t) => 0.6 + t * 2.4),
      );
      drawSpark(ctx, ...at(reach, 9), 6, light, core);
    }
  }
}

/** Petals that the wind blows across the screen. */
function petals(): Model {
  const roll = random(11);
  return effect(
    6000,
    Array.from({ length: 22 }, (_, i): Part => {
      const [x, y] = [(roll() - 0.5) * 640, MIDDLE + (roll() - 0.5) * 260];
      const size = 9 + roll() * 9;
      const start = (i / 22) * 3000;
      // Always negative, from -60 to -180. The petal starts at -drift, right of its joint, and
      // ends as far to the left, while it sinks by 840.
      const drift = -60 - roll() * 120;
      return {
        x,
        y,
        draw: (ctx) => drawFlower(ctx, x, y, size, cloth(i % 3 ? '#ffb3c8' : '#fff0f2'), '#ffe07a'),
        move: [
          [start, -drift, -420],
          [start + 3000, drift, 420],
        ],
        turn: [
          [start, 0],
          [start + 3000, roll() < 0.5 ? 300 : -300],
        ],
        fade: keys('0:0 300:1 2500:1 3000:0', start),
      };
    }),
  );
}

/** Light on the waves of the sea. */
function waves(): Model {
  const roll = random(23);
  return effect(
    6000,
    Array.from({ length: 30 }, (_, i): Part => {
      const [x, y] = [(roll() - 0.5) * 620, MIDDLE + (roll() - 0.5) * 900];
      const half = 16 + roll() * 26;
      // The starts spread over 3600, so the last glint begins at 3480 and ends at 5880, within the
      // cycle of 6000.
      const start = (i / 30) * 3600;
      return {
        x,
        y,
        draw: (ctx) => {
          ctx.fillStyle = alpha('#ffffff', 0.5);
          ctx.fill(
            ribbon(
              curve(
                [
                  [x - half, y + 3],
                  [x, y - 3],
                  [x + half, y + 3],
                ],
                10,
              ),
              (t) => 2.4 * Math.sin(t * Math.PI),
            ),
          );
        },
        move: [
          [start, -14, 0],
          [start + 2400, 14, 4],
        ],
        fade: keys('0:0 700:1 1600:1 2400:0', start),
      };
    }),
  );
}

/** A page of a book that turns from right to left. */
function leaf(): Model {
  const [w, h] = [280, 400];
  const page: Draw = (ctx) => {
    const paper = ctx.createLinearGradient(0, 0, w, 0);
    paper.addColorStop(0, '#c9b08a');
    paper.addColorStop(0.12, '#f3e3c2');
    paper.addColorStop(1, '#fff6e0');
    ctx.fillStyle = paper;
    ctx.fillRect(0, -h / 2, w, h);
    ctx.fillStyle = alpha('#8a6a48', 0.35);
    // Rows of bars stand in for text. The remainder gives three lengths in turn, 196, 216 and 176,
    // and adding h keeps it from becoming negative, since y starts at -156.
    for (let y = 44 - h / 2; y < h / 2 - 30; y += 26) ctx.fillRect(28, y, w - 64 - ((y + h) % 3) * 20, 4);
  };
  // The page is painted from x 0 to the right, so a width that goes from 1 to -1 folds it over
  // that edge to the left. It is almost edge-on at 200, where the height swells to 1.08.
  return effect(400, [
    {
      x: 0,
      y: MIDDLE,
      draw: page,
      grow: [
        [0, 1, 1],
        [200, 0.02, 1.08],
        [400, -1, 1],
      ],
      fade: keys('0:0 60:1 340:1 400:0'),
    },
  ]);
}

/** The names of animations that don't show a person. */
const EFFECTS: readonly (readonly [RegExp, (match: RegExpExecArray) => Model])[] = [
  [/^nu$/, crossbow],
  [/^houseBoss_(\d+)$/, ([, body]) => bossBody(Number(body))],
  [/anniu|button/, () => circle('dawn', 90)],
  [/yanhua/, fireworks],
  [/huaban|guochang/, petals],
  [/^boat_water$/, waves],
  [/^dcbook$/, leaf],
  [/^heal|xiaowu/, () => circle('leaf', 200)],
  [/bosslaixi/, () => circle('flame', 250)],
  [/kuafushenyupaihang/, () => circle('dawn', 80)],
  [/choujiang|nvshendian|paihang|clock/, () => circle('dawn', 230)],
];

export function effectOf(name: string): Model | undefined {
  // The first match wins, so narrow patterns must stand before wide ones. A name with
  // `kuafushenyupaihang` also contains `paihang` and would get the circle of 230 instead of 80 if
  // the last two rows changed places. Without a match the result is undefined.
  for (const [pattern, make] of EFFECTS) {
    const match = pattern.exec(name);
    if (match) return make(match);
  }
  return undefined;
}
