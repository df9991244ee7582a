/*
 * Prepares the painting steps for one arm; nothing is drawn until the caller runs them. The pose
 * picks one of two sets of outlines and joints, all given for positive x, and the factor s of 1 or
 * -1 mirrors them on use. The kind of sleeve decides whether the outlines or only the joints are
 * needed. The steps share one closure for the hand and must run in the order of their fields,
 * because later cloth covers the ends of earlier parts.
 */
import { type Context, type Tones } from '../kit/cel.ts';
import { capsule, DEG, ellipse, ribbon, smooth, type Point } from '../kit/curve.ts';
import { area, border, curve, folds, points, side, type Fold, type Line } from './brush.ts';
import { drawHand, type Grip } from './hand.ts';
import type { Look } from './look.ts';

/** The parts of one arm, in the order in which they are painted. Hems and cuffs hide the joints. */
export interface Arm {
  /**
   * Missing for a fitted sleeve, which has no open cuff to look into, so a caller must allow for
   * that.
   */
  lining?: (ctx: Context) => void;
  hand: (ctx: Context) => void;
  forearm: (ctx: Context) => void;
  upper: (ctx: Context) => void;
}

/**
 * The shapes of one pose. Code that uses a point multiplies x by s and leaves y alone, so a number
 * changed here moves the arm on both sides.
 */
interface Cut {
  lining: Line;
  sleeve: Line;
  sleeveFolds: readonly Fold[];
  cuff: Line;
  span: readonly [number, number];
  upper: Line;
  upperFold: Fold;
  hem: Line;
  /** The joints of the arm below its sleeve. */
  joints: readonly [shoulder: Point, elbow: Point, wrist: Point];
  hand: readonly [x: number, y: number, turn: number];
}

const HANGING: Cut = {
  lining: points('182,372! 150,402 112,446 92,470! 120,420 140,388'),
  sleeve: points('98,286 118,268 142,280 166,330 184,374! 152,398 116,440 88,476! 80,410 88,330'),
  sleeveFolds: [
    {
      path: points('124,290 132,350 118,440'),
      width: 10,
    },
    {
      path: points('104,300 104,370 96,450'),
      width: 8,
    },
    {
      path: points('140,300 156,350 160,400'),
      width: 7,
    },
  ],
  cuff: points('183,371 150,396 114,438 87,473'),
  span: [260, 480],
  upper: points('54,150 82,152 106,186 140,262 149,302! 116,318 84,300! 72,236'),
  upperFold: {
    path: points('78,180 104,232 116,300'),
    width: 8,
  },
  hem: points('150,300 117,316 83,299'),
  joints: [
    [78, 172],
    [116, 292],
    [150, 386],
  ],
  hand: [153, 398, 72],
};

/**
 * The wrist at y 214 lies above the elbow at 296, because y grows downwards. `jointsOf` in
 * bones.ts repeats the elbows and wrists of both poses as plain numbers, so change them together.
 */
const RAISED: Cut = {
  lining: points('158,202! 196,240 230,330 206,424! 200,330 180,250'),
  sleeve: points('158,202! 128,240 102,280 104,318 132,344 168,390 206,426! 204,340 184,258'),
  sleeveFolds: [
    {
      path: points('118,300 150,330 190,400'),
      width: 9,
    },
    {
      path: points('126,268 160,290 196,350'),
      width: 8,
    },
  ],
  cuff: points('158,204 184,258 203,340 205,422'),
  span: [200, 430],
  upper: points('54,150 82,152 108,186 148,262 160,300! 128,324 90,306! 72,236'),
  upperFold: {
    path: points('84,180 104,240 122,312'),
    width: 8,
  },
  hem: points('161,299 128,322 89,305'),
  joints: [
    [78, 172],
    [128, 296],
    [176, 214],
  ],
  hand: [179, 207, -34],
};

/** The arm on one side of the picture. */
export function armOf(look: Look, s: number, raised: boolean, grip: Grip): Arm {
  const cut = raised ? RAISED : HANGING;
  const hand = (ctx: Context) => {
    const [, elbow, wrist] = cut.joints;
    const [x, y, turn] = cut.hand;
    // Skin is painted only on the last 38 percent of the forearm; the sleeve lies over its start.
    // For the hanging arm that start is x 116 + 34 * 0.62 = 137.08 and y 292 + 94 * 0.62 = 350.28.
    const near = 0.62;
    const from = [elbow[0] + (wrist[0] - elbow[0]) * near, elbow[1] + (wrist[1] - elbow[1]) * near] as const;
    // The wider pass comes first, so that 1.6 units of the line colour stay visible around the
    // skin as an outline.
    for (const [colour, more] of [
      [look.skin.line, 1.6],
      [look.skin.base, 0],
    ] as const) {
      ctx.fillStyle = colour;
      ctx.fill(capsule(from[0] * s, from[1], 10.5 + more, wrist[0] * s, wrist[1], 8 + more));
    }
    // Mirroring a direction in degrees gives 180 minus it: the hanging hand's 72 becomes 108.
    drawHand(ctx, look.skin, { x: x * s, y, turn: s > 0 ? turn : 180 - turn, flip: s, grip });
  };
  return look.sleeve === 'fitted' ? fitted(look, cut, s, hand) : flowing(look, cut, s, hand);
}

