import { clamp, DEG } from '#art/kit/curve';
import type { ArmPose, LegPose, Pose } from './pose.ts';
import { add, SHEET_TURN, TILT, times, turnX, turnY, type Direction, type Place, type Vec } from './space.ts';

/** The lengths and half widths of the bones, in units of the figure (1.14 pixels). */
export interface Build {
  hips: number;
  thigh: number;
  shin: number;
  ankle: number;
  foot: number;
  spine: number;
  shoulders: number;
  neck: number;
  upperArm: number;
  forearm: number;
  /** The radius of the head. */
  head: number;
  /** How far the head is in front of the neck. */
  headForward: number;
  /** How far the legs lean sideways. */
  splay: number;
}

export const HERO_BUILD: Build = {
  hips: 5,
  thigh: 14.6,
  shin: 13.6,
  ankle: 3.6,
  foot: 6.6,
  spine: 17,
  shoulders: 9.6,
  neck: 3.5,
  upperArm: 11,
  forearm: 10.5,
  head: 18,
  headForward: 1,
  splay: 0.07,
};

export interface Arm {
  /** -1 for the arm with the weapon, 1 for the other one. */
  readonly side: -1 | 1;
  readonly shoulder: Place;
  readonly elbow: Place;
  readonly wrist: Place;
  readonly elbowAt: Vec;
  readonly wristAt: Vec;
}

export interface Leg {
  readonly hip: Place;
  readonly knee: Place;
  readonly ankle: Place;
  readonly toe: Place;
  readonly kneeAt: Vec;
}

export interface Skeleton {
  readonly build: Build;
  readonly pose: Pose;
  /** The direction of the whole figure, in radians. */
  readonly turn: number;
  readonly hips: Vec;
  readonly neck: Vec;
  readonly weaponAim: Vec;
  readonly weaponArm: Arm;
  readonly freeArm: Arm;
  readonly legs: readonly [weaponSide: Leg, freeSide: Leg];
  readonly neckPlace: Place;
  readonly head: Place & { readonly turn: number; readonly roll: number };
  project(v: Vec): Place;
  /** Converts a point of the leaning trunk to coordinates of the figure. */
  trunk(v: Vec): Vec;
  /** Converts a point of the chest, which leans and is twisted, to coordinates of the figure. */
  chest(v: Vec): Vec;
}

/** The direction of a limb that is raised by `pitch` and turned outwards by `yaw`. */
const aim = (pitch: number, yaw: number, side: number): Vec => [
  side * Math.sin(pitch * DEG) * Math.sin(yaw * DEG),
  -Math.cos(pitch * DEG),
  Math.sin(pitch * DEG) * Math.cos(yaw * DEG),
];

const swing = (angle: number, sideways: number): Vec => [
  sideways,
  -Math.cos(angle * DEG),
  Math.sin(angle * DEG),
];

function poseLeg(side: number, [hip, knee]: LegPose, twist: number, build: Build) {
  const top = turnY([side * build.hips, 0, 0], twist * 0.35);
  const kneeAt = add(top, times(swing(hip, side * build.splay), build.thigh));
  const ankle = add(kneeAt, times(swing(hip - knee, side * build.splay * 0.4), build.shin));
  const heel = clamp((hip - knee) * 0.75, -70, 22) * DEG;
  const toe = add(ankle, times([side * 0.22, Math.sin(heel), Math.cos(heel)], build.foot));
  return { top, kneeAt, ankle, toe };
}

export function solve(pose: Pose, direction: Direction, build: Build): Skeleton {
  const turn = SHEET_TURN[direction]!;
  const twist = pose.twist * DEG;
  const right = poseLeg(-1, pose.weaponLeg, twist, build);
  const left = poseLeg(1, pose.freeLeg, twist, build);
  // The lowest of ankles, toes and knees stands on the ground. This makes the figure bounce when it walks.
  const lowest = Math.min(...[right, left].flatMap((leg) => [leg.ankle[1], leg.toe[1] + 0.4, leg.kneeAt[1]]));
  const hips: Vec = [0, build.ankle - lowest + pose.lift, pose.step];
  const trunk = (v: Vec) => turnX(v, pose.lean * DEG);
  const chest = (v: Vec) => trunk(turnY(v, twist));
  const neck = add(hips, trunk([0, build.spine, 0]));
  const project = (v: Vec): Place => {
    const [x, y, z] = turnY(v, turn);
    return {
      x,
      y: -y * Math.cos(TILT) + z * Math.sin(TILT),
      z: z * Math.cos(TILT) + y * Math.sin(TILT) * 0.15,
    };
  };
  const placeLeg = ({ top, kneeAt, ankle, toe }: typeof right): Leg => ({
    hip: project(add(top, hips)),
    knee: project(add(kneeAt, hips)),
    ankle: project(add(ankle, hips)),
    toe: project(add(toe, hips)),
    kneeAt: add(kneeAt, hips),
  });
  const placeArm = (side: -1 | 1, [pitch, yaw, elbow]: ArmPose): Arm => {
    const shoulder = add(neck, chest([side * build.shoulders, -3.2, 0]));
    const upper = add(aim(pitch, yaw, side), [side * 0.16, 0, 0]);
    const elbowAt = add(shoulder, times(chest(upper), build.upperArm));
    const wristAt = add(elbowAt, times(chest(aim(pitch + elbow, yaw, side)), build.forearm));
    return {
      side,
      shoulder: project(shoulder),
      elbow: project(elbowAt),
      wrist: project(wristAt),
      elbowAt,
      wristAt,
    };
  };
  const [nod, shake, tilt] = pose.head;
  return {
    build,
    pose,
    turn,
    hips,
    neck,
    weaponAim: chest(aim(pose.weapon[0], pose.weapon[1], -1)),
    weaponArm: placeArm(-1, pose.weaponArm),
    freeArm: placeArm(1, pose.freeArm),
    legs: [placeLeg(right), placeLeg(left)],
    neckPlace: project(neck),
    head: {
      ...project(add(neck, trunk([0, build.neck + build.head * 0.86, build.headForward]))),
      turn: turn + shake * DEG + twist * 0.25,
      roll: (tilt + (pose.lean * 0.4 + nod) * Math.sin(turn)) * DEG,
    },
    project,
    trunk,
    chest,
  };
}
