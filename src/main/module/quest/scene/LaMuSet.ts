/*
 * Draws the present step of a cut-scene on the map: it moves the camera, lays the dark mask and
 * keeps the figures in line with the step's placements. Each step is compared with the figures
 * already there, so those named again stay and change, new ones are added at once or after their
 * delay, and the others are destroyed. The caller cancels open delays before it shows the next
 * step, and calls `clear` at the end, which also gives the map its normal camera and scale back.
 * Tweens are kept by name, so that a step can replace a movement still running from an earlier
 * one.
 */
import { type Container, Shape, Tween, type TweenOptions } from '#engine';
import { app, loopMgr } from '#pub';
import type { Spot } from '#scene/move/DirUtil';
import type { Role } from '#scene/unit/Role';
import { map, myPlayer } from '#scene/world';
import { createFigure, type LaMuFigure } from './LaMuFigure.ts';
import { laMuModel } from './LaMuModel.ts';
import { CameraOper, keyOf, type LaMuStep, MaskLayer, MOVES, ON_MAP, type Placement } from './script.ts';

const MASK = { alpha: 0.5, margin: 20 } as const;

/** What is seen of a cut-scene: the camera, the dark mask and the figures. */
export class LaMuSet {
  /**
   * One object for the whole life of the set: the map is told to look at it, and the pan tween
   * changes its fields in place.
   */
  private readonly camera = { x: 0, y: 0 };
  private readonly mask = new Shape();
  private readonly figures = new Map<string, LaMuFigure>();
  /** The running tweens by name. A new tween replaces the one with the same name. */
  private readonly tweens = new Map<string, Parameters<typeof Tween.removeTween>[0]>();
  private step: LaMuStep = {};

  /** `holder` has the same origin as the map. */
  constructor(private readonly holder: Container) {}

  show(step: LaMuStep): void {
    // Set first, because `pointOf` and `roleOf` read it, also later when a delayed figure appears.
    this.step = step;
    this.lookAt(map.scene.host ?? myPlayer);
    this.showMask(step.maskLayer);
    this.moveCamera(step);
    map.scene.lookat(this.camera);
    // Runs before the figures are placed, since points counted from the middle of the screen need
    // the up-to-date screen rectangle.
    this.cameraMoved();
    this.showFigures(step.unitInfo ?? []);
  }

  /** Cancels the figures whose delay isn't over, so that they don't appear any more. */
  cancelDelays(): void {
    loopMgr.clearAll(this);
  }

  /**
   * Finds nothing when the placement isn't in the present step, when its figure is still delayed,
   * or when it is an animation.
   */
  roleOf(placementId: number): Role | undefined {
    const placement = this.step.unitInfo?.find(({ id }) => id === placementId);
    return placement && this.figures.get(keyOf(placement))?.role;
  }

  /**
   * Delays go first, or a figure could still appear after the clearing. The empty list of
   * placements then leaves no figure staying, so all are destroyed, and the set can be used for
   * another scene.
   */
  clear(): void {
    this.cancelDelays();
    this.stopTweens();
    map.scene.scale = 1;
    map.scene.lookat();
    this.showFigures([]);
    this.mask.removeSelf();
  }

  // ---- camera and mask ----

  private lookAt(point: Spot | null): void {
    if (point) Object.assign(this.camera, { x: point.x, y: point.y });
  }

  /**
   * `mapScale` counts only for a jump, a pan or a follow. A step without a known `cameraOper`
   * leaves the camera at the point that `show` has chosen.
   */
  private moveCamera({
    cameraOper,
    camerax: x = 0,
    cameray: y = 0,
    cameraMoveTime,
    mapScale,
  }: LaMuStep): void {
    const { scene } = map;
    // A `mapScale` of 150 gives 1.5; 0 or none keeps the present scale.
    const scale = mapScale ? mapScale / 100 : scene.scale;
    const moved = { onChange: this.cameraMoved, onChangeObj: this };
    if (cameraOper === CameraOper.hero) this.lookAt(myPlayer);
    else if (cameraOper === CameraOper.jump) {
      this.lookAt({ x, y });
      scene.scale = scale;
    } else if (cameraOper === CameraOper.pan || cameraOper === CameraOper.follow) {
      this.tween('mapMove', this.camera, moved).to({ x, y }, cameraMoveTime);
      if (scale !== scene.scale) this.tween('mapScale', scene, moved).to({ scale }, cameraMoveTime);
    }
  }
  /**
   * Also runs on each change of the camera tweens. The mask lies inside the scaled map, so it is
   * moved to the screen's corner and scaled inversely: at map scale 2 it is drawn at 0.5 and still
   * covers just the screen.
   */
  private cameraMoved(): void {
    const { scene } = map;
    scene.updateScreen();
    Object.assign(this.mask, { x: scene.screenRect.x, y: scene.screenRect.y, scale: 1 / scene.scale });
  }

