import {
  Ease,
  Kind,
  type Animation,
  type Bone,
  type Slot,
  type Timeline,
} from '../../src/engine/skeleton/SkeletonFile.ts';
import type { BoneName } from './bones.ts';
import type { Look } from './look.ts';
import { flights, MOTES } from './motes.ts';
import { keys, timeline, type Key } from './timeline.ts';

/** The length of `idle`. It is a multiple of the period of every swing below. */
const IDLE = 12000;
const ATTACK = 2000;
const BREATH = 4000;

interface Swing {
  /** Degrees. A sideways turn of an arm is meant for a raised arm on the right. */
  turn?: number;
  x?: number;
  y?: number;
  period?: number;
  /** The delay in periods. It is longer for parts further from the body. */
  delay?: number;
}

const SWINGS: Partial<Record<BoneName, Swing>> = {
  waist: { turn: 0.3, delay: 0 },
  chest: { turn: 0.5, y: 2, delay: 0.1 },
  head: { turn: 1.6, y: 1.2, delay: 0.12 },
  features: { x: 1.8, period: 6000, delay: 0.1 },
  fringe: { x: 0.9, period: 6000, delay: 0.1 },
  'back hair': { turn: 1.4, x: -1.2, delay: 0.3 },
  'left tail': { turn: 3, delay: 0.25 },
  'right tail': { turn: 3, delay: 0.3 },
  'left lock': { turn: 2.2, delay: 0.22 },
  'right lock': { turn: 2.2, delay: 0.28 },
  'left earring': { turn: 5, period: 2000 },
  'right earring': { turn: 5, period: 2000, delay: 0.1 },
  'raised arm': { turn: 1.4, delay: 0.08 },
  'raised forearm': { turn: 2, delay: 0.18 },
  'hanging arm': { turn: -1.4, delay: 0.08 },
  'hanging forearm': { turn: -2, delay: 0.18 },
  skirt: { turn: 0.6, delay: 0.2 },
  train: { turn: 1.2, delay: 0.3 },
  cape: { turn: 1.3, delay: 0.28 },
  sash: { turn: 0.3, delay: 0.15 },
  tassels: { turn: 2, delay: 0.3 },
  'left behind': { turn: 3, y: 4, period: 6000, delay: 0.2 },
  'right behind': { turn: -3, y: 4, period: 6000, delay: 0.25 },
  wheel: { turn: 8, period: IDLE },
  power: { y: 4, period: 2400 },
  air: { x: 9, period: 3000 },
};

/** How a bone moves in the attack. */
interface AttackPose {
  /** Degrees, if the raised arm is on the right of the picture. */
  turn: number;
  /** The delay in milliseconds. */
  late?: number;
  /** Swings beyond its place before it comes to rest. */
  loose?: boolean;
}

const CAST: Partial<Record<BoneName, AttackPose>> = {
  waist: { turn: 2 },
  chest: { turn: 3, late: 30 },
  head: { turn: -7, late: 60 },
  'back hair': { turn: -4, late: 120, loose: true },
  'left tail': { turn: -12, late: 120, loose: true },
  'right tail': { turn: -9, late: 140, loose: true },
  'left lock': { turn: -6, late: 110, loose: true },
  'right lock': { turn: -5, late: 110, loose: true },
  'left earring': { turn: 7, late: 60, loose: true },
  'right earring': { turn: 7, late: 60, loose: true },
  'raised arm': { turn: -24, late: 20 },
  'raised forearm': { turn: 8, late: 60 },
  'raised hand': { turn: 8, late: 90 },
  'hanging arm': { turn: 16, late: 40 },
  'hanging forearm': { turn: 26, late: 80 },
  'hanging hand': { turn: 14, late: 110 },
  skirt: { turn: -2, late: 100, loose: true },
  train: { turn: -5, late: 130, loose: true },
  cape: { turn: -6, late: 130, loose: true },
  sash: { turn: -3, late: 40 },
  tassels: { turn: -6, late: 120, loose: true },
  'left behind': { turn: 6, late: 100, loose: true },
  'right behind': { turn: 6, late: 120, loose: true },
  wheel: { turn: 60 },
};

/** A staff is pushed upwards. The arm swings less, so that the staff stays upright. */
const STRIKE: typeof CAST = {
  ...CAST,
  head: { turn: -6, late: 60 },
  'raised arm': { turn: -22, late: 20 },
  'raised forearm': { turn: -2, late: 50 },
  'raised hand': { turn: 20, late: 60 },
};