/** A sleeve that widens to a long open cuff. The veil is thin and pale, below a short upper sleeve. */
function flowing(look: Look, cut: Cut, s: number, hand: Arm['hand']): Arm {
  const veil = look.sleeve === 'veil';
  const cloth = veil ? look.light : look.main;
  const lining = veil ? look.main : look.dark;
  const trim = { metal: look.metal, motif: look.main.base };
  const shape = (line: Line) => smooth(side(line, s));
  const creases = (list: readonly Fold[]) => list.map((fold) => ({ ...fold, path: side(fold.path, s) }));
  return {
    lining: (ctx) => area(ctx, shape(cut.lining), lining, { shade: 3, rim: 0 }),
    hand,
    forearm: (ctx) => {
      // A veil fades to the hair's tip colour. For other sleeves `bottom` is undefined, and `area`
      // falls back to its mix with the shade.
      area(ctx, shape(cut.sleeve), cloth, {
        shade: 9,
        span: cut.span,
        bottom: veil ? look.hair.tip : undefined,
        inside: () => folds(ctx, cloth, creases(cut.sleeveFolds)),
      });
      border(ctx, side(cut.cuff, s), { width: 7, ...trim });
    },
    upper: (ctx) => {
      area(ctx, shape(cut.upper), look.main, {
        shade: 9,
        span: [140, 320],
        inside: () => folds(ctx, look.main, creases([cut.upperFold])),
      });
      border(ctx, side(cut.hem, s), { width: 6, metal: look.metal });
    },
  };
}

/** A narrow sleeve: a puff at the shoulder, and a long glove with a metal cuff at both ends. */
function fitted(look: Look, cut: Cut, s: number, hand: Arm['hand']): Arm {
  // Only the joints of the pose shape this sleeve; its outlines, folds and span have no effect
  // here.
  const [shoulder, elbow, wrist] = cut.joints;
  const limb = (a: Point, b: Point, ra: number, rb: number) =>
    capsule(a[0] * s, a[1], ra, b[0] * s, b[1], rb);
  // Draws a band across the glove. `at` is an index into the 21 samples from elbow to wrist, so it
  // must be a whole number from 0 to 20; `half` is half the band's length.
  const ring = (ctx: Context, at: number, half: number) => {
    const line = curve([elbow, wrist], 20);
    const [x, y] = line[at]!;
    // The x difference is mirrored before the angle is taken, because the bow is turned in picture
    // coordinates, around a point that is mirrored too.
    const turn = Math.atan2(wrist[1] - elbow[1], (wrist[0] - elbow[0]) * s);
    const bow: Line = [
      [0, -half],
      [2.5, 0],
      [0, half],
    ];
    const path = bow.map(
      ([u, v]) =>
        [
          x * s + u * Math.cos(turn) - v * Math.sin(turn),
          y + u * Math.sin(turn) + v * Math.cos(turn),
        ] as const,
    );
    border(ctx, path, { width: 4.5, metal: look.metal });
  };
  const glove: Tones = look.dark;
  return {
    hand,
    forearm: (ctx) => {
      area(ctx, limb(elbow, wrist, 17, 11), glove, { shade: 5, rim: 1.4 });
      ring(ctx, 18, 12);
      ring(ctx, 4, 17.5);
    },
    upper: (ctx) => {
      // The radius of 17.5 at the elbow exceeds the glove's 17, so this sleeve covers the glove's
      // round end, provided the forearm was painted before.
      area(ctx, limb(shoulder, elbow, 22, 17.5), look.light, { shade: 7, span: [160, 300] });
      const puff = ellipse(shoulder[0] * s + s * 5, shoulder[1] + 16, 31, 37, -s * 22 * DEG);
      area(ctx, puff, look.main, {
        shade: 9,
        inside: () =>
          folds(ctx, look.main, [
            {
              path: side(points('70,150 84,184 88,224'), s),
              width: 7,
            },
            {
              path: side(points('88,152 104,182 104,214'), s),
              width: 6,
            },
            {
              path: side(points('60,156 66,190 76,222'), s),
              width: 5,
            },
          ]),
      });
      const hem = curve(side(points('61,214 88,224 114,206'), s), 20);
      ctx.fillStyle = look.metal.line;
      ctx.fill(ribbon(hem, () => 6));
      border(ctx, side(points('61,214 88,224 114,206'), s), { width: 5, metal: look.metal });
    },
  };
}
