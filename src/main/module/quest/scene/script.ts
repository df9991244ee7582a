// The file of all cut-scenes. Its fields are named as their editor writes them.

export interface LaMuFile {
  readonly data: Readonly<Record<number, LaMuScene>>;
  readonly units: Readonly<Record<number, LaMuUnit>>;
}

export interface LaMuScene {
  readonly id: number;
  readonly steps: readonly (LaMuStep | null)[];
}

export const MaskLayer = { none: 0, belowFigures: 1, aboveFigures: 2 } as const;
export const CameraOper = { hero: 0, pan: 1, jump: 2, follow: 4 } as const;
export const EndType = { tapOrTime: 0, time: 1, tap: 2, dialog: 3, cast: 4, module: 5 } as const;
export const UnitType = { clip: 1, hero: 2, goddess: 3, skill: 4 } as const;
/** The `coordinateType` of points of the map; all others count from the middle of the screen. */
export const ON_MAP = 1;
/** The `operType` of a figure that moves. */
export const MOVES = 1;

export interface LaMuStep {
  /** Posted on the bus with the scene's id. */
  readonly setpStartEvent?: string;
  readonly maskLayer?: number;
  readonly cameraOper?: number;
  readonly camerax?: number;
  readonly cameray?: number;
  readonly cameraMoveTime?: number;
  /** How large the map is drawn, in percent. */
  readonly mapScale?: number;
  readonly coordinateType?: number;
  /** The figures, from the hindmost to the foremost. */
  readonly unitInfo?: readonly Placement[];
  readonly sharkType?: number;
  readonly endType?: number;
  /** Milliseconds, a dialog, a module, or the placements of caster and target: "1|2". */
  readonly endParam?: string;
}

export interface Placement {
  readonly id: number;
  readonly unitId: number;
  readonly delay?: number;
  readonly x: number;
  readonly y: number;
  readonly dir?: number;
  readonly act?: string;
  readonly loop?: number;
  /** Duration of the figure's changes. Without it the fields below are ignored. */
  readonly moveTime?: number;
  readonly operType?: number;
  /** Where a figure moves to. This is always a point of the map. */
  readonly tox?: number;
  readonly toy?: number;
  readonly rotation?: number;
  /** Set where scale and opacity change over `moveTime`, not at once. */
  readonly scaleTime?: number;
  readonly scaleX?: number;
  readonly scaleY?: number;
  readonly alpha?: number;
}

export interface LaMuUnit {
  readonly type: number;
  /** An animation, or a body. */
  readonly body?: number | string;
  readonly sex?: number;
  readonly weapon?: number;
  readonly wing?: number;
}

export const keyOf = ({ id, unitId }: Placement): string => `${id}_${unitId}`;