/** How much of the pose is reached at each moment of the attack: prepare, swing beyond it, hold, and return. */
const CURVE = keys('0:0 250:-0.22 500:1.1 680:0.98 1300:1.02 2000:0');
const LOOSE_CURVE = keys('0:0 250:-0.3 480:1.5 780:0.7 1050:1.08 1300:0.95 1640:-0.35 2000:0');

/** An exact sine curve, with keys from before the start until after the end. */
function swing(
  kind: Timeline['kind'],
  target: number,
  sizes: number[],
  { period = BREATH, delay = 0 }: Swing,
): Timeline {
  const list: Key[] = [];
  for (let half = -2; ; half++) {
    const time = period * (delay + 0.25 + half / 2);
    if (time + period / 2 < 0) continue;
    list.push([time, ...sizes.map((size) => (half % 2 ? -size : size))]);
    if (time >= IDLE) return timeline(kind, target, list);
  }
}

const sideways = (name: string) => /arm|hand/.test(name);

/** `idle` and the attack. */
export function movesOf(
  look: Look,
  bones: readonly Bone[],
  slots: readonly Slot[],
): [idle: Animation, attack: Animation] {
  const slot = (name: string) => slots.findIndex((s) => s.name === name);
  const bone = (name: string) => bones.findIndex((b) => b.name === name);
  const air = (duration: number) =>
    (look.fighter ? [] : MOTES).flatMap((mote) =>
      flights(look.element, mote, bone(mote.name), slot(mote.name), duration),
    );
  return [
    {
      name: 'idle',
      duration: IDLE,
      timelines: [...idle(look, bones), blink(slot('eyes'), look.raised * 350), ...air(IDLE)],
    },
    {
      name: 'idle1',
      duration: ATTACK,
      timelines: [
        ...attack(look, bones),
        ...air(ATTACK),
        timeline(Kind.picture, slot('mouth'), keys('0:0 330:1 1350:0'), Ease.hold),
        timeline(
          Kind.picture,
          slot('eyes'),
          keys(look.shut ? '0:0 300:1 1380:0' : '0:0 180:1 300:0'),
          Ease.hold,
        ),
      ],
    },
  ];
}

function idle({ raised }: Look, bones: readonly Bone[]): Timeline[] {
  return bones.flatMap(({ name }, i) => {
    const move = SWINGS[name as BoneName];
    if (!move) return [];
    const { turn = 0, x = 0, y = 0 } = move;
    const out: Timeline[] = [];
    if (turn) out.push(swing(Kind.rotate, i, [sideways(name) ? -turn * raised : turn], move));
    if (x || y) out.push(swing(Kind.move, i, [x, y], move));
    return out;
  });
}

/** She blinks about every 3.6 seconds, and once twice in a row, so that it doesn't look mechanical. */
function blink(eyes: number, later: number): Timeline {
  const list: Key[] = [[0, 0]];
  for (const time of [1900, 5600, 5900, 9300]) list.push([time + later, 1], [time + later + 140, 0]);
  return timeline(Kind.picture, eyes, list, Ease.hold);
}

function attack({ held, raised }: Look, bones: readonly Bone[]): Timeline[] {
  const pose = held === 'staff' || held === 'sword' ? STRIKE : CAST;
  return bones.flatMap(({ name }, i) => {
    // The goddess crouches a little, and then rises from the ground.
    if (name === 'root')
      return [
        timeline(
          Kind.move,
          i,
          CURVE.map(([time, share]): Key => [time, 0, share! * -12]),
        ),
      ];
    if (name === 'power') {
      const sizes = keys('0:1 250:0.8 520:1.6 700:1.42 1000:1.55 1300:1.45 2000:1');
      return [
        timeline(
          Kind.scale,
          i,
          sizes.map(([time, size]): Key => [time, size!, size!]),
        ),
      ];
    }
    const part = pose[name as BoneName];
    if (!part) return [];
    const { turn, late = 0, loose } = part;
    const moments = (loose ? LOOSE_CURVE : CURVE).map(([time, share]): Key => {
      const inside = time > 0 && time < ATTACK;
      return [inside ? time + late : time, share! * turn * raised];
    });
    return [timeline(Kind.rotate, i, moments)];
  });
}
