/*
 * Shows part of a tiled map inside a container and loads just the tiles near it. While an object
 * is followed, its position sets the visible area, the area gives a range of tiles, and a changed
 * range marks those tiles as used and creates the ones that are absent. A slower loop removes
 * tiles without that mark and gives their pictures back to the pool. The owner must call `destroy`
 * at the end, since the loops and the resize listener run until then.
 */
import { Container, Ev, getTimer, Img, type Point, type Rect } from '#engine';
import { loopMgr, objPool } from '#pub';
import { type MapVO, TILE } from '#scene/map/MapVO';
import { map } from '#scene/world';

/** Tiles are loaded up to this many pixels outside the visible area. */
const MARGIN = 256;
/** Milliseconds between two checks for unused tiles, and for which an unused tile is kept. */
const CHECK_GC_TIME = 10_000;

interface Tile {
  readonly picture: Img;
  inUse: boolean;
  /**
   * The time at which a change of range last asked for the tile; standing still doesn't renew it.
   */
  lastUseTime: number;
}

/**
 * Limits a position to 0 up to `room`. A negative `room`, from a map smaller than the view, gives
 * 0.
 */
const within = (from: number, room: number): number => Math.max(0, Math.min(from, room));

/** A map inside a window or a panel. It loads only the tiles that are seen, and may follow something that moves. */
export class UITileMap {
  /** The tiles, and whatever callers add on top of them. */
  readonly mapContent = new Container();
  /** The visible area, in pixels of the map. */
  readonly screenRect: Rect = { x: 0, y: 0, width: 0, height: 0 };
  /**
   * Added first, so the tiles lie beneath whatever callers add later.
   */
  private readonly tileContent = this.mapContent.addChild(new Container());
  private readonly tiles = new Map<string, Tile>();
  private mapVo: MapVO | null;
  /**
   * The range of tiles that was handled last. It holds no map id, so `clear` has to empty it
   * before another map is shown.
   */
  private lastRange = '';
  private host: Readonly<Point> | null = null;
  private lastHostPos: Point | null = null;

  constructor(
    mapId: number,
    private readonly content: Container,
  ) {
    this.mapVo = map.data.setMapVoById(mapId);
    this.mapContent.inLayout = false;
    content.addChild(this.mapContent);
    content.on(Ev.RESIZE, this.resized, this);
    loopMgr.loop(this.sweep, this, CHECK_GC_TIME);
    this.resized();
  }

  /** Keeps the object in the middle; null stops following. */
  lookAt(host: Readonly<Point> | null): void {
    this.host = host;
    // Without a last position, `follow` can't take the new host for one that hasn't moved.
    this.lastHostPos = null;
    loopMgr.clear(this.follow, this);
    if (!host) return;
    loopMgr.frameLoop(this.follow, this);
    this.follow();
  }

  changeMap(mapId: number): void {
    // The same map or an unknown one changes nothing. After `clear` there is no map, so the same
    // id loads again.
    const next = mapId === this.mapVo?.mapId ? null : map.data.setMapVoById(mapId);
    if (!next) return;
    this.clear();
    this.mapVo = next;
    this.updateTiles();
  }

  clear(): void {
    for (const name of this.tiles.keys()) this.drop(name);
    for (const child of this.mapContent.children.filter((one) => one !== this.tileContent))
      child.removeSelf();
    this.lastRange = '';
    this.mapVo = this.lastHostPos = null;
  }

  destroy(): void {
    this.clear();
    this.host = null;
    this.mapContent.removeSelf();
    this.content.off(Ev.RESIZE, this.resized, this);
    loopMgr.clearAll(this);
  }

  private resized(): void {
    this.screenRect.width = this.content.width;
    this.screenRect.height = this.content.height;
    // A new size moves the middle, so the next `follow` must run even if the host stands still.
    this.lastHostPos = null;
    this.updateTiles();
  }

  private follow(): void {
    const { host, mapVo, screenRect: area, lastHostPos: last } = this;
    if (!host || !mapVo || (last?.x === host.x && last.y === host.y)) return;
    this.lastHostPos = { x: host.x, y: host.y };
    // On a map 2048 wide with a view of 640, a host at 2000 asks for 1680 and gets 1408, so
    // nothing beyond the edge is shown.
    area.x = within(host.x - area.width / 2, mapVo.mapWidth - area.width);
    area.y = within(host.y - area.height / 2, mapVo.mapHeight - area.height);
    this.mapContent.x = -area.x;
    this.mapContent.y = -area.y;
    this.updateTiles();
  }

  private updateTiles(): void {
    const { mapVo } = this;
    const { x, y, width, height } = this.screenRect;
    if (!mapVo || !width || !height) return;
    // A pixel at the far edge of the map can give an index one past the last tile; `use` skips it,
    // because it has no name.
    const tileOf = (pixel: number, side: number): number => Math.floor(within(pixel, side) / TILE);
    const [left, right] = [tileOf(x - MARGIN, mapVo.mapWidth), tileOf(x + width + MARGIN, mapVo.mapWidth)];
    const [top, bottom] = [tileOf(y - MARGIN, mapVo.mapHeight), tileOf(y + height + MARGIN, mapVo.mapHeight)];
    const range = `${left},${top},${right},${bottom}`;
    if (range === this.lastRange) return;
    this.lastRange = range;
    for (const tile of this.tiles.values()) tile.inUse = false;
    for (let column = left; column <= right; column++)
      for (let row = top; row <= bottom; row++) this.use(mapVo.tileNames[row]?.[column], row, column);
  }

  private use(name: string | undefined, row: number, column: number): void {
    if (!name) return;
    let picture = this.tiles.get(name)?.picture;
    if (!picture) {
      picture = this.tileContent.addChild(objPool.pop<Img>(Img));
      Object.assign(picture, { source: name, x: column * TILE, y: row * TILE });
    }
    this.tiles.set(name, { picture, inUse: true, lastUseTime: getTimer() });
  }

  private sweep(): void {
    const now = getTimer();
    for (const [name, { inUse, lastUseTime }] of this.tiles)
      if (!inUse && now - lastUseTime >= CHECK_GC_TIME) this.drop(name);
  }

  /** Clearing the source also cancels a picture that is still loading. */
  private drop(name: string): void {
    const { picture } = this.tiles.get(name)!;
    this.tiles.delete(name);
    picture.removeSelf();
    picture.source = null;
    objPool.push(picture);
  }
}
