import { type Container, type DisplayObject, Ev, getTimer, Group, type Point } from '#engine';
import { app, callPlt, loopMgr, type Markup, observer } from '#pub';
import { pressBack } from './backKey.ts';
import { classNameOf, resolveClass } from './classes.ts';
import { Component, setViewRecycler } from './Component.ts';
import { SCENE_COVERED, STAGE_CHANGED, VIEW_OPENED } from '../events.ts';
import { PopupMaskContainer } from './PopupMaskContainer.ts';
import type { CloseResult, OpenParams, ShowOpt, ViewClass, ViewHost } from './ShowOpt.ts';

/** The layers that views and effects are put on, from below. */
export const LAYER = {
  weather: 2,
  main: 3,
  mainTip: 4,
  module: 5,
  bottom: 6,
  popup: 7,
  tip: 8,
} as const;
export type Layer = (typeof LAYER)[keyof typeof LAYER];

/** Host event of the device's back key. */
const BACK_KEY = 'plt_17';
const SWEEP = 60_000;
/** A player who hasn't touched the game for this long has put his phone down. */
const PUT_DOWN_MS = 60_000;

/** The one frame around full-screen modules; it lies in the common controls and is found by its name. */
export interface ModuleFrame extends Component, ViewHost {
  addView(view: Component, showOpt: ShowOpt): void;
  checkClose(): void;
  closeAll(): void;
}
/** How the message box looks; see its view. */
export interface MsgBoxStyle {
  buttons?: number;
  titleTxt?: string;
  hideClose?: boolean | null;
  /**
   * `answer` is the result with which a button closes the box, in place of 2 for the first and 1 for the second one.
   */
  buttonSkins?: readonly { label?: string; image?: string; answer?: number }[];
}

export type OptFor<V> = ShowOpt<
  OpenParams<V> extends readonly unknown[] ? Partial<OpenParams<V>> : unknown[]
>;

/** Opens and closes every screen of the main package, on layers above the map. */
export class UIMgr {
  readonly bottomMapLayer = new Group();
  readonly mapLayer = new Group();
  readonly weatherLayer = new Group();
  readonly mainLayer = new Group();
  readonly mainTipLayer = new Group();
  readonly moduleLayer = new Group();
  readonly bottomLayer = new Group();
  readonly popLayer = new Group();
  readonly tipLayer = new Group();
  /** Questions that the player doesn't want to see again during this login, by their keys. */
  readonly msgBoxLimit: Record<number, boolean> = {};
  /** Shows a short message; replaced by the toasts when they load. */
  toast: (text: string, values: unknown[]) => void = (text) => console.info(text);
  /** Returns the id of the module that a view shows; set by the module table. */
  moduleIdOf: (cls: ViewClass, showOpt: ShowOpt) => number = () => 0;
  private readonly layers: Record<number, Group>;
  private readonly views = new Map<string, Component>();
  private readonly pools = new Map<string, Component[]>();
  private readonly keyOf = new WeakMap<Component, string>();
  private touchedAt = -Infinity;

  constructor() {
    const { weatherLayer, mainLayer, mainTipLayer, moduleLayer, bottomLayer, popLayer, tipLayer } = this;
    this.layers = {
      [LAYER.weather]: weatherLayer,
      [LAYER.main]: mainLayer,
      [LAYER.mainTip]: mainTipLayer,
      [LAYER.module]: moduleLayer,
      [LAYER.bottom]: bottomLayer,
      [LAYER.popup]: popLayer,
      [LAYER.tip]: tipLayer,
    };
    weatherLayer.touchEnabled = weatherLayer.touchChildren = false;
    setViewRecycler((view) => this.recycle(view));
  }

  /** Puts the layers on the stage, so that views can be opened. */
  start(root: Container): void {
    const { bottomMapLayer, mapLayer } = this;
    for (const layer of [bottomMapLayer, mapLayer, ...Object.values(this.layers)]) {
      layer.touchThrough = true;
      root.addChild(layer);
    }
    // Arrows, banners and toasts let touches through, and so do their layers.
    this.mainTipLayer.touchEnabled = this.tipLayer.touchEnabled = false;
    root.onCapture(Ev.BEGIN, () => (this.touchedAt = getTimer()), this);
    this.fitLayers();
    observer.on(STAGE_CHANGED, this.stageChanged, this);
    observer.on(SCENE_COVERED, this.sceneCovered, this);
    observer.on(BACK_KEY, () => pressBack(this), this);
    loopMgr.loop(this.sweep, this, SWEEP);
  }

