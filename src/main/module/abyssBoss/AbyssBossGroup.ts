import { Group, type Rect } from '#engine';
import { View } from '#core/views/View';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { DoorEff } from '#scene/map/DoorEff';
import { PointType } from '#scene/map/mapRow';
import { map } from '#scene/world';
import { abyssModel } from './AbyssBossModel.ts';
import { AbyssBossRewardView } from './AbyssBossRewardView.ts';
import { AbyssBossTitleView } from './AbyssBossTitleView.ts';
import { BossStatus } from './ids.ts';
import { getLayerPoints } from './layers.ts';

/** The box of a marker around the boss's point. */
const BOX = { left: 120, above: 300, width: 250, height: 310 };
/**
 * The lower end of the title in that box, above the head, and the least distance from its top, which keeps the title
 * clear of the tabs.
 */
const TITLE_END = 150;
const TITLE_TOP = 66;
const DOOR = 'protal_eff';

/** A boss on the picture of his layer; a tap shows his rewards. */
export class AbyssBossItemView extends View('AbyssBossItemSkin') {
  groupId = 0;
  private title: AbyssBossTitleView | undefined;
  private shownBody = 0;

  override onCreate(): void {
    this.anchorX = BOX.left;
    this.anchorY = BOX.above;
  }
  override onOpen(): void {
    this.clk(() => ui.popup(AbyssBossRewardView, { params: [this.groupId] }), this);
    if (this.groupId) this.setData(this.groupId);
  }
  /** A figure loses its look when it leaves the stage. */
  override destroy(): void {
    this.shownBody = 0;
  }

  setData(groupId: number): void {
    this.groupId = groupId;
    this.title ??= this.titleGrp.addChild(
      AbyssBossTitleView.create({ wear: (resource) => this.wear(resource) }),
    );
    this.title.setData(groupId);
    this.titleGrp.y = Math.max(TITLE_TOP, TITLE_END - this.title.shownHeight);
  }
  private wear(resource: number): void {
    if (resource === this.shownBody || !this.stage) return;
    this.shownBody = resource;
    this.figure.showLook({ bodyResId: resource });
  }
}

/** The bosses of a layer and its door, over the picture of its map. */
export class AbyssBossGroup extends Group {
  private readonly items: AbyssBossItemView[] = [];
  private shownLayer = 0;
  private door: DoorEff | null = null;

  constructor() {
    super();
    this.touchEnabled = false;
  }

  setBossInfo(layer: number): void {
    const info = abyssModel.getLayerInfo(layer);
    if (!info || layer === this.shownLayer) return this.refreshData();
    this.clear();
    this.shownLayer = layer;
    const mapId = config.portGroup.get(info.groupId)?.mapId[0]?.key ?? 0;
    const { mapWidth = info.width, mapHeight = info.height } = map.data.setMapVoById(mapId) ?? {};
    const placeOf = ({ x, y }: { readonly x: number; readonly y: number }) => ({
      x: Math.floor((x * info.width) / mapWidth),
      y: Math.floor((y * info.height) / mapHeight),
    });
    const points = getLayerPoints(info, PointType.bosses);
    for (const [i, groupId] of abyssModel.getLayerBossGrpIds(layer).entries()) {
      if (!points[i]) continue;
      const item = (this.items[i] ??= new AbyssBossItemView());
      item.groupId = groupId;
      Object.assign(item, placeOf(points[i]));
      this.addChild(item);
    }
    const [door] = getLayerPoints(info, PointType.doors);
    if (door) this.showDoor(placeOf(door));
  }
  private showDoor(pos: { x: number; y: number }): void {
    this.door ??= this.addChild(new DoorEff({ pos, idx: 0, eff: DOOR }));
    this.door.clk(this.clkMap, this);
    this.door.setAbyssLayer(this.shownLayer);
  }

  refreshData(): void {
    for (const item of this.shown) item.setData(item.groupId);
  }
  refreshSingle(groupId: number): void {
    this.getBossItem(groupId)?.setData(groupId);
  }
  getBossItem(groupId: number): AbyssBossItemView | undefined {
    return this.shown.find((item) => item.groupId === groupId);
  }
  private get shown(): AbyssBossItemView[] {
    return this.items.filter(({ parent }) => parent);
  }

  /** Only those whose box touches the visible part of the map are shown. */
  updateScreenItems({ x, y, width, height }: Rect): void {
    for (const item of this.shown) {
      const [left, top] = [item.x - BOX.left, item.y - BOX.above];
      item.visible = left < x + width && left + BOX.width > x && top < y + height && top + BOX.height > y;
    }
  }
  /** The living bosses in the visible part, whose state may have changed. */
  getScreenGrpIds({ x, y, width, height }: Rect): number[] {
    const isSeen = (item: AbyssBossItemView): boolean =>
      item.x >= x && item.x <= x + width && item.y >= y && item.y <= y + height;
    const isAlive = ({ groupId }: AbyssBossItemView): boolean => {
      const info = abyssModel.getBossInfo(groupId);
      return !!info && info.status !== BossStatus.dead;
    };
    return this.shown.filter((item) => isSeen(item) && isAlive(item)).map(({ groupId }) => groupId);
  }

  clkMap(): void {
    abyssModel.enterLayer(this.shownLayer);
  }

  private clear(): void {
    for (const item of this.items) item.removeSelf();
    this.door?.offclk(this.clkMap, this);
    this.door?.destroy();
    this.door?.removeSelf();
    this.door = null;
  }
}
