/*
 * Gives the map its gatherable things, taken from a pool and returned to it. `create` fills an
 * item and its figure, `setBornPoint` places both, and `destroy` takes the item off the map and
 * empties it for its next use. The figure is built once with its item and stays with it from one
 * use to the next.
 */
import { Container } from '#engine';
import { MovieClip, objPool } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { BuffPart } from '../figure/BuffPart.ts';
import { DirUtil, type Spot } from '../move/DirUtil.ts';
import { map } from '../world.ts';
import { type AvatarInfo, RoleType } from './RoleInfo.ts';

const FRONT = '4';

/** How a collectable looks: one resource, seen from before. */
export class CollectItemAvatar extends Container {
  readonly downLayer = this.addChild(new BuffPart());
  private readonly figure = this.addChild(MovieClip.get(true));

  constructor(readonly owner: CollectItem) {
    super();
  }

  setInfo({ bodyResId }: AvatarInfo): void {
    // A reused figure still holds its last clip, so an item without a body hides it instead of
    // showing the old one.
    this.figure.visible = !!bodyResId;
    if (!bodyResId) return;
    const key = ResNameUtil.getResPath(bodyResId);
    this.figure.play(key.replace('{0}', DirUtil.ACTION_TYPE_STAND).replace('{1}', FRONT), 0);
  }

  destroy(): void {
    this.removeSelf();
    this.figure.stop();
    this.downLayer.destroy();
  }
}

/** Something on the map that the hero can gather. Nobody fights it. */
export class CollectItem {
  readonly roleType = RoleType.thing;
  onlyId: number | null = null;
  collectType = 0;
  data: unknown = null;
  readonly avatar = new CollectItemAvatar(this);
  private basePoint: Spot | null = null;

  static create(info: AvatarInfo, onlyId: number, data: unknown, kind: number): CollectItem {
    const item = objPool.pop<CollectItem>(CollectItem);
    item.onlyId = onlyId;
    item.data = data;
    item.collectType = kind;
    item.avatar.setInfo(info);
    return item;
  }

  get downLayer(): BuffPart {
    return this.avatar.downLayer;
  }
  /**
   * 0 until the item has been placed.
   */
  get x(): number {
    return this.basePoint?.x ?? 0;
  }
  get y(): number {
    return this.basePoint?.y ?? 0;
  }
  setBornPoint({ x, y }: Spot): void {
    this.basePoint = { x, y };
    this.avatar.x = x;
    this.avatar.y = y;
  }

  destroy(): void {
    // An item without an id has been given back already; a second call must not put it into the
    // pool twice.
    if (this.onlyId === null) return;
    map.units.removeRole(this);
    this.avatar.destroy();
    this.onlyId = this.data = this.basePoint = null;
    this.collectType = 0;
    objPool.push(this);
  }
}
