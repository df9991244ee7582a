import { dropOwner, ItemRenderer, newOwnerInfo, Tween, type DisplayObject, type Img } from '#engine';
import { loopMgr } from '#pub';
import { RedBindings, type RedTarget } from '../red/RedBindings.ts';

/** Posted with its item by a row that becomes selected. The event bubbles up through the list. */
export const ROW_SELECTED = 47;

/**
 * The base of every list row. Rows leave the stage and come back while a list scrolls. So a row registers its listeners
 * and timers in `onToStage` with itself as owner: they end when it leaves the stage. It draws in `dataChanged`.
 */
export class BaseRender<T = unknown> extends ItemRenderer<T> {
  evtObInfo = newOwnerInfo();
  declare img_select?: Img;
  onSkinAdapter?: (row: this) => void;
  private readonly reds = new RedBindings();

  protected override childrenCreated(): void {
    super.childrenCreated();
    if (this.img_select) this.img_select.visible = this.selected;
  }

  /**
   * The id of the row's item. So a second tap doesn't buy or dissolve what has moved up since the first. News often
   * replaces an item's record, which isn't a change.
   */
  override get purpose(): string {
    const item = this.data as { id?: unknown; cfg?: { id?: unknown } } | null | undefined;
    return String(item?.id ?? item?.cfg?.id ?? super.purpose);
  }

  /** Runs each time the row reaches the stage. */
  onToStage(): void {}
  /** Runs each time the row leaves the stage. */
  destroy(): void {}

  protected updateSelected(): void {
    if (this.img_select) this.img_select.visible = this.selected;
  }

  override get selected(): boolean {
    return super.selected;
  }
  override set selected(v: boolean) {
    if (!v === !super.selected) return;
    super.selected = v;
    this.updateSelected();
    if (v) this.post(ROW_SELECTED, this.data, true);
  }

  /** Binds a control to a red key. Without a key, the control loses the dot that it had. */
  bindRedCtrl(key: number | undefined, ctrl: RedTarget, ...params: unknown[]): void {
    this.reds.bind(key, ctrl, params);
  }
  rmvRedCtrl(ctrl: DisplayObject): void {
    this.reds.drop(ctrl);
  }
  rmvRedCtrls(): void {
    this.reds.clear();
  }

  protected override onAdded(): void {
    super.onAdded();
    this.onToStage();
    this.onSkinAdapter?.(this);
  }
  protected override onRemoved(): void {
    super.onRemoved();
    dropOwner(this);
    loopMgr.clearAll(this);
    Tween.removeTweens(this);
    this.rmvRedCtrls();
    this.destroy();
  }
}
