import { inRect, type Rect } from '#engine';
import { lanTxt, loopMgr, observer } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { MAP_READY } from '#core/events';
import { ui } from '#core/views/UIMgr';
import type { Spot } from '../move/DirUtil.ts';
import { map, myPlayer } from '../world.ts';
import { MapVO } from './MapVO.ts';
import { SAFE_CHANGED } from '../events.ts';

const CHECK = 500;

interface Zone {
  readonly type: number;
  readonly params: readonly number[];
  contains(x: number, y: number): boolean;
}

/** On which side of the line from a to b the point lies. */
const side = ([ax, ay]: readonly number[], [bx, by]: readonly number[], x: number, y: number): number =>
  (bx! - ax!) * (y - ay!) - (by! - ay!) * (x - ax!);

/** Zones by the first number of their text. */
const shapes: readonly ((params: readonly number[]) => Zone['contains'])[] = [
  ([cx = 0, cy = 0, rx = 0, ry = 0]) =>
    (x, y) =>
      ((x - cx) / rx) ** 2 + ((y - cy) / ry) ** 2 <= 1,
  ([x = 0, y = 0, width = 0, height = 0]) => {
    const rect: Rect = { x, y, width, height };
    return (atX, atY) => {
      const node = MapVO.getNodeByPoint(atX, atY)?.getPositionInView();
      return inRect(rect, node?.x ?? atX, node?.y ?? atY);
    };
  },
  (params) => {
    const [a, b, c, d] = [0, 2, 4, 6].map((at) => params.slice(at, at + 2)) as [
      number[],
      number[],
      number[],
      number[],
    ];
    return (x, y) => side(a, b, x, y) * side(c, d, x, y) >= 0 && side(b, c, x, y) * side(d, a, x, y) >= 0;
  },
];

/** Knows where on the map nobody can be attacked, and tells the player when the hero comes there. */
export class SafeAreaModel extends BaseModel {
  private now = -1;
  private zones: Zone[] = [];

  constructor() {
    super();
    observer.on(MAP_READY, this.mapReady, this);
  }

  /** -1 the map has no zones, 0 the hero is in one, 1 it is outside. */
  get state(): number {
    return this.now;
  }

  /** Whether a unit stands in a zone: in this one, or in any when there is no such zone. */
  checkInSafe(unit: Spot | null = myPlayer, index = -1): boolean {
    if (!unit) return false;
    const { x, y } = unit;
    const zone = this.zones[index];
    return zone ? zone.contains(x, y) : this.zones.some((any) => any.contains(x, y));
  }

  private mapReady(): void {
    this.zones = parse(map.data.cfg?.safeArea);
    loopMgr.clear(this.check, this);
    if (!this.zones.length) {
      this.now = -1;
      return;
    }
    loopMgr.loop(this.check, this, CHECK, true);
  }

  private check(): void {
    const state = this.checkInSafe() ? 0 : 1;
    if (state === this.now) return;
    this.now = state;
    ui.showMsg(state ? lanTxt.k_770 : lanTxt.k_769);
    observer.post(SAFE_CHANGED, state);
  }
}

function parse(text?: string): Zone[] {
  const zones: Zone[] = [];
  for (const part of text?.split('|').filter(Boolean) ?? []) {
    const [type = NaN, ...params] = part.split(',').map(Number);
    const shape = shapes[type];
    if (shape) zones.push({ type, params, contains: shape(params) });
    else console.error('未知安全区类型！', part);
  }
  return zones;
}

export const safeAreaModel = new SafeAreaModel();
