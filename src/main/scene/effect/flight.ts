/*
 * Works out where the display of an effect part flies to, how long that takes and how it is
 * turned. Places are in the coordinates of the display's parent, so the display must be in a
 * container and at its start before these functions are called. The turn of a flying part may look
 * towards its destination, which therefore has to be stored in the item first.
 */
import type { DisplayObject, Point } from '#engine';
import { MathUtil } from '#core/util/MathUtil';
import { DirUtil, type Spot } from '../move/DirUtil.ts';
import type { Role } from '../unit/Role.ts';
import type { EffectMove } from './effectTable.ts';
import type { EffectPlayItem } from './EffectPlayItem.ts';
import { feetIn, offsetOf, Side } from './placing.ts';

/** The direction to which a rotation is added. */
const Turn = { none: 0, facing: 1, toOther: 2, toOtherToo: 3, toTarget: 4, toCaster: 5 } as const;

const ORIGIN: Spot = { x: 0, y: 0 };
const DEGREES = 180 / Math.PI;
const degrees = (from: Spot, to: Spot): number => MathUtil.getAngle(from, to) * DEGREES;

/**
 * Only a move of type 1 heads for the caster, and not even that one if the part belongs to
 * `Side.toTarget`. The result is null when the part has no target.
 */
function goalOf({ _info, _owner, _target }: EffectPlayItem, move: EffectMove): Role | null {
  const toTarget = _info.effOwnerType === Side.toTarget || move.type !== Side.caster;
  return toTarget ? _target : _owner;
}

/** Where the display of a part flies to, in the coordinates of its container. */
export function destinationOf(item: EffectPlayItem, move: EffectMove, display: DisplayObject): Point {
  const { unit, _owner } = item;
  const { distance = 0, distanceType, rotation = 0, rotationType } = move;
  const container = display.parent!;
  const goal = goalOf(item, move);
  // The way from the display.
  const way: Point = { x: 0, y: 0 };
  if (unit && goal) {
    const from = feetIn(container, unit);
    const to = feetIn(container, goal);
    // With 300 pixels between the units, a distance of 100 gives 400, or 100 if `distanceType` is
    // 0. Zero means a flight to the goal itself.
    const length = distance ? distance + (distanceType === 0 ? 0 : DirUtil.getDistance(from, to)) : 0;
    if (length) MathUtil.getPointByRadian2(way, MathUtil.getAngle(from, to), length, way);
    else {
      // Measured from the display and not from the feet, so an offset at the start doesn't shift
      // the landing point.
      way.x = to.x - display.x;
      way.y = to.y - display.y;
    }
  }
  if (rotation) {
    // Without a goal the way has no length, and turning it changes nothing.
    const own = rotationType === Turn.facing ? DirUtil.getDegrees(_owner.curDir) : degrees(ORIGIN, way);
    const length = DirUtil.getDistance(ORIGIN, way);
    MathUtil.getPointByRadian2(ORIGIN, MathUtil.toRadian(own + rotation), length, way);
  }
  const offset = goal ? offsetOf(move, goal) : ORIGIN;
  return { x: display.x + way.x + offset.x, y: display.y + way.y + offset.y };
}

/** Milliseconds; a flight without a speed takes a second for each pixel. */
export const flightTime = ({ speed }: EffectMove, from: Spot, to: Spot): number =>
  (1000 * DirUtil.getDistance(from, to)) / (speed || 1);

/** How the display of a part is turned, in degrees; nothing leaves it as it is. */
export function turnOf(item: EffectPlayItem, display: DisplayObject): number | undefined {
  const { _info, _owner, _target, _moveToPos, unit } = item;
  const { rotationType, rotation = 0, move } = _info;
  const container = display.parent!;
  const between = (from: Role, to: Role): number => degrees(feetIn(container, from), feetIn(container, to));
  switch (rotationType) {
    case Turn.none:
      return rotation;
    case Turn.facing:
      return DirUtil.getDegrees(_owner.curDir) + rotation;
    case Turn.toOther:
    case Turn.toOtherToo: {
      const other = unit === _owner ? _target : _owner;
      if (!other) return undefined;
      // A flying part looks along its flight, even where that ends beside the other unit.
      return degrees(display, move ? _moveToPos : feetIn(container, other)) + rotation;
    }
    case Turn.toTarget:
      return _target ? between(_owner, _target) + rotation : undefined;
    case Turn.toCaster:
      return _target ? between(_target, _owner) + rotation : undefined;
    default:
      return undefined;
  }
}
