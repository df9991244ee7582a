import { BitmapLabel, type Button, type DisplayObject, Ev, Label, List, type Point, Scroller } from '#engine';
import { app } from '#pub';
import { childrenOf, classOf, idOf, isView, screenLayers, zev } from '#host/stand/parts';

/** A rectangle on the stage. */
export interface Box {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

export const widthOf = ({ left, right }: Box): number => right - left;
export const heightOf = ({ top, bottom }: Box): number => bottom - top;
export const shared = (a: Box, b: Box): Box => ({
  left: Math.max(a.left, b.left),
  top: Math.max(a.top, b.top),
  right: Math.min(a.right, b.right),
  bottom: Math.min(a.bottom, b.bottom),
});

export function boxOf(display: DisplayObject, x = 0, y = 0, w = display.width, h = display.height): Box {
  const [a, b] = [display.localToGlobal(x, y), display.localToGlobal(x + w, y + h)];
  const [left, right] = a.x < b.x ? [a.x, b.x] : [b.x, a.x];
  const [top, bottom] = a.y < b.y ? [a.y, b.y] : [b.y, a.y];
  return { left, top, right, bottom };
}

export const screenBox = (): Box => ({ left: 0, top: 0, right: app.stageWidth, bottom: app.stageHeight });

/** A visible part of the screen. */
export interface Seen {
  display: DisplayObject;
  /** The part of the stage that the lists and masks around it leave visible. */
  window: Box;
  /** The view that the part belongs to: one on a layer, in a popup's mask or in the module frame. */
  root: DisplayObject;
  /** The innermost control that the part belongs to. A control belongs to itself. */
  control: DisplayObject | undefined;
}

const EVERYWHERE: Box = { left: -Infinity, top: -Infinity, right: Infinity, bottom: Infinity };
const FAINT = 0.1;

/** What the player can see and use: the topmost popup or module and everything above it, or else the main screen. */
export class Sight {
  /** In the order of drawing. */
  seen: Seen[] = [];
  /** Parts on the map, unless something hides it. They move and cover each other on purpose. */
  onMap: readonly Seen[];
  /** The topmost popup mask or module frame, and the view in it. */
  host: DisplayObject | undefined;
  view: DisplayObject | undefined;
  private touchable: Seen[] | undefined;
  private readonly hits = new Map<string, DisplayObject | undefined>();

  constructor() {
    const { mapLayer } = zev().ui;
    this.look(mapLayer, EVERYWHERE, mapLayer);
    const onMap = this.seen;
    this.seen = [];
    for (const layer of screenLayers())
      for (const child of layer.children) this.look(child, EVERYWHERE, child);
    for (const child of app.stage.children) if (isView(child)) this.look(child, EVERYWHERE, child);
    this.onMap = this.host ? [] : onMap;
  }

  private look(display: DisplayObject, window: Box, root: DisplayObject, outer?: DisplayObject): void {
    if (!display.visible || display.maskOf || !display.scaleX) return;
    const { PopupMaskContainer, BackplaneView } = zev();
    if (display instanceof PopupMaskContainer || display instanceof BackplaneView) {
      this.seen = [];
      this.host = root = display;
      this.view = (display instanceof BackplaneView ? display.moduelView : display.view) ?? display;
    }
    if (display === this.view) root = display;
    const { scrollRect, mask } = display;
    if (scrollRect) {
      window = shared(
        window,
        boxOf(display, scrollRect.x, scrollRect.y, scrollRect.width, scrollRect.height),
      );
    }
    if (mask)
      window = shared(
        window,
        'parent' in mask ? boxOf(mask) : boxOf(display, mask.x, mask.y, mask.width, mask.height),
      );
    // An invisible part may still take taps.
    if (display.alpha < FAINT && !display.hasListener(Ev.TAP)) return;
    const control = isControl(display) ? display : outer;
    this.seen.push({ display, window, root, control });
    for (const child of childrenOf(display)) this.look(child, window, root, control);
  }

