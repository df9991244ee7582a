import type { Rect } from '#engine';
import { ImageCache } from '#pub';
import { BaseScene } from './BaseScene.ts';
import { Ground, GroundPicture } from './Ground.ts';
import { type MapVO, TILE } from './MapVO.ts';

/** The ground is loaded up to this many pixels outside the view, so that it is there when the player sees it. */
const AHEAD = 160;
/** Overviews of the latest maps that stay loaded: after most plays the player comes back to the map where he was. */
const KEPT_OVERVIEWS = 6;

interface Place {
  readonly name: string;
  readonly x: number;
  readonly y: number;
}

/** The ground of the map: pictures of 512 pixels, of which only those around the view are kept. */
export class MapBackground extends BaseScene {
  /** Marks on the ground. */
  readonly effectScene = new BaseScene();
  private readonly ground = new Ground();
  /** The pictures of the ground, by address. */
  private readonly tiles = new Map<string, GroundPicture>();
  private map: MapVO | null = null;
  private range = '';
  /** Overviews that are kept, the latest map's last. */
  private readonly known = new Set<string>();

  constructor() {
    super();
    this.touchEnabled = this.touchChildren = false;
    this.addChild(this.ground);
    this.addChild(this.effectScene);
  }

  /** Whether anything of the ground is drawn already. */
  get isThere(): boolean {
    return this.ground.isThere;
  }

  /** Shows another map; null shows nothing. */
  show(map: MapVO | null): void {
    this.clearMark();
    this.map = map;
    this.ground.begin(map);
    if (map) this.keepOverview(map.overview);
  }
  private keepOverview(name: string): void {
    const { known } = this;
    known.delete(name);
    known.add(name);
    ImageCache.ins.signSource(name, this, true);
    const [oldest] = known;
    if (known.size <= KEPT_OVERVIEWS || !oldest) return;
    known.delete(oldest);
    ImageCache.ins.signSource(oldest, this, false);
  }

  /** Keeps the pictures around this part of the map and releases all others. */
  look({ x, y, width, height }: Readonly<Rect>): void {
    const { map } = this;
    if (!map) return;
    const first = (from: number): number => Math.max(0, Math.floor((from - AHEAD) / TILE));
    const last = (to: number, count: number): number => Math.min(count - 1, Math.floor((to + AHEAD) / TILE));
    const [left, top] = [first(x), first(y)];
    const right = last(x + width, map.tileNames[0]?.length ?? 0);
    const bottom = last(y + height, map.tileNames.length);
    const range = `${left},${top},${right},${bottom}`;
    if (range === this.range) return;
    this.range = range;
    const gone = new Set(this.tiles.keys());
    const wanted: Place[] = [];
    for (let row = top; row <= bottom; row++) {
      for (let col = left; col <= right; col++) {
        const name = map.tileNames[row]![col]!;
        if (!gone.delete(name)) wanted.push({ name, x: col * TILE, y: row * TILE });
      }
    }
    for (const name of gone) this.drop(name);
    // The pictures in the middle of the view are loaded first.
    const [midX, midY] = [x + (width - TILE) / 2, y + (height - TILE) / 2];
    const away = (place: Place): number => Math.hypot(place.x - midX, place.y - midY);
    for (const place of wanted.sort((a, b) => away(a) - away(b))) this.lay(place);
  }

  private lay({ name, x, y }: Place): void {
    const tile = new GroundPicture(name);
    tile.x = x;
    tile.y = y;
    this.tiles.set(name, this.ground.addChild(tile));
  }
  private drop(name: string): void {
    const tile = this.tiles.get(name)!;
    tile.removeSelf();
    // Also cancels the load. Right after a change of the map the view is still at the hero's old place, whose pictures
    // aren't needed.
    tile.source = null;
    this.tiles.delete(name);
  }

  /** Removes ground and marks, so that the layer below the map is visible. */
  clearMark(): void {
    for (const name of this.tiles.keys()) this.drop(name);
    this.ground.removeChildren();
    this.effectScene.removeChildren();
    this.map = null;
    this.range = '';
  }
}
