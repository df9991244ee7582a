import { type Container, type DisplayObject, Ev, Group, Img, type Point, VerticalLayout } from '#engine';
import { app, FunctionVO } from '#pub';
import { ui } from '#core/views/UIMgr';
import { ScaleButton } from './ScaleButton.ts';

/** One choice; its function runs when it is tapped. */
export interface MenuRow {
  readonly label: string;
  readonly fun: FunctionVO | null;
}

const ROW = { width: 124, height: 44, gap: 2 };
const MARGIN = 8;
/** How far the panel reaches beyond the choices. */
const RIM = 8;

/** The one small menu of choices that pops up beside a thing. */
export class Menu {
  static readonly view = new Group();
  /** Sets the choices off from the rows of a list beneath them. */
  private static readonly panel = new Img();
  private static readonly bound = new WeakMap<DisplayObject, readonly MenuRow[]>();
  /** The thing whose choices are open. */
  private static owner: DisplayObject | null = null;

  /** Shows the choices in a container at a position. The caller closes them. */
  static show(rows: readonly MenuRow[], { x, y }: Readonly<Point>, container: Container): void {
    const { view } = this;
    const { width, height, gap } = ROW;
    view.layout ??= Object.assign(new VerticalLayout(), { gap });
    view.removeChildren();
    for (const { label, fun } of rows) {
      const button = new ScaleButton('Button3Skin');
      Object.assign(button, { width, height, label });
      button.clk(() => fun?.exec());
      view.addChild(button);
    }
    view.x = x;
    view.y = y;
    container.addChild(view);
  }
  static close(): void {
    this.view.removeSelf();
  }

  /**
   * From now on a tap on the object shows these choices over its middle, until one is chosen or something else touched.
   */
  static bind(object: DisplayObject, rows: readonly MenuRow[], _place: 'center' = 'center'): void {
    this.bound.set(object, rows);
    object.clk(this.open, this);
  }
  static unbind(object: DisplayObject): void {
    object.offclk(this.open, this);
    this.bound.delete(object);
  }

  /** Whether the menu is open for an object in this container. The container's content shouldn't move then. */
  static isOpenIn(container: Container): boolean {
    return !!this.owner && container.contains(this.owner);
  }

  private static open({ currentTarget }: { currentTarget: DisplayObject }): void {
    const rows = this.bound.get(currentTarget)!.map(({ label, fun }) => ({
      label,
      fun: new FunctionVO(() => {
        this.close();
        fun?.exec();
      }),
    }));
    const { x, y } = currentTarget.localToGlobal(currentTarget.width / 2, currentTarget.height / 2);
    const [width, height] = [ROW.width, rows.length * (ROW.height + ROW.gap)];
    const fit = (at: number, size: number, room: number): number =>
      Math.min(Math.max(at - size / 2, MARGIN), room - size - MARGIN);
    const place = { x: fit(x, width, app.stageWidth), y: fit(y, height, app.stageHeight) };
    const { panel } = this;
    Object.assign(panel, { source: 'common_bg_row_png', grid: [20, 20, 80, 60], touchEnabled: false });
    Object.assign(panel, {
      x: place.x - RIM,
      y: place.y - RIM,
      width: width + 2 * RIM,
      height: height + 2 * RIM,
    });
    ui.tipLayer.addChild(panel);
    this.show(rows, place, ui.tipLayer);
    this.owner = currentTarget;
    // The screen with the menu's button may close without a touch.
    currentTarget.on(Ev.REMOVED, this.close, this);
    app.stage.onCapture(Ev.BEGIN, this.touched, this);
    this.view.once(Ev.REMOVED, () => {
      this.owner = null;
      panel.removeSelf();
      currentTarget.off(Ev.REMOVED, this.close, this);
      app.stage.offCapture(Ev.BEGIN, this.touched, this);
    });
  }
  private static touched({ target }: { target: DisplayObject }): void {
    if (!this.view.contains(target)) this.close();
  }
}
