import type { Container, Point } from '#engine';
import type { Spot } from '../move/DirUtil.ts';
import type { Role } from '../unit/Role.ts';
import { map } from '../world.ts';
import type { EffectItem, Offset } from './effectTable.ts';

/** Which unit a part of an effect belongs to, and a flight heads for. */
export const Side = {
  caster: 1,
  target: 2,
  /** The target, and a flight of the part always heads for it. */
  toTarget: 3,
  /** No unit: the part plays in the middle of the view. */
  view: 4,
  /** The ground where the target stood when the effect began. */
  ground: 5,
} as const;

/** Where an effect is played: in a cut-scene, in a battle, or on units within a screen. */
export const PlayType = { story: 0, battle: 1, screen: 3 } as const;

interface Layer {
  /** The effect is drawn on the unit itself, so it moves and falls with the unit. */
  readonly own: boolean;
  readonly under: boolean;
  /** The effect lies above everything else in its container. */
  readonly top?: boolean;
}
/** The layer of marks on the ground. */
export const GROUND = 3;
/** The layers, by their numbers in the effect table. */
const LAYERS: readonly Layer[] = [
  { own: true, under: false },
  { own: true, under: true },
  { own: false, under: false },
  { own: false, under: true },
  { own: true, under: false },
  // The last two are for effects that fill the screen: one lies below all units, the other above everything else.
  { own: false, under: true },
  { own: false, under: false, top: true },
];

/** Where a display goes: a container, the index among its children, and the unit's position in there. */
export interface Seat {
  readonly container: Container;
  readonly index: number;
  readonly origin: Spot;
}

/** The feet of a unit, in the coordinates of a container. */
export function feetIn(container: Container, { avatar, x, y }: Role): Spot {
  // On the map all layers have the same coordinates; a unit that only marks a place has no figure there.
  if (!avatar.stage || container.parent === map.scene) return { x, y };
  if (avatar.parent === container) return avatar;
  const { x: stageX, y: stageY } = avatar.localToGlobal(0, 0);
  return container.globalToLocal(stageX, stageY);
}

/** How far from the unit's feet an effect is drawn. */
export function offsetOf({ offx, offy, offYType }: Offset, unit: Role | null): Point {
  const height = unit?.roleInfo?.avatarHeight;
  return { x: offx, y: offYType === 1 && height ? (offy * height) / 100 : offy };
}

/** The middle of the part of the map that is seen. */
const viewMiddle = (): Spot => {
  const { x, y, width, height } = map.scene.screenRect;
  return { x: x + width / 2, y: y + height / 2 };
};

/**
 * Finds the place for a part of an effect: at its unit, or on the ground at a point. Effects of units in screens lie
 * beside those; nothing when such a unit is in no screen any more.
 */
export function seatOf(item: EffectItem, unit: Role, type: number, ground: Spot | null): Seat | null {
  const { scene } = map;
  const { own, under, top } = LAYERS[item.layer] ?? LAYERS[0]!;
  const { avatar } = unit;
  const { parent, stage } = avatar;
  if (type === PlayType.screen && !stage) return null;
  const ofView = item.useScreen || item.effOwnerType === Side.view;
  if (stage && (own || item.bindOwner) && !item.move && !ground && !ofView) {
    const container = under ? avatar.downLayer : avatar.upLayer;
    return { container, index: container.numChildren, origin: { x: 0, y: 0 } };
  }
  if (parent && parent !== scene.avatarScene) {
    const index = under ? parent.getChildIndex(avatar) : parent.numChildren;
    return { container: parent, index, origin: ground ?? avatar };
  }
  const container = under ? scene.downEffScene : top ? scene.wordScene : scene.upEffScene;
  const origin = ofView ? viewMiddle() : (ground ?? unit);
  return { container, index: top ? 0 : container.numChildren, origin };
}