  get name(): string {
    return this.view ? classOf(this.view) : 'MainView';
  }
  get controls(): Seen[] {
    return (this.touchable ??= this.seen.filter(isOwnControl));
  }
  get controlsOnMap(): Seen[] {
    return this.onMap.filter(isOwnControl);
  }
  /** The control that a tap at this point reaches. */
  controlAt({ x, y }: Point): DisplayObject | undefined {
    const key = `${x} ${y}`;
    if (!this.hits.has(key)) this.hits.set(key, controlAt({ x, y }));
    return this.hits.get(key);
  }
  get texts(): (Seen & { display: Label | BitmapLabel })[] {
    return this.seen.filter(
      (seen): seen is Seen & { display: Label } =>
        (seen.display instanceof Label || seen.display instanceof BitmapLabel) && !!seen.display.text.trim(),
    );
  }
  get scrollers(): Scroller[] {
    return this.seen.map(({ display }) => display).filter((display) => display instanceof Scroller);
  }
}

/** Whether the display listens to taps, or is a row of a list that tells which row was tapped. */
function answersTaps(display: DisplayObject): boolean {
  const { parent } = display;
  // A list hears every tap, also if nobody wants to know the row.
  if (display instanceof List) return false;
  const isRow =
    parent instanceof List &&
    [Ev.ITEM_TAP, Ev.CHANGE, zev().ROW_SELECTED].some((event) => parent.hasListener(event));
  return isRow || display.hasListener(Ev.TAP);
}

/** Whether the button shrinks under a finger at this point, while neither it nor anything around it listens to taps. */
export function isDeadAt(button: Button, { x, y }: Point): boolean {
  // Some buttons act when the finger leaves them.
  if (button.hasListener(Ev.END)) return false;
  // The stage isn't looked at: open menus listen to it, to close with any tap.
  for (let around: DisplayObject = button; around.parent; around = around.parent)
    if (answersTaps(around)) return false;
  return app.stage.hit(x, y) === button;
}

const isOwnControl = ({ display, control }: Seen): boolean => control === display;

function isControl(display: DisplayObject): boolean {
  if (!display.touchEnabled || !answersTaps(display)) return false;
  for (let around = display.parent; around; around = around.parent) {
    if (!around.touchChildren || ('enabled' in around && !around.enabled)) return false;
  }
  return true;
}

/** Points to try within a control, as shares of its size. The middle comes first. */
const SPOTS = [
  [0.5, 0.5],
  [0.2, 0.5],
  [0.8, 0.5],
  [0.5, 0.15],
  [0.5, 0.85],
  [0.03, 0.03],
  [0.97, 0.97],
] as const;

/** Points on the visible part of a control. None if that part is too small for a finger. */
export function spotsOf({ display, window }: Seen): Point[] {
  const { hitArea: area } = display;
  const whole = area ? boxOf(display, area.x, area.y, area.width, area.height) : boxOf(display);
  const box = shared(shared(whole, window), screenBox());
  if (widthOf(box) < widthOf(whole) / 2 || heightOf(box) < heightOf(whole) / 2 || !widthOf(box)) return [];
  return SPOTS.map(([x, y]) => ({ x: box.left + x * widthOf(box), y: box.top + y * heightOf(box) }));
}

export function controlAt({ x, y }: Point): DisplayObject | undefined {
  let target = app.stage.hit(x, y);
  while (target && !isControl(target)) target = target.parent;
  return target ?? undefined;
}

/**
 * A view that doesn't identify its place by its class: one of several of its kind, such as the main screen's buttons,
 * or a common control.
 */
function isOneOfMany(view: DisplayObject): boolean {
  if (view.name || isCommonPart(classOf(view))) return true;
  for (let around = view.parent; around; around = around.parent) if (around instanceof List) return true;
  return !!view.parent?.children.some((other) => other !== view && other.constructor === view.constructor);
}

/** The view whose class begins the display's path. */
function ownerOf(display: DisplayObject): DisplayObject | undefined {
  for (let around: DisplayObject | null = display; around; around = around.parent) {
    if (isView(around) && around !== display && !isOneOfMany(around)) return around;
    if (around instanceof zev().PopupMaskContainer) return around.view ?? undefined;
  }
  return undefined;
}

let isCommonPart = (_view: string): boolean => false;
export const setCommonParts = (views: Set<string>): void => void (isCommonPart = (view) => views.has(view));

/**
 * The path of a display: its view, followed by the ids and row numbers that a scene's step would use, as in
 * `MailView.list_mail.2.btn_get`.
 */
export function pathOf(display: DisplayObject): string {
  const owner = ownerOf(display);
  const steps: string[] = [];
  for (let at: DisplayObject | null = display; at && at !== owner; at = at.parent) {
    if (at.parent instanceof zev().PopupMaskContainer && at === display)
      return `${classOf(owner ?? at)}.(outside)`;
    const isRow = at.parent instanceof List;
    const step = isRow ? String((at as { itemIndex?: number }).itemIndex) : (idOf(at) ?? at.name);
    // Groups that only arrange their children are left out.
    if (step && (at === display || isRow || at instanceof List || 'skinName' in at)) steps.unshift(step);
    else if (at === display || 'skinName' in at)
      steps.unshift(`${classOf(at)}#${at.parent?.getChildIndex(at)}`);
  }
  return [owner ? classOf(owner) : '', ...steps].filter(Boolean).join('.');
}

/** Replaces row numbers, so that all rows of a list have the same path. */
export const anyRow = (path: string): string => path.replace(/([.#])\d+(?=\.|$)/g, '$1*');