  /**
   * Without a layer in the step, the mask stays where an earlier step has put it, or stays hidden.
   */
  private showMask(layer: number | undefined): void {
    const { mask } = this;
    const { alpha, margin } = MASK;
    if (layer === MaskLayer.none) return mask.removeSelf();
    // Redrawn for the present stage size. The margin goes round all sides: a stage 1000 wide gets
    // a rectangle from -20 to 1020.
    mask
      .clear()
      .fillRect(-margin, -margin, app.stageWidth + 2 * margin, app.stageHeight + 2 * margin, 0, alpha);
    if (layer === MaskLayer.belowFigures) map.scene.downEffScene.addChild(mask);
    if (layer === MaskLayer.aboveFigures) map.scene.upEffScene.addChild(mask);
  }

  // ---- figures ----

  private showFigures(placements: readonly Placement[]): void {
    placements.forEach((placement, at) => {
      const figure = this.figures.get(keyOf(placement));
      figure?.refresh(placement);
      if (figure) this.arrange(figure, placement, at);
      else if (placement.delay) loopMgr.once(this.add, this, placement.delay, false, placement, at);
      else this.add(placement, at);
    });
    const staying = new Set(placements.map(keyOf));
    // The key joins placement and unit, such as "3_12", so the same placement with another unit
    // counts as a new figure and the old one goes.
    for (const [key, figure] of this.figures) {
      if (staying.has(key)) continue;
      // For a character, body and display are two objects, and both may have tweens, which must
      // not go on after the figure is given up.
      Tween.removeTweens(figure.body);
      Tween.removeTweens(figure.display);
      figure.destroy();
      this.figures.delete(key);
    }
  }

  private add(placement: Placement, at: number): void {
    this.stopTweens();
    const unit = laMuModel.getUnit(placement.unitId);
    if (!unit) return console.log(`没有找到剧情${placement.unitId}对应的角色信息配置`);
    const figure = createFigure(unit, placement);
    this.figures.set(keyOf(placement), figure);
    // `arrange` leaves the position alone without a `moveTime`, so a new figure gets its starting
    // point here.
    Object.assign(figure.body, this.pointOf(placement));
    this.arrange(figure, placement, at);
  }

  private arrange({ display, body }: LaMuFigure, placement: Placement, at: number): void {
    const { holder } = this;
    if (display.parent !== holder) holder.addChild(display);
    // Earlier placements may still be delayed: if the third one (2) is the holder's first child,
    // it takes index 0.
    holder.setChildIndex(display, Math.min(at, holder.numChildren - 1));
    const { moveTime, operType, tox = 0, toy = 0, rotation = 0, scaleTime } = placement;
    // A figure that stays without a `moveTime` keeps its position, rotation, scale and opacity
    // from the step before.
    if (!moveTime) return;
    const key = keyOf(placement);
    Object.assign(body, this.pointOf(placement));
    if (operType === MOVES) this.tween(`role_move_${key}`, body).to({ x: tox, y: toy }, moveTime);
    display.rotation = rotation;
    const { scaleX = 1, scaleY = 1, alpha = 1 } = placement;
    if (scaleTime) this.tween(`role_scale_${key}`, display).to({ scaleX, scaleY, alpha }, moveTime);
    else Object.assign(display, { scaleX, scaleY, alpha });
  }

  /**
   * With a screen that starts at 100 and is 800 wide, an `x` of -50 becomes 100 + 400 - 50 = 450
   * on the map.
   */
  private pointOf({ x, y }: Placement): Spot {
    if (this.step.coordinateType === ON_MAP) return { x, y };
    const seen = map.scene.screenRect;
    return { x: seen.x + seen.width / 2 + x, y: seen.y + seen.height / 2 + y };
  }

  // ---- tweens ----

  private tween<T extends object>(name: string, target: T, options?: TweenOptions): Tween<T> {
    Tween.removeTween(this.tweens.get(name));
    const tween = Tween.get(target, options);
    this.tweens.set(name, tween);
    return tween;
  }
  private stopTweens(): void {
    for (const tween of this.tweens.values()) Tween.removeTween(tween);
    this.tweens.clear();
  }
}
