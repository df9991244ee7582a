import type { Point } from '#engine';
import { FunctionVO } from '#pub';
import { common, config } from '#core/tables/config';
import { map, myPlayer } from '#scene/world';
import type { FurnitureOnMap } from '#module/house/houseAsks';
import { HouseConst, type HomeRow, HouseStyle, wedRoom } from '#module/house/WedRoomModel';
import { WRoomGearItemView } from './WRoomGearItemView.ts';

/** Types of furniture with special rules for their place. */
const Type = { chair: 6, table: 12, lamp: 13, rug: 14, plant: 15, pond: 18 } as const;
/** Types with several slots. */
const WITH_SEVERAL_SLOTS: readonly number[] = [Type.chair, Type.lamp, Type.plant];
/** Plants from this slot on are mirrored, and so they stand this much further to the right. */
const MIRRORED = { fromSlot: 4, shiftX: 60 } as const;
/** Rugs lie higher than the table says. The exception is a rug whose picture has that space already. */
const RUG_SHIFT = { up: 50, exceptId: 71 } as const;
/** All ponds below this quality have the same place. */
const POND = { x: 1773, y: 1389, belowQuality: 6 } as const;
/** The position of each kind of furniture in its layer: higher ones are drawn later. */
const DEPTH = { table: 13, top: 2, others: 1 } as const;
/** The camera looks below the piece by this much, since the placement screen covers the lower half. */
const CAMERA_BELOW = 180;

/** The place of a piece in the slot number `entry` of its type. */
function placeOf({ offsetpos }: HomeRow, entry: number): Point {
  const [x = 0, y = 0] = (offsetpos.split(';')[entry] ?? '').split(',').map(Number);
  return { x, y };
}

/** The furniture on the map. Each slot has one object, which shows the piece that is placed there. */
export class HouseFurniture implements FurnitureOnMap {
  private readonly slots = new Map<number, WRoomGearItemView>();
  /** Pieces of the ceremony that haven't landed yet. */
  private awaited: readonly number[] = [];

  lay(isOther: boolean): void {
    if (isOther) this.awaited = [];
    else if (wedRoom.isFirstOpenRoom) this.awaited = common(HouseConst.ceremony).split(',').map(Number);
    wedRoom.typeIds.forEach((type, slot) => this.laySlot(slot, type, isOther));
    this.block(isOther);
  }

  private firstOf(type: number): HomeRow | undefined {
    return config.marriageHome.getCfgByProp(['style', 'type'], [HouseStyle.furniture, type]);
  }
  /** The number of a slot among the slots of its type. */
  private entryOf(slot: number, type: number): number {
    return WITH_SEVERAL_SLOTS.includes(type) ? slot - wedRoom.typesNums[type]! : 0;
  }

  private laySlot(slot: number, type: number, isOther: boolean): void {
    const first = this.firstOf(type);
    if (!first) {
      const unused = this.slots.get(slot);
      if (unused) unused.visible = false;
      return;
    }
    const placed = wedRoom.getDresId(type, isOther);
    const item = this.itemAt(slot, type);
    item.setShowStatus(false);
    item.setVoData(first, isOther, !!placed);
    item.visible = !!placed && !this.awaited.includes(placed.id);

    const entry = this.entryOf(slot, type);
    const { x, y } = placeOf(placed?.offsetpos ? placed : first, entry);
    const isMirrored = type === Type.plant && entry >= MIRRORED.fromSlot;
    item.scaleX = isMirrored ? -1 : 1;
    item.x = isMirrored ? x + MIRRORED.shiftX : x;
    item.y = placed ? y - this.raise(placed) : y;
    if (placed?.type === Type.pond && placed.quality < POND.belowQuality)
      Object.assign(item, { x: POND.x, y: POND.y });
  }
  private raise({ id, type }: HomeRow): number {
    return type === Type.rug && id !== RUG_SHIFT.exceptId ? RUG_SHIFT.up : 0;
  }

  /** The object of a slot. It is added to the layer again if a change of the map has removed it. */
  private itemAt(slot: number, type: number): WRoomGearItemView {
    let item = this.slots.get(slot);
    if (!item) this.slots.set(slot, (item = new WRoomGearItemView()));
    const layer = map.scene.downEffScene;
    if (item.parent === layer) return item;
    const isTop = (wedRoom.topIds as readonly number[]).includes(type);
    const depth = type === Type.table ? DEPTH.table : isTop ? DEPTH.top : DEPTH.others;
    layer.addChildAt(item, Math.min(depth, layer.numChildren));
    return item;
  }

  /** Blocks the way through placed furniture and the previewed piece. */
  private block(isOther: boolean): void {
    const { curMapVO } = map.data;
    if (curMapVO?.mapId !== wedRoom.mapId) return;
    const tried = isOther ? 0 : wedRoom.dressInfo?.type;
    const { list } = config.marriageCoordinate;
    const isThere = (type: number): boolean => type === tried || !!wedRoom.getDresId(type, isOther);
    // Two pieces may share a node. So all free ones are unblocked first, and then those in use are blocked.
    for (const { id, coordinate } of list) if (!isThere(id)) curMapVO.setNodeWalkable(coordinate, true);
    for (const { id, coordinate } of list) if (isThere(id)) curMapVO.setNodeWalkable(coordinate, false);
  }

  preview(): void {
    this.lay(wedRoom.isVisitOther);
    const { dressInfo: row } = wedRoom;
    if (!row || wedRoom.isVisitOther) return;
    wedRoom.typeIds.forEach((type, slot) => type === row.type && this.tryAt(slot, row));
    if (!wedRoom.checkWear(row.type)) {
      const point = wedRoom.getWalkPoint(row.type);
      if (point) myPlayer?.search(point, new FunctionVO(() => {}, this), true);
    }
    const centre = wedRoom.walkCenter[row.type];
    if (centre) map.scene.lookat(centre, 0, CAMERA_BELOW);
  }
  private tryAt(slot: number, row: HomeRow): void {
    const { type, quality } = row;
    const item = this.itemAt(slot, type);
    item.updateShow(row);
    item.visible = true;
    const from = row.offsetpos ? row : this.firstOf(type)!;
    const { x, y } = placeOf(from, this.entryOf(slot, type));
    if (type === Type.rug) item.y = y - this.raise(row);
    else if (type === Type.pond)
      Object.assign(item, quality < POND.belowQuality ? { x: POND.x, y: POND.y } : { x, y });
    else if (type === Type.lamp) Object.assign(item, { x, y });
  }

  refresh(): void {
    this.lay(wedRoom.isVisitOther);
  }

  land(id: number): void {
    this.awaited = this.awaited.filter((one) => one !== id);
    for (const item of this.slots.values()) {
      if (item.params?.id !== id) continue;
      item.visible = true;
      item.playItemEff();
    }
  }

  clear(): void {
    this.awaited = [];
    for (const item of this.slots.values()) item.removeSelf();
    this.slots.clear();
  }
}
