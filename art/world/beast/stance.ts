import { FRAMES, type Action } from '../figure/pose.ts';
import { SHEET_TURN, TILT, turnY, type Direction, type Place, type Vec } from '../figure/space.ts';

/** How far an animal moves forward in each frame of an attack. */
const LUNGE = [0, -0.5, -0.8, 0.9, 1, 0.7, 0.3, 0];

/** The posture of an animal or ghost at one moment of an action. */
export class Stance {
  readonly turn: number;
  /** From 1, when the animal looks at the viewer, to -1, when it looks away. */
  readonly facing: number;
  /** 1 when the animal looks to the right. */
  readonly aside: number;
  readonly wave: number;
  readonly lunge: number;
  readonly running: boolean;
  /** From 0 to 1 while it falls down. */
  readonly fall: number;
  readonly direction: Direction;
  readonly frame: number;

  constructor(direction: Direction, action: Action, frame: number) {
    this.direction = direction;
    this.frame = frame;
    this.turn = SHEET_TURN[direction]!;
    this.facing = Math.cos(this.turn);
    this.aside = Math.sin(this.turn);
    this.running = action === 'move';
    this.fall = action === 'die' ? Math.min(1, frame / 5) : 0;
    this.lunge = action.startsWith('act') ? LUNGE[frame]! : 0;
    this.wave = action === 'die' ? 0 : Math.sin((frame / FRAMES) * Math.PI * 2);
  }

  readonly project = (v: Vec): Place => {
    const [x, y, z] = turnY(v, this.turn);
    return { x, y: -y * Math.cos(TILT) + z * Math.sin(TILT), z };
  };
}