  private fitLayers(): void {
    for (const layer of [this.bottomMapLayer, this.mapLayer, ...Object.values(this.layers)]) {
      layer.width = app.stageWidth;
      layer.height = app.stageHeight;
    }
  }
  private stageChanged(): void {
    this.fitLayers();
    for (const layer of Object.values(this.layers)) tellResize(layer);
  }
  /** Hides the scene while a module covers the whole screen. */
  private sceneCovered(covered: boolean): void {
    this.bottomMapLayer.visible = this.mapLayer.visible = !covered;
  }

  // ---- opening: views that can't be imported come from `classNamed` ----

  /** Opens a view. On the module layer it goes into the module frame and replaces the module there. */
  show<V extends Component>(cls: ViewClass<V>, showOpt?: OptFor<V> | null, layer: Layer = LAYER.module): V {
    return this.openView(cls, showOpt, (view, opt) => this.placeView(view, opt, layer));
  }

  /** Opens a view over a dimmed background. `waitClose()` of the returned view tells how it was closed. */
  popup<V extends Component>(cls: ViewClass<V>, showOpt?: OptFor<V> | null, layer?: Layer): V;
  /** `openNamed` also checks the parameters. */
  popup(name: keyof ZevClasses, showOpt?: ShowOpt | null, layer?: Layer): Component;
  popup(cls: ViewClass | string, showOpt?: ShowOpt | null, layer: Layer = LAYER.popup): Component {
    return this.openView(resolveClass(cls), showOpt, (view, opt) => this.placeView(view, opt, layer));
  }

  /** Opens a view on a layer or in a container. No other view is closed for it. */
  addTo<V extends Component>(cls: ViewClass<V>, showOpt: OptFor<V> | null | undefined, layer: Layer): V {
    return this.openView(cls, showOpt, (view, opt) => {
      const parent = opt.container ?? this.layers[layer];
      if (parent) this.putInto(parent, view, opt, !!opt.addPopMask && !!opt.closeOnClick);
    });
  }

  private openView<V extends Component>(
    cls: ViewClass<V>,
    showOpt: ShowOpt | null | undefined,
    place: (view: Component, showOpt: ShowOpt) => void,
  ): V {
    const opt: ShowOpt = showOpt ?? {};
    opt.c = cls;
    const view = this.instance(cls, opt) as V;
    view.initShowOpt(opt);
    if (view.stage) {
      view.open(opt.skin);
      return view;
    }
    place(view, opt);
    view.open(opt.skin);
    observer.post(VIEW_OPENED, view.moduleId);
    view.animaShow();
    return view;
  }

  /** Makes a view that will be opened in a moment, to spread the work over several frames. */
  prepare(cls: ViewClass): void {
    this.instance(cls, {});
  }

  private instance(cls: ViewClass, showOpt: ShowOpt): Component {
    const key = `zev.${classNameOf(cls)}${showOpt.skin ?? ''}`;
    const found = this.views.get(key) ?? this.pools.get(key)?.pop();
    if (found) return found;
    const view = new cls(showOpt);
    if (view.isSingle) this.views.set(key, view);
    this.keyOf.set(view, key);
    view.moduleId ||= this.moduleIdOf(cls, showOpt);
    return view;
  }

  private placeView(view: Component, opt: ShowOpt, layer: Layer): void {
    if (opt.container) return this.putInto(opt.container, view, opt, opt.closeOnClick === true);
    const parent = this.layers[layer];
    if (!parent) return;
    const framed = (layer === LAYER.module || opt.needBackPlane) && !opt.addPopMask;
    if (!framed) {
      const masked = opt.addPopMask || layer === LAYER.popup || layer === LAYER.tip;
      return this.putInto(parent, view, opt, !!masked);
    }
    this.closeAllPopup();
    const frame = this.frame();
    if (frame.parent !== parent) parent.addChild(frame);
    frame.addView(view, opt);
  }

  private putInto(parent: Container, view: Component, opt: ShowOpt, masked: boolean): void {
    // The mask of an earlier opening may have centred the view, which would overrule a point.
    if (opt.layoutOffset?.x !== undefined) view.horizontalCenter = NaN;
    if (opt.layoutOffset?.y !== undefined) view.verticalCenter = NaN;
    Object.assign(view, opt.layoutOffset);
    if (!masked) {
      view.backPlane = null;
      parent.addChild(view);
      return;
    }
    const mask = this.getPopupMaskContainer(opt);
    parent.addChild(mask);
    mask.addView(view);
  }

  getPopupMaskContainer(showOpt: ShowOpt): PopupMaskContainer {
    return new PopupMaskContainer(showOpt);
  }

  /** The module frame, made when the first module opens. */
  frame(): ModuleFrame {
    return this.instance(resolveClass<ViewClass>('BackplaneView'), {}) as ModuleFrame;
  }

  // ---- plain displays and messages ----

  addChild(object: DisplayObject, layer: Layer): void {
    this.layers[layer]?.addChild(object);
  }

