/** Degrees: forward from hanging down, outwards (negative across the body), and the bend of the elbow. */
export type ArmPose = readonly [pitch: number, yaw: number, elbow: number];
export type WeaponPose = readonly [pitch: number, yaw: number];
/** Degrees: forward, and the bend of the knee. */
export type LegPose = readonly [hip: number, knee: number];

/** The pose of a figure. The weapon is in its right hand. */
export interface Pose {
  /** How far the chest turns to the figure's left. */
  readonly twist: number;
  readonly lean: number;
  /** How far the hips move forward, in units of the figure. */
  readonly step: number;
  /** How far the feet are above the ground. */
  readonly lift: number;
  readonly weaponArm: ArmPose;
  readonly freeArm: ArmPose;
  readonly weapon: WeaponPose;
  readonly weaponLeg: LegPose;
  readonly freeLeg: LegPose;
  readonly head: readonly [pitch: number, yaw: number, roll: number];
}

export const FRAMES = 8;
export type Action = 'stand' | 'move' | 'act0' | 'act1' | 'act2' | 'act' | 'die';

type Strike = readonly [
  body: readonly [twist: number, lean: number, step: number, lift: number],
  weaponArm: ArmPose,
  weapon: WeaponPose,
  freeArm: ArmPose,
  weaponLeg: LegPose,
  freeLeg: LegPose,
];

type Fall = readonly [lean: number, arms: ArmPose, weaponLeg: LegPose, freeLeg: LegPose, bow: number];

/** A cut to the side: from behind the right shoulder, past the front, to the left. */
// oxfmt-ignore
const SIDE_CUT: readonly Strike[] = [
  [[-18, 0, -1, 0], [52, 50, 50], [118, 66], [30, 20, 50], [8, 10], [-8, 6]],
  [[-46, -5, -3, -1], [86, 100, 46], [104, 168], [52, 10, 40], [22, 24], [-14, 14]],
  [[-6, 8, 2, 0], [84, 62, 8], [92, 74], [26, 60, 40], [36, 22], [-24, 6]],
  [[34, 15, 6, -1.5], [86, 0, 0], [88, -14], [-14, 50, 40], [44, 44], [-36, 10]],
  [[50, 15, 7, -2], [80, -26, 6], [84, -58], [-34, 50, 36], [46, 50], [-38, 12]],
  [[48, 13, 6, -1.5], [76, -30, 12], [88, -72], [-30, 50, 36], [42, 44], [-36, 12]],
  [[26, 7, 3, 0], [60, -14, 34], [104, -44], [-8, 50, 36], [24, 22], [-20, 8]],
  [[4, 2, 1, 0], [38, 24, 38], [126, 20], [6, 60, 26], [8, 6], [-8, 4]],
];

/** A backhand cut: from the left to the right. */
// oxfmt-ignore
const BACK_HAND: readonly Strike[] = [
  [[14, 3, 0, 0], [50, 10, 46], [120, 0], [16, 40, 40], [-4, 6], [8, 8]],
  [[40, 5, 0, -1], [70, -30, 56], [108, -70], [-10, 50, 40], [-14, 10], [20, 22]],
  [[50, 3, -1, -1.5], [74, -42, 60], [104, -96], [-24, 50, 40], [-16, 14], [22, 28]],
  [[16, 10, 4, -1], [84, -6, 16], [92, -30], [10, 40, 50], [-30, 10], [38, 34]],
  [[-30, 12, 6, -2], [86, 62, 0], [90, 80], [44, 10, 50], [-36, 12], [44, 48]],
  [[-44, 10, 6, -2], [82, 86, 4], [92, 118], [54, 0, 50], [-34, 12], [42, 46]],
  [[-26, 5, 3, 0], [60, 66, 26], [112, 84], [36, 20, 44], [-18, 8], [24, 22]],
  [[-8, 2, 1, 0], [36, 44, 34], [130, 58], [16, 50, 30], [-6, 4], [8, 6]],
];

// oxfmt-ignore
const CHOP: readonly Strike[] = [
  [[-8, -3, 0, 1], [90, 20, 50], [150, 20], [80, 10, 60], [4, 8], [-4, 8]],
  [[-12, -9, -2, 3], [146, 40, 20], [170, 30], [140, 10, 50], [14, 20], [-10, 10]],
  [[-10, -10, -3, 6], [154, 42, 16], [176, 30], [152, 8, 46], [24, 50], [-16, 40]],
  [[4, 12, 5, 3], [118, 6, 10], [120, 4], [104, 0, 20], [40, 34], [-26, 10]],
  [[10, 24, 8, -3], [72, 4, 0], [66, 2], [60, -6, 12], [50, 60], [-40, 14]],
  [[10, 25, 8, -3.5], [66, 4, 2], [60, 2], [54, -6, 14], [50, 62], [-40, 14]],
  [[4, 12, 4, -1], [56, 12, 24], [88, 14], [40, 14, 34], [28, 30], [-22, 10]],
  [[-4, 3, 1, 0], [34, 28, 34], [124, 40], [14, 50, 28], [8, 8], [-8, 6]],
];

