import { type DisplayObject, type Point, type Rect, Tween } from '#engine';
import { app, MovieClip } from '#pub';
import type { Spot } from '../move/DirUtil.ts';
import type { Role } from '../unit/Role.ts';
import { myPlayer } from '../world.ts';
import { thinOutNames } from '../head/thinOutNames.ts';
import { BaseScene } from './BaseScene.ts';
import { MapBackground } from './MapBackground.ts';
import { MapShadowScene } from './MapShadowScene.ts';
import type { MapVO } from './MapVO.ts';
import { MapWordScene } from './MapWordScene.ts';

/** Figures that stand nearer than this to each other may overlap. */
const NEAR = 90;

const byDepth = (a: DisplayObject, b: DisplayObject): number => a.y - b.y;

/** Height of the main screen's top bar during a play. */
const TOP_BAR = 56;

/**
 * The start of a view within a map. A map that is smaller than the view lies in its middle, but leaves at most `room`
 * free before it.
 */
const within = (from: number, view: number, size = Infinity, room = Infinity): number =>
  size < view ? Math.max((size - view) / 2, -room) : Math.min(Math.max(from, 0), size - view);

/** A number that changes when the unit leaves the map, because its object is used again. Points have none. */
const lifeOf = (host: Spot | null): unknown => (host && 'life' in host ? host.life : undefined);

/** The field: its layers, and the camera that moves them all. */
export class MapScene extends BaseScene {
  // The layers, the lowest first.
  readonly bgScene = this.addChild(new MapBackground());
  readonly shadowScene = this.addChild(new MapShadowScene());
  /** Effects under the units, doors, furniture. */
  readonly downEffScene = this.addChild(new BaseScene());
  readonly dropScene = this.addChild(new BaseScene());
  /** Figures and whatever stands among them. */
  readonly avatarScene = this.addChild(new BaseScene());
  readonly avatarHeadScene = this.addChild(new BaseScene());
  readonly upEffScene = this.addChild(new BaseScene());
  readonly wordScene = this.addChild(new MapWordScene());
  /** The menu over a unit. */
  readonly opScene = this.addChild(new BaseScene());
  /** Cut-scenes. */
  readonly laMuScene = this.addChild(new BaseScene());

  /** The unit or point that the camera follows. */
  host: Spot | null = null;
  private hostLife: unknown;
  private hostPlace: Spot | null = null;
  /** The part of the map that is seen, in its pixels. */
  readonly screenRect: Rect = { x: 0, y: 0, width: 0, height: 0 };
  /** While true, the main screen's top bar ignores a change of the play. */
  lockMapUpdate = false;
  private offset: Readonly<Point> = { x: 0, y: 0 };
  private map: MapVO | null = null;

  constructor() {
    super();
    this.touchEnabled = true;
    this.avatarHeadScene.touchChildren = this.shadowScene.touchChildren = false;
    // These layers change all the time. They are drawn separately, so that the renderer needn't update all others with
    // them.
    for (const apart of [this, this.avatarScene, this.avatarHeadScene]) apart.drawApart();
  }

  // ---- camera ----

  /**
   * Lets the camera follow a unit or a point; by default the hero. The offsets move it away from the middle of the
   * screen.
   */
  lookat(target?: Spot | null, offX = 0, offY = 0): void {
    this.host = target ?? myPlayer;
    this.hostLife = lifeOf(this.host);
    this.offset = { x: offX, y: offY };
    this.updateScreen();
  }

  /** A unit that has gone may be another one elsewhere by now: the camera stays where it was last. */
  private followHost(): Spot | null {
    if (this.host && lifeOf(this.host) !== this.hostLife) {
      this.host = this.hostPlace;
      this.hostLife = undefined;
    }
    const { host } = this;
    this.hostPlace = host && { x: host.x, y: host.y };
    return host;
  }

  /** Brings the view to where the host is now; it ends at the edges of the map. */
  updateScreen(): void {
    const { offset, map, screenRect } = this;
    const host = this.followHost();
    const { stageWidth, stageHeight } = app;
    const zoom = super.scale;
    const width = (screenRect.width = stageWidth / zoom);
    const height = (screenRect.height = stageHeight / zoom);
    if (host) {
      screenRect.x = within(host.x + offset.x - width / 2, width, map?.mapWidth);
      // What lies above a low map is hidden by the top bar, and most of what lies below it by the chat and the tabs.
      screenRect.y = within(host.y + offset.y - height / 2, height, map?.mapHeight, TOP_BAR / zoom);
    }
    // Rounded to whole pixels, because the ground would shimmer otherwise.
    const { pixelScale } = this.stage ?? { pixelScale: 1 };
    this.x = -Math.round(screenRect.x * zoom * pixelScale) / pixelScale;
    this.y = -Math.round(screenRect.y * zoom * pixelScale) / pixelScale;
    this.bgScene.look(screenRect);
  }

  /** Close-ups and cut-scenes zoom in on the host. */
  override get scale(): number {
    return super.scale;
  }
  override set scale(zoom: number) {
    super.scale = zoom;
    this.updateScreen();
  }

  /** The point of the map under a point of the stage. */
  toMap(stageX: number, stageY: number): Point {
    return this.globalToLocal(stageX, stageY);
  }

  // ---- content ----

  /** Shows another map's ground. */
  refreshMap(map: MapVO | null): void {
    this.map = map;
    this.bgScene.show(map);
    this.updateScreen();
  }

  /** Brings the figures into the order in which they hide each other. */
  doSort(): void {
    this.avatarScene.sortChildren(byDepth);
  }
  /** Hides names that would lie on others. */
  clearUpNames(): void {
    thinOutNames(this.avatarHeadScene.children);
  }

  /**
   * When a figure walks past another one, moves it in front of or behind that one, without waiting for the next
   * `doSort`.
   */
  pass(figure: DisplayObject): void {
    const { children } = this.avatarScene;
    const at = children.indexOf(figure);
    if (at < 0) return;
    const { x, y } = figure;
    let to = at;
    for (let i = at - 1; i >= 0 && children[i]!.y > y - NEAR; i--) {
      if (children[i]!.y > y && Math.abs(children[i]!.x - x) < NEAR) to = i;
    }
    for (let i = at + 1; i < children.length && children[i]!.y < y + NEAR; i++) {
      if (children[i]!.y < y && Math.abs(children[i]!.x - x) < NEAR) to = i;
    }
    if (to !== at) this.avatarScene.setChildIndex(figure, to);
  }

  /** Adds the parts that a unit has on other layers, when its figure has been added to the map. */
  unitJoins(unit: Role): void {
    this.avatarHeadScene.addChild(unit.head);
    this.shadowScene.addShadow(unit);
    this.pass(unit.avatar);
  }
  unitLeaves(unit: Role): void {
    unit.head.removeSelf();
    this.shadowScene.removeShadow(unit);
    this.shadowScene.removeShadowEffect(unit);
  }

  /** Removes what belongs to the present map alone; its units have gone before. */
  destroy(): void {
    for (const layer of [this.downEffScene, this.upEffScene, this.wordScene, this.opScene]) {
      for (const child of layer.children.slice()) {
        child.removeSelf();
        Tween.removeTweens(child);
        if (child instanceof MovieClip) child.recoverMc();
      }
    }
  }

  // ---- touches ----

  protected override hitChildren(p: Point): DisplayObject | null {
    return this.touchEnabled ? (super.hitChildren(p) ?? this) : null;
  }
}