  /** Shows a short message that doesn't block anything. The values replace its placeholders as with `fill`. */
  showMsg(text: string | Markup, values?: unknown): void {
    this.toast(String(text), values === undefined ? [] : Array.isArray(values) ? values : [values]);
  }

  /** Asks the player: result 2 is yes. With a key the player may choose not to be asked again during this login. */
  msgBox(
    text: string | Markup | object[],
    style?: MsgBoxStyle | null,
    key?: number,
  ): Promise<CloseResult<boolean>> {
    if (key !== undefined && this.msgBoxLimit[key]) return Promise.resolve({ result: 2, data: true });
    // A box that is still open asked something else: its answer must not count for this question.
    const open = this.getViewByName('MsgBoxView');
    if (open?.stage) open.close(1);
    const box = this.popup('MsgBoxView', { params: [text, style, key], closeOnClick: false });
    return box.waitClose<boolean>();
  }

  /** Asks a question with yes and no: true for yes. */
  async ask(text: string | Markup | object[], key?: number, style?: MsgBoxStyle): Promise<boolean> {
    return (await this.msgBox(text, { buttons: 3, ...style }, key)).result === 2;
  }

  // ---- closing and finding ----

  /** The instance of a view of which there is one, whether it is open or not. */
  getViewByName<V extends Component>(cls: ViewClass<V>): V | undefined;
  getViewByName(cls: string): Component | undefined;
  getViewByName(cls: ViewClass | string): Component | undefined {
    return this.views.get(`zev.${typeof cls === 'string' ? cls : classNameOf(cls)}`);
  }

  closeByName(cls: ViewClass | string): void {
    const view = this.getViewByName(cls as string);
    if (view?.stage) view.close();
  }

  /** All open popups, from above. */
  get popups(): Component[] {
    return [...this.tipPopups, ...viewsIn(this.popLayer.children)];
  }
  /** The popups on the tip layer, from above. Toasts and notices lie there too, but without a mask. */
  get tipPopups(): Component[] {
    return viewsIn(this.tipLayer.children.filter((child) => child instanceof PopupMaskContainer));
  }

  closeAllPopup(): void {
    // A popup that closes may close others.
    for (const view of this.popups) if (view.stage) view.close();
  }
  closeAllModule(): void {
    const frame = this.getViewByName('BackplaneView') as ModuleFrame | undefined;
    if (frame?.stage) frame.closeAll();
  }
  isAllPnlClose(): boolean {
    return !this.popLayer.numChildren && !this.moduleLayer.numChildren && !this.tipPopups.length;
  }
  /** Whether the player is busy with a screen or popup, and not only has left one open. */
  get isInUse(): boolean {
    return !this.isAllPnlClose() && getTimer() - this.touchedAt < PUT_DOWN_MS;
  }

  /** The middle of the button that opens a module, in stage coordinates. Gained items fly there. */
  getBtnByModuleId(cls: ViewClass | string, moduleId: number): Point | undefined {
    const view = this.getViewByName(cls as string);
    const button = view?.stage ? findByName(view, `btn_${moduleId}`) : undefined;
    return button?.localToGlobal(button.width / 2, button.height / 2);
  }

  // ---- memory ----

  private recycle(view: Component): void {
    const key = this.keyOf.get(view);
    if (!key) return;
    const pool = this.pools.get(key);
    if (!pool) this.pools.set(key, [view]);
    else if (!pool.includes(view)) pool.push(view);
  }

  /** Forgets views that were made long ago and are not open. */
  sweep(): void {
    const limit = js_gameVars.viewDispose ? 120_000 : 300_000;
    const old = (view: Component) => !view.stage && getTimer() - view.createTm >= limit;
    for (const [key, view] of this.views) if (old(view)) this.views.delete(key);
    for (const [key, pool] of this.pools) {
      this.pools.set(
        key,
        pool.filter((view) => !old(view)),
      );
    }
  }

  exit(): void {
    callPlt('toExit');
  }
}

const viewsIn = (children: readonly DisplayObject[]): Component[] =>
  children
    .map((child) => (child instanceof PopupMaskContainer ? child.view : child))
    .filter((child): child is Component => child instanceof Component)
    .reverse();

function tellResize(parent: Container): void {
  for (const child of parent.children) {
    if ('onStageResize' in child) (child as Component).onStageResize();
    else if ('children' in child) tellResize(child as Container);
  }
}

function findByName(parent: Container, name: string): DisplayObject | undefined {
  for (const child of parent.children) {
    if (child.name === name || (parent as unknown as Record<string, unknown>)[name] === child) return child;
    const found = 'children' in child ? findByName(child as Container, name) : undefined;
    if (found) return found;
  }
  return undefined;
}

export const ui = new UIMgr();