/** Casting a spell: crouch, raise the weapon, and release it forwards. */
// oxfmt-ignore
const CAST: readonly Strike[] = [
  [[-10, 4, 0, -1], [40, 30, 60], [140, 40], [40, 10, 70], [6, 10], [-8, 10]],
  [[-20, 8, -1, -3], [34, 50, 70], [110, 60], [30, 20, 80], [24, 40], [-14, 30]],
  [[-4, -8, 0, 2], [138, 66, 10], [166, 74], [60, 60, 30], [4, 4], [-10, 4]],
  [[0, -10, 0, 4], [146, 64, 6], [172, 70], [76, 66, 20], [2, 2], [-10, 2]],
  [[0, -10, 0, 3.5], [146, 64, 6], [172, 70], [76, 66, 20], [2, 2], [-10, 2]],
  [[16, 12, 4, -1], [100, 44, 0], [104, 52], [40, 50, 40], [36, 30], [-28, 10]],
  [[12, 9, 3, -1], [94, 44, 4], [102, 54], [34, 50, 40], [30, 26], [-24, 10]],
  [[0, 2, 1, 0], [40, 30, 34], [130, 36], [14, 50, 28], [8, 8], [-8, 6]],
];

/** Falling: thrown back, on the knees, bowed. Weapon and wings have disappeared. */
// oxfmt-ignore
const FALL: readonly Fall[] = [
  [-12, [60, 70, 30], [10, 8], [-12, 8], -8],
  [-20, [84, 76, 20], [22, 16], [-6, 20], -14],
  [-10, [50, 60, 40], [26, 48], [10, 46], -6],
  [8, [20, 40, 30], [30, 116], [22, 112], 4],
  [26, [30, 20, 20], [26, 116], [20, 112], 12],
  [44, [44, 16, 10], [26, 118], [20, 114], 18],
  [54, [54, 16, 6], [26, 118], [20, 114], 22],
  [56, [56, 16, 6], [26, 118], [20, 114], 24],
];

/** One leg during a step, from touching the ground to reaching forward. The other leg is four frames later. */
// oxfmt-ignore
const RUN: readonly LegPose[] = [
  [34, 6], [26, 20], [6, 8], [-16, 4], [-32, 14], [-20, 62], [14, 74], [36, 38],
];
const RUN_LIFT = [0, -0.6, 1.2, 2.6];

const STRIKES = { act0: SIDE_CUT, act1: BACK_HAND, act2: CHOP, act: CAST };

function standing(frame: number): Pose {
  const s = Math.sin((frame / FRAMES) * Math.PI * 2);
  return {
    twist: -6,
    lean: 1 + s * 0.8,
    step: 0,
    lift: -0.5 - 0.5 * s,
    weaponArm: [26 + s * 2, 36, 34],
    freeArm: [9, 70, 22 + s * 3],
    weapon: [138 + s * 1.5, 52],
    weaponLeg: [3, 0],
    freeLeg: [-3, 0],
    head: [0, 0, s * 1.2],
  };
}

function running(frame: number): Pose {
  const angle = (frame / FRAMES) * Math.PI * 2;
  const c = Math.cos(angle);
  return {
    twist: c * 12,
    lean: 9,
    step: 0,
    lift: RUN_LIFT[frame % 4]!,
    weaponArm: [4 - c * 38, 14, 42 - c * 14],
    freeArm: [4 + c * 40, 14, 46 + c * 16],
    weapon: [84 - c * 10, 116 + c * 8],
    weaponLeg: RUN[frame % 8]!,
    freeLeg: RUN[(frame + 4) % 8]!,
    head: [0, 0, Math.sin(angle) * 1.5],
  };
}

function falling(frame: number): Pose {
  const [lean, arm, weaponLeg, freeLeg, bow] = FALL[frame]!;
  return {
    twist: 0,
    lean,
    step: 0,
    lift: frame === 1 ? 2 : 0,
    weaponArm: arm,
    freeArm: arm,
    weapon: [60, 20],
    weaponLeg,
    freeLeg,
    head: [bow, 0, 0],
  };
}

/** Frames count from 0. */
export function poseOf(action: Action, frame: number): Pose {
  if (action === 'stand') return standing(frame);
  if (action === 'move') return running(frame);
  if (action === 'die') return falling(frame);
  const [[twist, lean, step, lift], weaponArm, weapon, freeArm, weaponLeg, freeLeg] = STRIKES[action][frame]!;
  // The head turns back by about half the twist, so that the eyes stay on the target.
  const head = [0, -twist * 0.55, 0] as const;
  return { twist, lean, step, lift, weaponArm, weapon, freeArm, weaponLeg, freeLeg, head };
}

const blend = <T extends readonly number[]>(a: T, b: T, t: number): T =>
  a.map((v, i) => v + (b[i]! - v) * t) as unknown as T;

/** The pose between two frames, for the path of a blade. */
export function poseBetween(action: Action, at: number): Pose {
  const frame = Math.floor(at);
  const a = poseOf(action, frame);
  const b = poseOf(action, Math.min(FRAMES - 1, frame + 1));
  const t = at - frame;
  const number = (key: 'twist' | 'lean' | 'step' | 'lift') => a[key] + (b[key] - a[key]) * t;
  return {
    twist: number('twist'),
    lean: number('lean'),
    step: number('step'),
    lift: number('lift'),
    weaponArm: blend(a.weaponArm, b.weaponArm, t),
    freeArm: blend(a.freeArm, b.freeArm, t),
    weapon: blend(a.weapon, b.weapon, t),
    weaponLeg: blend(a.weaponLeg, b.weaponLeg, t),
    freeLeg: blend(a.freeLeg, b.freeLeg, t),
    head: blend(a.head, b.head, t),
  };
}
