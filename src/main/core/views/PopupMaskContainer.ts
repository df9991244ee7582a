import { createShape, Ev, getTimer, Group, Img, type Shape, Tween, type TouchEvent } from '#engine';
import { app, observer } from '#pub';
import type { Component } from './Component.ts';
import { POPUPS_CLOSED, STAGE_CHANGED } from '../events.ts';
import type { ShowOpt, ViewHost } from './ShowOpt.ts';

const DIM = { color: 0x080416, alpha: 0.78 };
const HINT = 'click_area_close_png';

/** The masks on the stage, the newest last. */
let masks: PopupMaskContainer[] = [];

/**
 * The dimmed background of a popup. A tap on it closes the popup, unless the options forbid that. Each opening has a
 * new one.
 */
export class PopupMaskContainer extends Group implements ViewHost {
  view: Component | null = null;
  private readonly dim: Shape = createShape(1, 1, DIM.color);
  /** Holds the view. The opening animation scales this group, which doesn't change the view's layout. */
  private readonly holder = new Group();
  private hint: Img | null = null;
  private readonly openedAt = getTimer();

  constructor(private readonly showOpt: ShowOpt) {
    super();
    this.left = this.right = this.top = this.bottom = 0;
    this.dim.alpha = showOpt.hideMask ? 0 : (showOpt.bgAlpha ?? DIM.alpha);
    this.dim.touchEnabled = true;
    this.holder.left = this.holder.right = this.holder.top = this.holder.bottom = 0;
    this.holder.touchThrough = true;
    this.addChild(this.dim);
    this.addChild(this.holder);
    this.dim.on(Ev.TAP, this.tappedOutside, this);
    if (showOpt.closeOnStage) this.on(Ev.TAP, this.tappedAnywhere, this);
  }

  /** The opacity of the dimming; a view may change it while it is open. */
  get bgAlpha(): number {
    return this.dim.alpha;
  }
  set bgAlpha(v: number) {
    this.dim.alpha = v;
  }

  addView(view: Component): void {
    this.view = view;
    view.backPlane = this;
    if (!view.isPlaced && !this.showOpt.layoutOffset) view.horizontalCenter = view.verticalCenter = 0;
    this.holder.addChild(view);
    if (this.closesOnTap && !this.showOpt.hideCloseImg) this.addHint(view);
  }

  private addHint(view: Component): void {
    const hint = (this.hint = new Img(HINT));
    // Many players tap the hint itself.
    hint.on(Ev.TAP, this.tappedOutside, this);
    hint.horizontalCenter = 0;
    this.holder.addChild(hint);
    view.on(Ev.RESIZE, this.placeHint, this);
    this.holder.on(Ev.RESIZE, this.placeHint, this);
    this.placeHint();
  }
  /**
   * Puts the hint below the view if there is room. Only the topmost popup has one, because a tap closes that one first.
   */
  private placeHint(): void {
    const { view, hint } = this;
    if (!view || !hint) return;
    const below = view.y - view.anchorY * view.scaleY + view.height * view.scaleY + 24;
    hint.y = below;
    hint.visible = below + 30 < this.height && masks.at(-1) === this;
  }

  get closesOnTap(): boolean {
    return this.showOpt.closeOnClick !== false;
  }

  /** False until the delay of the opening has passed. */
  getCanClose(): boolean {
    return getTimer() - this.openedAt >= (this.showOpt.closeDelay ?? 0);
  }

  private tappedOutside(event: TouchEvent): void {
    event.stop();
    if (this.closesOnTap && this.getCanClose()) this.view?.close();
  }
  private tappedAnywhere(): void {
    if (this.getCanClose()) this.view?.close();
  }

  dropView(view: Component): void {
    if (view !== this.view) return;
    this.view = null;
    // The view is used again for its next opening, but this mask isn't.
    view.off(Ev.RESIZE, this.placeHint, this);
    view.removeSelf();
    // The view may have opened again while it was removed, in a new mask.
    if (view.backPlane === this) view.backPlane = null;
    this.removeSelf();
    if (!masks.length) observer.post(POPUPS_CLOSED);
  }

  popIn(kind: number): void {
    const { holder } = this;
    Tween.removeTweens(holder);
    holder.setAnchor(this.width / 2, this.height / 2);
    holder.scale = kind === 2 ? 0.8 : 0.94;
    holder.alpha = 0.3;
    Tween.get(holder).to({ scale: 1 }, kind === 2 ? 220 : 140, kind === 2 ? 'backOut' : 'quadOut');
    Tween.get(holder).to({ alpha: 1 }, 120);
  }

  private cover(): void {
    this.dim.scaleX = app.stageWidth;
    this.dim.scaleY = app.stageHeight;
  }
  protected override onAdded(): void {
    super.onAdded();
    this.cover();
    masks.push(this);
    for (const mask of masks) mask.placeHint();
    observer.on(STAGE_CHANGED, this.cover, this);
  }
  protected override onRemoved(): void {
    super.onRemoved();
    masks = masks.filter((mask) => mask !== this);
    masks.at(-1)?.placeHint();
    observer.off(STAGE_CHANGED, this.cover, this);
    Tween.removeTweens(this.holder);
  }
}
